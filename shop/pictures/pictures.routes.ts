import { LANGUAGE_CODES } from '@app/shell/i18n/i18n.model';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { notFound } from '../core/errors';
import { type Markup, svg } from '../core/markup';
import { DAY } from '../core/time';
import { drawEmoji, EMOJI_DIR, EMOJI_PATH, labelUrl, picture, sendPicture, TYPEFACE } from './art';
import { drawGameInvitation } from './game-picture';

const HAZARDS = new Map([
  ['GHS01', '💥'],
  ['GHS02', '🔥'],
  ['GHS03', '⭕'],
  ['GHS04', '🧯'],
  ['GHS05', '🧪'],
  ['GHS06', '☠️'],
  ['GHS07', '❗'],
  ['GHS08', '🫁'],
  ['GHS09', '🐟'],
]);

export async function pictureRoutes(web: FastifyInstance): Promise<void> {
  await web.register(fastifyStatic, { root: EMOJI_DIR, prefix: EMOJI_PATH, maxAge: DAY });

  web.get<{ Params: { name: string } }>(labelUrl(':name'), ({ params }, reply) => {
    if (!/^[\p{L}\d][\p{L}\d _-]{0,39}$/u.test(params.name)) throw notFound('There is no such label.');
    return sendPicture(reply, drawLabel(params.name));
  });

  // The address says PNG, but a browser goes by the content type, and SVG needs no image library.
  web.get<{ Params: { code: string } }>(
    '/_ui/desktop/common/img/safety-notes/images/:code.png',
    ({ params }, reply) => {
      const emoji = HAZARDS.get(params.code);
      if (!emoji) throw notFound('There is no such safety note.');
      return sendPicture(reply, drawHazard(emoji));
    },
  );

  // One parameter for both parts: a game's code may hold hyphens of its own.
  web.get<{ Params: { name: string } }>('/DigitalCouponing/GameStartbild/Logintrigger-:name', ({ params }, reply) => {
    const language = LANGUAGE_CODES.find((code) => params.name.endsWith(`-${code}.jpg`));
    if (!language) throw notFound('There is no such picture.');
    return sendPicture(reply, drawGameInvitation(language));
  });
}

/** A word mark made from the name, so that sample data can invent labels freely. */
function drawLabel(name: string): Markup {
  const words = name.charAt(0).toUpperCase() + name.slice(1).replace(/[_-]/g, ' ');
  const width = 28 + words.length * 9;
  const content = svg`${TYPEFACE}
    <rect width="${width}" height="32" rx="8" fill="#6f2c5c"/>
    <text x="50%" y="21.5" text-anchor="middle" font-size="16" font-weight="750" fill="#fff">${words}</text>`;
  return picture(width, 32, content);
}

function drawHazard(emoji: string): Markup {
  const content = svg`
    <path d="M48 5 91 48 48 91 5 48Z" fill="#fff" stroke="#c4261d" stroke-width="7" stroke-linejoin="round"/>
    <g style="filter: grayscale(1) brightness(0.55) contrast(2)">${drawEmoji(emoji, 48, 47, 42)}</g>`;
  return picture(96, 96, content);
}
