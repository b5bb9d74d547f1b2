import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Buildconfig } from '@app/shell/app/app.model';
import { LANGUAGE_CODES } from '@app/shell/i18n/i18n.model';
import shippedArt from '../shipped-art.json' with { type: 'json' };
import { read, ROOT, write } from './files';
import { findTextFaults, messagesIn, PRELOAD_TIME, readSources, readTextFiles } from './texts';

const BUILD_NUMBER = process.env['VEMO_BUILD'] ?? '1020';

/** Writes everything under src/assets that is made rather than committed. Returns what is wrong with the texts. */
export function prepareAssets(): string[] {
  const textFiles = readTextFiles();
  for (const language of LANGUAGE_CODES) {
    write(`src/assets/preloaded/i18n/${language}.json`, JSON.stringify({ messages: messagesIn(language, textFiles) }));
  }

  const { version } = JSON.parse(read('package.json')) as { version: string };
  const buildconfig: Buildconfig = { lastBuild: Date.now(), lastPreload: PRELOAD_TIME, version, build: BUILD_NUMBER };
  write('src/assets/preloaded/buildconfig.json', JSON.stringify(buildconfig));

  const copy = (from: string, to: string) => write(`src/assets/${to}`, readFileSync(join(ROOT, 'node_modules', from)));
  for (const [name, emoji] of Object.entries(shippedArt.illustrations)) {
    copy(`@lobehub/fluent-emoji-3d/assets/${emoji}.webp`, `illustrations/${name}.webp`);
  }
  for (const [name, icon] of Object.entries(shippedArt.sitewideBannerIcons)) {
    copy(`ionicons/dist/svg/${icon}.svg`, `icons/sitewide-banner/${name}.svg`);
  }

  return findTextFaults(textFiles, readSources());
}
