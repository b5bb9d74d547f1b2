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
