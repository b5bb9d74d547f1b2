/*
 * Makes the assets that the app ships with: texts and category trees for each language, build
 * details, pictures and icons. The texts are read once, then both written out and checked, so the
 * returned faults describe exactly what was written. The app's build has to start after this,
 * since it takes these files as its input.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Buildconfig } from '@app/shell/app/app.model';
import { LANGUAGE_CODES } from '@app/shell/i18n/i18n.model';
import * as ionicons from 'ionicons/icons';
import { ARTICLES } from '../../shop/catalogue/articles.data';
import { CATEGORIES } from '../../shop/catalogue/categories.data';
import { rootNode } from '../../shop/catalogue/category-tree';
import shippedArt from '../shipped-art.json' with { type: 'json' };
import { prepareCouponAssets } from './coupon-assets';
import { prepareEcoScoreAssets } from './eco-score-assets';
import { read, ROOT, write } from './files';
import { findTextFaults, messagesIn, PRELOAD_TIME, readSources, readTextFiles } from './texts';
import { prepareTutorialAssets } from './tutorial-assets';

const BUILD_NUMBER = process.env['VEMO_BUILD'] ?? '1020';
const SHIPPED_LEVELS = 2;

/** Writes everything under src/assets that is made rather than committed. Returns what is wrong with the texts. */
export function prepareAssets(): string[] {
  const textFiles = readTextFiles();
  for (const language of LANGUAGE_CODES) {
    write(`src/assets/preloaded/i18n/${language}.json`, JSON.stringify({ messages: messagesIn(language, textFiles) }));
    const tree = rootNode({ categories: CATEGORIES, articles: ARTICLES }, SHIPPED_LEVELS, language);
    write(`src/assets/preloaded/categories/${language}.json`, JSON.stringify(tree));
  }

  const { version } = JSON.parse(read('package.json')) as { version: string };
  // `lastPreload` is the same moment that `messagesIn` gives each message as `lastModified`, so
  // the two agree on how old the shipped texts are. `lastBuild` differs on each run.
  const buildconfig: Buildconfig = { lastBuild: Date.now(), lastPreload: PRELOAD_TIME, version, build: BUILD_NUMBER };
  write('src/assets/preloaded/buildconfig.json', JSON.stringify(buildconfig));

  // Without an encoding `readFileSync` returns the raw bytes, which `write` passes on unchanged;
  // decoding them as text would ruin the WebP pictures.
  const copy = (from: string, to: string) => write(`src/assets/${to}`, readFileSync(join(ROOT, 'node_modules', from)));
  for (const [name, emoji] of Object.entries(shippedArt.illustrations)) {
    copy(`@lobehub/fluent-emoji-3d/assets/${emoji}.webp`, `illustrations/${name}.webp`);
  }
  for (const [name, icon] of Object.entries(shippedArt.icons)) {
    copy(`ionicons/dist/svg/${icon}.svg`, `icons/${name}.svg`);
  }
  for (const [name, icon] of Object.entries(shippedArt.sitewideBannerIcons)) {
    copy(`ionicons/dist/svg/${icon}.svg`, `icons/sitewide-banner/${name}.svg`);
  }

  // `ionicons/icons` is a single module, so one import from it would put the icons of every page into the start-up script.
  const startUpIcons = shippedArt.startUpIcons.map(
    (name) => `export const ${name} = ${JSON.stringify(ionicons[name as keyof typeof ionicons])};\n`,
  );
  write('src/common/ui/start-up-icons.ts', startUpIcons.join(''));

  prepareCouponAssets();
  prepareEcoScoreAssets();
  prepareTutorialAssets();

  // Faults do not stop the writing: a missing text has gone out as an empty string by now. The
  // caller decides, and `buildInto` ends the process while the development server only warns.
  return findTextFaults(textFiles, readSources());
}
