import { expect, type Locator, type Page } from '@playwright/test';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { DIST } from '../../scripts/lib/build';
import type { App } from './app';
import { findCutOff } from './cut-off';

const PHONE = { width: 390, height: 844 };
const TABLET = { width: 1024, height: 768 };

/** All four languages between guests and customers, on a phone and on a tablet. */
export const VISITS = [
  { name: 'a guest on a phone', signedIn: false, viewport: PHONE, locale: 'de-CH' },
  { name: 'a customer on a phone', signedIn: true, viewport: PHONE, locale: 'it-CH' },
  { name: 'a guest on a tablet', signedIn: false, viewport: TABLET, locale: 'en-GB' },
  { name: 'a customer on a tablet', signedIn: true, viewport: TABLET, locale: 'fr-CH' },
];

export const isPhone = (page: Page) => page.viewportSize()?.width === PHONE.width;

/** The app's own texts in one language, by their keys. */
export function textsIn(locale: string): Map<string, string> {
  const file = join(DIST, `app/browser/assets/preloaded/i18n/${locale.slice(0, 2)}.json`);
  const { messages } = JSON.parse(readFileSync(file, 'utf8')) as { messages: { code: string; value: string }[] };
  return new Map(messages.map(({ code, value }) => [code, value]));
}

/** The placeholders in view that still wait for their content, and what could not be loaded. */
const findUnfinished = (part: Locator): Promise<string[]> =>
  part.evaluate((root) => {
    const isPlaceholder = ({ localName, ariaBusy }: Element) =>
      /skeleton|spinner|row-placeholder|load-failed/.test(localName) || ariaBusy === 'true';
    /** A row of which only the edge is seen loads once it is scrolled to. */
    const isInView = (element: Element) => {
      const { top, height } = element.getBoundingClientRect();
      const area = element.closest('ion-content')?.getBoundingClientRect();
      return top + height / 2 < (area?.bottom ?? innerHeight);
    };
    return [...root.querySelectorAll('*')]
      .filter((element) => isPlaceholder(element) && element.checkVisibility() && isInView(element))
      .map(({ localName }) => localName);
  });

/** Every text is translated, everybody can use it, and on a phone nothing is cut off. */
export async function expectSound(app: App, page: Page, part: Locator): Promise<void> {
  await expect.poll(() => findUnfinished(part), 'still loading, or not loaded').toEqual([]);
  const withoutAddresses = (await part.ariaSnapshot()).replace(/\S+@\S+|\/url: .*/g, '');
  expect(withoutAddresses.match(/\b[a-z]+\.[a-z]\w[\w.]*/g) ?? [], 'keys in place of texts').toEqual([]);
  await app.expectAccessible();

  if (!isPhone(page)) return;
  await page.setViewportSize({ ...PHONE, width: 320 });
  await expect.poll(() => findCutOff(part), 'cut off at 320 px').toEqual([]);
  await page.setViewportSize(PHONE);
  const setTextSize = (percent: number) =>
    page.evaluate((value) => (document.documentElement.style.fontSize = value), `${percent}%`);
  await setTextSize(200);
  await expect.poll(() => findCutOff(part), 'cut off with text at 200 %').toEqual([]);
  await setTextSize(100);
}
