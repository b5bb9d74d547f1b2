import type { FastifyInstance } from 'fastify';
import { notFound } from '../core/errors';
import { svg } from '../core/markup';
import { picture, sendPicture, TYPEFACE } from '../pictures/art';

const STICKERS = '/DigitalCouponing/stickers';

export const stickerUrl = (multiple: string) => `${STICKERS}/${multiple}.svg`;

/** The blue sticker of a coupon that multiplies points. */
export function couponPictureRoutes(web: FastifyInstance): void {
  web.get<{ Params: { multiple: string } }>(stickerUrl(':multiple'), ({ params: { multiple } }, reply) => {
    if (!/^\d{1,2}x$/.test(multiple)) throw notFound('There is no such sticker.');
    const content = svg`${TYPEFACE}
      <circle cx="32" cy="32" r="30" fill="#0a5ca8" stroke="#fff" stroke-width="4"/>
      <text x="32" y="41" text-anchor="middle" font-size="25" font-weight="800" fill="#fff">${multiple}</text>`;
    return sendPicture(reply, picture(64, 64, content));
  });
}
