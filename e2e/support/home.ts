import { expect, type Page } from '@playwright/test';

export const quickLinks = (page: Page) =>
  page.getByRole('navigation', { name: 'Schnelleinstiege' }).getByRole('button');

/** Scrolls to each row that is still a placeholder, until all of them have their content. */
export async function showAllRows(page: Page): Promise<void> {
  await expect(page.locator('app-lower-rows')).toBeAttached();
  const waiting = page.locator('app-home').locator('app-row-placeholder, [aria-busy="true"]');
  const showFirst = () =>
    waiting.evaluateAll((rows) => {
      rows[0]?.scrollIntoView({ block: 'center' });
      return rows.length;
    });
  await expect.poll(showFirst, { intervals: [100], timeout: 30_000 }).toBe(0);
}
