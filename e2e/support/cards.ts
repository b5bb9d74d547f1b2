/*
 * Drives the loyalty cards page in tests and reads back what it shows. openCardsOf comes first: it
 * starts the app, signs in and lands on the slider, where the helpers for numbers and PINs then
 * type. The slider moves by a dispatched action, the rest by taps and keys, and barcodes are
 * decoded from screenshots.
 */
import { readFileSync } from 'node:fs';
import { expect, type Locator, type Page } from '@playwright/test';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import { type App, goTo } from './app';
import { button } from './controls';
import { CUSTOMERS, signInWithZelvoId } from './login';

export const CARDS = '/tabs/more/cards';

const wasm = readFileSync(new URL(import.meta.resolve('zxing-wasm/reader/zxing_reader.wasm')));
// The copy's buffer holds exactly the file's bytes, whereas a Node Buffer may be a view into a
// larger pool.
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } });

/** What a till would read from this part of the screen. */
export async function readCode(part: Locator): Promise<string | undefined> {
  // Takes the first code found; a picture without any yields undefined.
  const [found] = await readBarcodes(new Uint8Array(await part.screenshot()));
  return found?.text;
}

export const shownSlide = (page: Page) => page.locator('.swiper-slide:not([inert])');

export async function showCard(app: App, cardIndex: string | number): Promise<void> {
  await app.dispatch({ type: '[Cards] Slide to card', cardIndex });
}

/** Signs in with the loyalty id, and waits until all cards are there. */
export async function openCardsOf(app: App, customer: readonly [string, string] = CUSTOMERS.zelvoId): Promise<void> {
  await app.open();
  await app.skipTutorials();
  await signInWithZelvoId(app, customer);
  await goTo(app, CARDS);
  // Searches the persisted state as text for each field in turn; a missing key reads as empty, so
  // polling goes on.
  for (const field of ['datamatrixImage', 'maxBlocks', 'zelvoId']) {
    await expect.poll(() => app.stored('STATE_cards')).toContain(field);
  }
}

/** From the slider, by way of the scanner. */
export async function typeCardNumber(app: App, page: Page, number: string): Promise<void> {
  await showCard(app, 'scanner');
  await button(page, 'Karte scannen').click();
  await button(page, 'Nummer eintippen').click();
  await app.expectPage('/scanner/cards/code-entry');
  await page.getByRole('textbox', { name: 'Kartennummer' }).fill(number);
  await page.getByRole('textbox', { name: 'Kartennummer' }).press('Enter');
}

export async function typePin(page: Page, pin: string): Promise<void> {
  await page.getByLabel('PIN der Geschenkkarte').fill(pin);
  await page.getByLabel('PIN der Geschenkkarte').press('Enter');
}
