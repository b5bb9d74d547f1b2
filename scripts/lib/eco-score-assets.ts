import { ECO_GRADES, ECO_LETTERS, type EcoGrade } from '../../shop/product-details/eco-score.model';
import { write } from './files';

const OWN_WIDTH = 41;
const OTHER_WIDTH = 16;

/** One picture for each grade, in the colours of the shop's own document. */
export function prepareEcoScoreAssets(): void {
  for (const grade of ECO_GRADES) write(`src/assets/images/ecoScore/eco-score_${grade.code}.svg`, drawScale(grade));
}

/** The five letters side by side, the grade's own standing out. */
function drawScale(grade: EcoGrade): string {
  let left = 0;
  const fields = ECO_LETTERS.map(({ letter, ground, ink }) => {
    const isOwn = letter === grade.letter;
    const [width, height, fontSize] = isOwn ? [OWN_WIDTH, 36, 20] : [OTHER_WIDTH, 20, 11];
    const field = `
      <rect x="${left + 0.5}" y="${18 - height / 2}" width="${width - 1}" height="${height}" rx="${height / 4}" fill="${ground}"/>
      <text x="${left + width / 2}" y="18" dy=".36em" font-size="${fontSize}" fill="${ink}">${isOwn ? grade.name : letter}</text>`;
    left += width;
    return field;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${left} 36" font-family="system-ui, sans-serif"
    font-weight="800" text-anchor="middle">${fields.join('')}</svg>`;
}
