import { expect, type Page, type Route } from '@playwright/test';
import type { App } from './app';
import { nextFrame } from './gestures';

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

/**
 * Keeps requests from reaching the shop. Each call of the returned function waits for the next one and lets it through,
 * or answers it in place of the shop.
 */
export async function holdRequests(page: Page, address: Address, options?: { times: number }) {
  const held: Route[] = [];
  await page.route(address, (route) => void held.push(route), options);
  return async (answer?: Parameters<Route['fulfill']>[0]): Promise<void> => {
    await expect.poll(() => held).not.toHaveLength(0);
    const next = held.shift();
    await (answer ? next?.fulfill(answer) : next?.continue());
  };
}

export const setConnected = (page: Page, on: boolean) => page.evaluate((value) => window.phone.setConnected(value), on);

/** The queries of the requests to one path below the REST base, in order and without the language. */
export function queriesTo(app: App, path: string): string[] {
  const urls = app.restCalls.map((request) => new URL(request.url())).filter((url) => url.pathname.endsWith(path));
  return urls.map(({ search }) => search.slice(1).replace(/&?language=\w+/, ''));
}
