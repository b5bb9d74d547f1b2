import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';
import { angularJustInTime } from './scripts/lib/angular-just-in-time';

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url));

export default defineConfig({
  resolve: {
    alias: {
      '@app': folder('src/app'),
      '@common': folder('src/common'),
      '@assets': folder('src/assets'),
      '@testing': folder('src/testing'),
    },
  },
  test: {
    globals: true,
    // Generous, because other checks run at the same time. No test waits for time to pass.
    testTimeout: 30_000,
    hookTimeout: 30_000,
    projects: [
      { extends: true, test: { name: 'around', include: ['{shop,phone,scripts}/**/*.spec.ts'] } },
      {
        // For one room at a time. `npm test` runs the same tests with `ng test`, compiled as the app is.
        extends: true,
        plugins: [angularJustInTime()],
        test: {
          name: 'app',
          include: ['src/**/*.spec.ts'],
          environment: 'jsdom',
          setupFiles: ['src/testing/just-in-time.ts', 'src/testing/setup.ts'],
          // Node cannot resolve the imports of these packages by itself.
          server: { deps: { inline: [/@ionic\/angular/, /dayjs/] } },
        },
      },
    ],
  },
});
