import { expect, type Page } from '@playwright/test';

export const button = (within: Pick<Page, 'getByRole'>, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true });

export const expectNoModal = (page: Page) => expect(page.locator('ion-modal')).toHaveCount(0);

/**
 * To be awaited before a button is tapped once more: many take a tap that follows within 750 ms for the second half of a
 * double tap. Needs `page.clock.install()` before the app opens.
 */
export const outlastDoubleTap = (page: Page) => page.clock.fastForward(750);
