import { expect, type Locator, type Page } from '@playwright/test';
import type { LocationSettings } from '../../phone/phone.model';
import type { App } from './app';

export const FINDER = '/tabs/more/locations/search/stores';
export const RESULTS = '/tabs/more/locations/results/stores';

export const setLocation = (page: Page, change: Partial<LocationSettings>) =>
  page.evaluate((settings) => window.phone.setLocation(settings), change);

/** Types a place and takes the first suggestion. */
export async function searchPlace(within: Locator, text: string): Promise<void> {
  const field = within.getByRole('searchbox', { name: 'Ort oder Postleitzahl' });
  await field.fill(text);
  await field.press('Enter');
}

export async function openResults(app: App, place = 'Zürich'): Promise<void> {
  await app.open(FINDER);
  await searchPlace(app.screen, place);
  await app.expectPage(RESULTS);
  await expect(app.screen.locator('app-locations-item').first()).toBeVisible();
}

/** The queries of all store searches so far. */
export const storeSearches = (app: App) =>
  app.restCalls
    .map((request) => new URL(request.url()))
    .filter(({ pathname }) => pathname.endsWith('/searchAroundCoordinates'))
    .map(({ searchParams }) => Object.fromEntries(searchParams));

export const storeRow = (within: Locator, name: string) => within.locator('app-locations-item', { hasText: name });

/** Gives the app a key for the hosted map. To be called before it opens at this path. */
export async function useHostedMap(page: Page, path: string): Promise<void> {
  await page.route(`**${path}`, async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replace('"debugConsole"', '"mapsApiKey":"test-key",$&');
    await route.fulfill({ response, body });
  });
}
