import type { Language } from '@app/shell/i18n/i18n.model';
import { say } from '../core/language';
import { type Markup, svg } from '../core/markup';
import { drawEmoji, picture, TYPEFACE } from './art';

const HEADLINE = say(
  'Anmelden, spielen,\ngewinnen',
  'Connectez-vous\net tentez votre chance',
  'Accedi, gioca\ne vinci',
  'Sign in, play\nand win',
);

const CONFETTI_COLOURS = ['#dfb641', '#fff', '#ff8b00', '#9fd0f7'];
const CONFETTI = [
  [62, 58],
  [188, 40],
  [318, 76],
  [424, 44],
  [122, 148],
  [258, 150],
  [392, 172],
  [48, 226],
  [196, 252],
  [292, 286],
  [446, 300],
  [84, 372],
  [404, 408],
  [40, 494],
  [442, 540],
] as const;

/** The app crops it from the top and the sides to fill any screen, so only decoration stands there. */
export function drawGameInvitation(language: Language): Markup {
  const confetti = CONFETTI.map(
    ([x, y], index) => svg`<rect width="13" height="6" rx="3" opacity="0.8"
      fill="${CONFETTI_COLOURS[index % CONFETTI_COLOURS.length]}" transform="translate(${x} ${y}) rotate(${index * 67})"/>`,
  );
  const lines = HEADLINE[language].split('\n');
  const content = svg`${TYPEFACE}
    <rect width="100%" height="100%" fill="#0a5ca8"/>
    ${[400, 290, 190].map((radius) => svg`<circle cx="240" cy="500" r="${radius}" fill="#3d9bf0" opacity="0.12"/>`)}
    ${confetti}
    ${drawEmoji('🎈', 136, 298, 84, -14)}
    ${drawEmoji('⭐', 350, 262, 54, 16)}
    ${drawEmoji('🎉', 346, 506, 96, 6)}
    ${drawEmoji('🍀', 132, 520, 80, -16)}
    ${drawEmoji('🎁', 240, 492, 176, -5)}
    <g fill="#fff" font-size="30" font-weight="800" letter-spacing="-0.7" text-anchor="middle">
      ${lines.map((line, index) => svg`<text x="240" y="${632 + index * 35}">${line}</text>`)}
    </g>`;
  return picture(480, 720, content);
}
