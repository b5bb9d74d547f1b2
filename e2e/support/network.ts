import type { Page, Route } from '@playwright/test';
import { nextFrame } from './catalogue';

type Address = Parameters<Page['route']>[0];

const isChange = (route: Route) => route.request().method() !== 'GET';

/**
 * The server does what it is asked, and the phone never hears of it. Reading goes on as ever. Returns a function that
 * waits until the app knows that it gets no answer.
 */
export async function loseAnswers(page: Page, address: Address): Promise<() => Promise<void>> {
  let noteLost: () => void;
  const lost = new Promise<void>((resolve) => (noteLost = resolve));
  await page.route(address, async (route) => {
    if (!isChange(route)) return route.fallback();
    await route.fetch();
    await route.abort('connectionreset');
    noteLost();
  });
  return async () => {
    await lost;
    await nextFrame(page);
    await nextFrame(page);
  };
}

/** Keeps requests from reaching the shop until each is let through. Returns those that wait, oldest first. */
export async function holdRequests(page: Page, address: Address): Promise<(() => Promise<void>)[]> {
  const held: (() => Promise<void>)[] = [];
  await page.route(address, (route) => void held.push(() => route.continue()));
  return held;
}
