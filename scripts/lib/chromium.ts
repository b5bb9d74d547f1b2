import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const ELSEWHERE = [
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:/Program Files/Google/Chrome/Application/chrome.exe',
];

const onPath = (names: string[]) =>
  (process.env['PATH'] ?? '').split(delimiter).flatMap((folder) => names.map((name) => join(folder, name)));

export const findChromium = () =>
  process.env['CHROMIUM'] ?? [...onPath(NAMES), ...ELSEWHERE].find((path) => existsSync(path));

/** Installs Debian's package where that needs no password. Ends the process when there is still no browser. */
export function ensureChromium(): string {
  if (!findChromium() && onPath(['apt-get']).some((path) => existsSync(path))) {
    const aptGet = `${process.getuid?.() === 0 ? '' : 'sudo -n '}env DEBIAN_FRONTEND=noninteractive apt-get -qq`;
    console.log('Installing Chromium …');
    spawnSync(`${aptGet} update && ${aptGet} install -y --no-install-recommends chromium`, {
      shell: true,
      stdio: 'ignore',
    });
  }
  const path = findChromium();
  if (path) return path;
  console.error('Install Chromium (on Debian: sudo apt-get install chromium), or set CHROMIUM to its path.');
  process.exit(1);
}

/** Even without a window, Chromium builds two pages for its address bar for every test, at seconds of processor time. */
const ADDRESS_BAR_PAGES = [
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'WebUIOmniboxFullPopup',
  'WebUIReloadButton',
  'InitialWebUI',
  'PreloadTopChromeWebUI',
];

/** Only the last list of disabled features counts, so ours repeats what Playwright's own switches off. */
const OFF_IN_PLAYWRIGHT = [
  'AimEnabled',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsFirstBalancedModeAutoEnable',
  'HttpsUpgrades',
  'LensOverlay',
  'MediaRouter',
  'NetworkTimeServiceQuerying',
  'OptimizationHints',
  'PaintHolding',
  'PreconnectToSearch',
  'SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning',
];

export const LEAN_BROWSER = [`--disable-features=${[...ADDRESS_BAR_PAGES, ...OFF_IN_PLAYWRIGHT].join()}`];
