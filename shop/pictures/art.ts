import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FastifyReply } from 'fastify';
import { ROOT } from '../../scripts/lib/files';
import { type Markup, svg } from '../core/markup';

export const EMOJI_PATH = '/img/emoji/';
export const EMOJI_DIR = join(ROOT, 'node_modules/@lobehub/fluent-emoji-3d/assets');
export const FONT = readFileSync(
  join(ROOT, 'node_modules/@fontsource-variable/figtree/files/figtree-latin-wght-normal.woff2'),
);

const fileOf = (emoji: string) => `${[...emoji].map((part) => part.codePointAt(0)?.toString(16)).join('-')}.webp`;

export const emojiFile = (emoji: string) => join(EMOJI_DIR, fileOf(emoji));
export const emojiUrl = (emoji: string) => EMOJI_PATH + fileOf(emoji);

/** The picture of a product label or a brand, drawn from its name. */
export const labelUrl = (name: string) => `/_ui/desktop/common/img/component/014-productLabel/img/${name}.svg`;

// An SVG that is shown as an image may load nothing, so art and typeface travel inside it.

/** `x` and `y` name the centre, `turn` is in degrees. */
export function drawEmoji(emoji: string, x: number, y: number, size: number, turn = 0): Markup {
  const data = readFileSync(emojiFile(emoji), 'base64');
  return svg`<image href="data:image/webp;base64,${data}" x="${x - size / 2}" y="${y - size / 2}"
    width="${size}" height="${size}" transform="rotate(${turn} ${x} ${y})"/>`;
}

export const TYPEFACE = svg`<style>
  @font-face { font-family: Figtree; font-weight: 300 900; src: url(data:font/woff2;base64,${FONT.toString('base64')}) }
  text { font-family: Figtree, sans-serif }
</style>`;

export const picture = (width: number, height: number, content: Markup) =>
  svg`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
    ${content}
  </svg>`;

export const sendPicture = (reply: FastifyReply, { text }: Markup) => reply.type('image/svg+xml').send(text);
