import { type Markup, svg } from '../core/markup';
import { picture, TYPEFACE } from './art';

/** Darker than on a printed label, so that the white letter on each can be read. */
export const ENERGY_COLOURS = {
  A: '#00753a',
  B: '#2e7d1e',
  C: '#5f7a00',
  D: '#857200',
  E: '#a66200',
  F: '#c24a00',
  G: '#c4161c',
};

export const energyLabelUrl = (energyClass: string) => `/img/energy/${energyClass}.svg`;

export function drawEnergyLabel(energyClass: string): Markup {
  const steps = Object.entries(ENERGY_COLOURS).map(([letter, colour], index) => {
    const pointer = svg`<path d="M224-4h-36l-18 18 18 18h36Z" fill="#222428"/>
      <text x="203" y="23" font-size="26" text-anchor="middle">${letter}</text>`;
    return svg`<g transform="translate(0 ${76 + index * 34})">
      <path d="M16 0h${40 + index * 15}l14 14-14 14H16Z" fill="${colour}"/>
      <text x="25" y="20.5" font-size="18">${letter}</text>
      ${letter === energyClass ? pointer : undefined}
    </g>`;
  });
  const content = svg`${TYPEFACE}
    <rect width="100%" height="100%" fill="#fff"/>
    <rect x="16" y="16" width="208" height="44" rx="6" fill="#0a5ca8"/>
    <g fill="#fff" font-weight="800">
      <text x="120" y="47" font-size="24" letter-spacing="3" text-anchor="middle">ENERGY</text>
      ${steps}
    </g>`;
  return picture(240, 326, content);
}
