/*
 * Draws a dish as an SVG: a plate with its shadow in the middle, the large emoji on it and up to
 * four ingredients around it, placed in proportion to the width.
 */
import { type Markup, svg } from '../core/markup';
import { drawEmoji, picture } from '../pictures/art';
import type { Dish } from './recipes.model';

const HEIGHT = 300;

/** The dish on a plate, with some of its ingredients strewn over the tablecloth. */
export function drawDish({ emoji, ground }: Dish, ingredients: string[], width: number): Markup {
  const middle = width / 2;
  const reach = width * 0.37;
  // Each spot is x, y and turn. With a width of 400, middle is 200 and reach 148, so the first
  // sits at x 52 and the second at 348.
  const spots = [
    [middle - reach, 72, -16],
    [middle + reach, 226, 12],
    [middle + reach * 0.94, 70, 18],
    [middle - reach * 0.94, 230, -10],
  ] as const;
  // Repeated ingredients count once, and the emoji of the dish itself is not strewn. With fewer
  // than four left, the remaining spots stay undefined.
  const others = [...new Set(ingredients)].filter((other) => other !== emoji);
  const strewn = spots.map(
    ([x, y, turn], index) => others[index] && drawEmoji(others[index], x, y, width / 25 + 44, turn),
  );
  const content = svg`
    <rect width="100%" height="100%" fill="${ground}"/>
    <circle cx="${middle}" cy="162" r="112" fill="#222428" opacity="0.07"/>
    <circle cx="${middle}" cy="157" r="112" fill="#fff"/>
    <circle cx="${middle}" cy="157" r="92" fill="#f8f6f3"/>
    ${strewn}
    ${drawEmoji(emoji, middle, 155, 150)}`;
  return picture(width, HEIGHT, content);
}
