import type { FastifyInstance } from 'fastify';
import { type Markup, svg } from '../core/markup';
import { drawEmoji, picture, sendPicture, TYPEFACE } from '../pictures/art';
import type { Format } from './stores.model';

const MISSING_PICTURE = '/_ui/desktop/theme-blue/images/missing-store-320x240.jpg';

const LOOKS: Record<Format, { sky: string; awning: string; beside: string; wares: string[] }> = {
  megastore: { sky: '#e2eef4', awning: '#ff8b00', beside: '🛒', wares: ['🥩', '🧀', '🐟', '🍷'] },
  supermarket: { sky: '#fdecd9', awning: '#ff8b00', beside: '🚲', wares: ['🍎', '🥬', '🥖', '🧀'] },
  station: { sky: '#faf0cb', awning: '#40535e', beside: '🧳', wares: ['🥐', '☕', '🥪', '🍌'] },
  village: { sky: '#e4f1e0', awning: '#21702a', beside: '🌻', wares: ['🥕', '🥚', '🍞', '🍐'] },
};

export const logoPath = (format: Format) => `/img/stores/${format}-logo.svg`;
export const frontPath = (format: Format) => `/img/stores/${format}-front.svg`;

function drawLogo(format: Format): Markup {
  const { awning } = LOOKS[format];
  const ink = awning === '#ff8b00' ? '#222428' : '#fff';
  const content = svg`<rect width="64" height="64" fill="${awning}"/>
    <path d="m20 21 12 24 12-24" fill="none" stroke="${ink}" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"/>`;
  return picture(64, 64, content);
}

function drawFront(format: Format): Markup {
  const { sky, awning, beside, wares } = LOOKS[format];
  const stripes = Array.from({ length: 11 }, (_, at) => {
    return svg`<path d="M${78 + at * 44} 176h44v46a22 22 0 0 1-44 0Z" fill="${at % 2 ? '#fff' : awning}"/>`;
  });
  const content = svg`${TYPEFACE}
    <rect width="640" height="480" fill="${sky}"/>
    <path d="M0 300 70 170l50 60L230 40l130 160L500 70l140 190v220H0Z" fill="#fff" opacity="0.55"/>
    <rect y="410" width="640" height="70" fill="#cfc8be"/>
    <rect x="96" y="96" width="448" height="320" rx="14" fill="#f5f3f0"/>
    <path d="M96 176v-66a14 14 0 0 1 14-14h420a14 14 0 0 1 14 14v66Z" fill="#222428"/>
    <text x="320" y="153" text-anchor="middle" font-size="52" font-weight="800" letter-spacing="-1.5" fill="#fff">Vemo</text>
    <rect x="120" y="210" width="280" height="160" rx="10" fill="#ffefdb"/>
    <rect x="120" y="352" width="280" height="18" rx="6" fill="#a84e00"/>
    <rect x="424" y="210" width="96" height="206" fill="#b3d4e6"/>
    <rect x="436" y="310" width="6" height="40" rx="3" fill="#40535e"/>
    ${stripes}
    ${wares.map((ware, at) => drawEmoji(ware, 161 + at * 66, 322, 64))}
    ${drawEmoji(beside, 92, 386, 120)}
    ${drawEmoji('🌳', 584, 356, 150)}`;
  return picture(640, 480, content);
}

export function storePictureRoutes(web: FastifyInstance): void {
  for (const format of Object.keys(LOOKS) as Format[]) {
    web.get(logoPath(format), (_request, reply) => sendPicture(reply, drawLogo(format)));
    web.get(frontPath(format), (_request, reply) => sendPicture(reply, drawFront(format)));
  }
  // The address says JPEG, but a browser goes by the content type.
  web.get(MISSING_PICTURE, (_request, reply) => {
    const content = svg`<rect width="320" height="240" fill="#eee8e0"/>${drawEmoji('🏪', 160, 120, 128)}`;
    return sendPicture(reply, picture(320, 240, content));
  });
}
