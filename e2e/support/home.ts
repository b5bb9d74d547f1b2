import { expect, type Page } from '@playwright/test';
import { scrollUntilFilled } from './gestures';

export const quickLinks = (page: Page) =>
  page.getByRole('navigation', { name: 'Schnelleinstiege' }).getByRole('button');

/** Scrolls to each row that is still a placeholder, until all of them have their content. */
export async function showAllRows(page: Page): Promise<void> {
  await expect(page.locator('app-lower-rows')).toBeAttached();
  await scrollUntilFilled(page.locator('app-home').locator('app-row-placeholder, [aria-busy="true"]'));
}
