import { join } from 'node:path';
import { LANGUAGE_CODES } from '@app/shell/i18n/i18n.model';
import { createCanvas, GlobalFonts, SvgExportFlag } from '@napi-rs/canvas';
import { logoPath, referenceLists } from '../../shop/coupons/reference-lists';
import { CHANNELS, OBJECTIVES } from '../../shop/coupons/reference.data';
import { ROOT, write } from './files';

const LOGO_HEIGHT = 32;
const LOGO_FONT = '24px Logo';

/** The reference lists of the coupons and their logos, made from the local shop's own, so that the two never differ. */
export function prepareCouponAssets(): void {
  const typeface = join(ROOT, 'node_modules/@fontsource/figtree/files/figtree-latin-800-normal.woff');
  if (!GlobalFonts.has('Logo')) GlobalFonts.registerFromPath(typeface, 'Logo');

  for (const language of LANGUAGE_CODES) {
    const { channels, objectives, productTypes } = referenceLists(language);
    const files = { channels: { channels }, objectives: { objectives }, 'product-types': { productTypes } };
    for (const [folder, content] of Object.entries(files)) {
      write(`src/assets/preloaded/dc/${folder}/${language}.json`, JSON.stringify(content));
    }
    for (const { code, name, mark, colour } of [...CHANNELS, ...OBJECTIVES]) {
      write(`src/${logoPath(code, language)}`, drawLogo(mark ?? name[language], colour));
    }
  }
  write('src/assets/images/logo-vemo.svg', drawLogo('Vemo', '#222428'));
}

/** The letters become outlines, because an SVG that is shown as an image cannot use the app's typeface. */
function drawLogo(words: string, colour: string): string {
  const ruler = Object.assign(createCanvas(1, 1).getContext('2d'), { font: LOGO_FONT });
  const width = Math.ceil(ruler.measureText(words).width);
  const logo = createCanvas(width, LOGO_HEIGHT, SvgExportFlag.ConvertTextToPaths);
  Object.assign(logo.getContext('2d'), { font: LOGO_FONT, fillStyle: colour }).fillText(words, 0, 24);
  const drawing = logo.getContent().toString();
  const shortened = drawing.replace(/(\.\d{2})\d+/g, '$1');
  return shortened.replace('<svg ', `<svg viewBox="0 0 ${width} ${LOGO_HEIGHT}" `);
}
