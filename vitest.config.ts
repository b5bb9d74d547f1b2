import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/** The tests of everything around the app. The app's own run with `ng test`. */
export default defineConfig({
  resolve: { alias: { '@app': folder('src/app'), '@common': folder('src/common'), '@assets': folder('src/assets') } },
  test: { include: ['{shop,phone,scripts}/**/*.spec.ts'], globals: true },
});
