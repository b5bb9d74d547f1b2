import { html, type Markup, svg } from '../core/markup';
import { drawEmoji, emojiUrl, picture } from './art';

export const FRAMES = 24;
const SIZE = 700;
/** How wide the flat picture stays when it is seen from the side, so that it passes for a round thing. */
const SIDE_WIDTH = 0.6;

/** One picture of a 360-degree series; frames count from 1. A mark on the plate shows how far it has turned. */
export function drawTurned(emoji: string, frame: number): Markup {
  const angle = ((frame - 1) / FRAMES) * 2 * Math.PI;
  const facing = Math.cos(angle) < 0 ? -1 : 1;
  const width = SIDE_WIDTH + (1 - SIDE_WIDTH) * Math.cos(angle) ** 2;
  const content = svg`
    <rect width="100%" height="100%" fill="#fff"/>
    <g transform="translate(${SIZE / 2} 550)">
      <ellipse rx="270" ry="62" fill="#f5f3f0"/>
      <ellipse cx="${240 * Math.sin(angle)}" cy="${48 * Math.cos(angle)}" rx="14" ry="5" fill="#ff8b00"/>
      <g transform="scale(${facing * width} 1)">${drawEmoji(emoji, 0, -200, 460)}</g>
    </g>`;
  return picture(SIZE, SIZE, content);
}

/** The shop's own video host: a page for a frame, which lets an article's pictures pass one after the other. */
export function filmPage(title: string, emojis: string[]): Markup {
  const seconds = 3;
  const scenes = emojis.map(
    (emoji, index) => html`<img src="${emojiUrl(emoji)}" alt="" style="animation-delay: ${index * seconds}s" />`,
  );
  const style = svg`<style>
    html, body { height: 100%; margin: 0; overflow: hidden; background: #fdecd9 }
    img { position: absolute; inset: 0; height: 60%; margin: auto; opacity: 0 }
    img { animation: scene ${emojis.length * seconds}s linear infinite }
    @keyframes scene {
      0% { opacity: 0; transform: scale(0.8) rotate(-8deg) }
      ${20 / emojis.length}%, ${80 / emojis.length}% { opacity: 1 }
      ${100 / emojis.length}%, 100% { opacity: 0; transform: scale(1.2) rotate(8deg) }
    }
  </style>`;
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <title>${title}</title>
        ${style}
      </head>
      <body>
        ${scenes}
      </body>
    </html>`;
}
