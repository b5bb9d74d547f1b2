/*
 * Draws banners and teasers as SVG markup from an Artwork and, for banners, the words of one
 * language. drawBanner asks drawPriceLabel first, because the answer decides how high the words
 * sit, and then paints from back to front. drawTeaser needs neither language nor article. Both
 * leave the outer frame to picture.
 */
import type { Language } from '@app/shell/i18n/i18n.model';
import type { Article } from '../catalogue/catalogue.model';
import { francs, percentOff } from '../catalogue/pricing';
import { say } from '../core/language';
import { type Markup, svg } from '../core/markup';
import { drawEmoji, picture, TYPEFACE } from '../pictures/art';
import type { Artwork, Banner } from './cms.model';

/** In the points of a phone's screen; the pictures scale from there. */
export const BANNER_FORMATS = [
  { format: 'IMAGE_MOBILE', width: 358 },
  { format: 'IMAGE_TABLET', width: 420 },
] as const;
const BANNER_HEIGHT = 166;

const INK = '#222428';
const OFF = say('Rabatt', 'de rabais', 'di sconto', 'off');
const INSTEAD_OF = say('statt', 'au lieu de', 'invece di', 'was');

/**
 * The art is placed from the right edge and the words from the left, so a wider format only adds
 * room between them: the large emoji has x 289 at width 358 and 351 at 420.
 */
export function drawBanner(banner: Banner, width: number, language: Language, article?: Article): Markup {
  const [large, small, garnish] = banner.art.emojis;
  const label = article && drawPriceLabel(article, language);
  // Without a price label below them, the words move to the middle.
  const top = label ? 29 : 57;
  // With a label the two lines have their baselines at 57 and 84, clear of the label that starts
  // at 101; without one, at 85 and 112. A third line would run into the label.
  const lines = banner.headline[language].split('\n');
  const content = svg`${TYPEFACE}
    <rect width="100%" height="100%" fill="${banner.art.ground}"/>
    <circle cx="${width - 55}" cy="105" r="155" fill="#fff" opacity="${banner.lightText ? 0.12 : 0.22}"/>
    ${drawEmoji(garnish, width - 122, 28, 50, -18)}
    ${drawEmoji(large, width - 69, 92, 124, 9)}
    ${drawEmoji(small, width - 142, 138, 52, -14)}
    <g fill="${banner.lightText ? '#fff' : INK}">
      <text x="18" y="${top}" font-size="13" font-weight="700">${banner.kicker[language]}</text>
      <g font-size="24" font-weight="800" letter-spacing="-0.6">
        ${lines.map((line, index) => svg`<text x="18" y="${top + 28 + index * 27}">${line}</text>`)}
      </g>
    </g>
    ${label}`;
  return picture(width, BANNER_HEIGHT, content);
}

function drawPriceLabel(article: Article, language: Language): Markup | undefined {
  const { price, originalPrice } = article;
  // A missing original price and one of 0 both mean that there is no label.
  if (!originalPrice) return undefined;
  const percent = percentOff(article);
  const now = francs(price);
  const before = `${INSTEAD_OF[language]} ${francs(originalPrice)}`;
  // SVG cannot fit a box to its text; this guesses from the mean width of a character.
  const width = 32 + now.length * 9.5 + before.length * 4.8;
  // With 4 characters in the new price and 10 in the old, the box is 32 + 38 + 48 = 118 wide. The
  // dark strip is drawn over its top 18 units; its straight edge is 12 shorter, for two corners of
  // radius 6.
  return svg`<g transform="translate(18 101)" fill="${INK}">
    <rect width="${width}" height="46" rx="6" fill="#ffdd47"/>
    <path d="M0 18V6a6 6 0 0 1 6-6h${width - 12}a6 6 0 0 1 6 6v12Z"/>
    <text x="8" y="13.5" font-size="12" font-weight="750" fill="#fff">${percent}% ${OFF[language]}</text>
    <text x="8" y="38.5" font-size="18" font-weight="800">${now}<tspan dx="6" font-size="12" font-weight="600">${before}</tspan></text>
  </g>`;
}

/** Without words, and quiet at the bottom: the app lays its caption over that part. */
export function drawTeaser({ ground, emojis: [large, left, right] }: Artwork): Markup {
  // The large emoji comes last, so that it covers the inner edges of the other two.
  const content = svg`
    <rect width="100%" height="100%" fill="${ground}"/>
    <circle cx="179" cy="60" r="130" fill="#fff" opacity="0.2"/>
    ${drawEmoji(left, 80, 84, 80, -14)}
    ${drawEmoji(right, 278, 84, 80, 14)}
    ${drawEmoji(large, 179, 76, 124)}`;
  return picture(358, 200, content);
}
