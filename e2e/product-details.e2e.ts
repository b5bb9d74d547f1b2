import type { Page } from '@playwright/test';
import { type App, REST } from './support/app';
import { button, expectNoModal, outlastDoubleTap } from './support/controls';
import { scrollUntil } from './support/gestures';
import { holdRequests, queriesTo } from './support/network';
import { expect, provoke, test } from './support/test';

const BERRIES = '/tabs/products/category/m_0104';
const REFUSAL = { status: 500, json: { errorType: 'ServerError', message: 'Das hat nicht geklappt.' } };

test.use({ contextOptions: { reducedMotion: 'reduce' } });

const to = (path: string) => (url: URL) => url.pathname === REST + path;
const title = (app: App) => app.screen.getByRole('heading', { level: 1 });
const sections = (app: App) => app.screen.locator('app-collapse > h2');
const toast = (page: Page, text: string) => page.locator('ion-toast').filter({ hasText: text });

async function tapStrawberries(app: App): Promise<void> {
  await app.screen.locator('app-product-tile').getByText('Erdbeeren', { exact: true }).click();
  await app.expectPage('/product/details/123/from-category/m_0104');
}

async function goBack(app: App, path: string): Promise<void> {
  await button(app.screen, 'Zurück').click();
  await app.expectPage(path);
}

test('a tile’s product shows at once, outlasts a failure, fills up, and opens again offline', async ({
  app,
  page,
  context,
}) => {
  await app.open(BERRIES);
  const answer = await holdRequests(page, to('/products/123'), { times: 1 });
  await tapStrawberries(app);
  await expect(title(app)).toHaveText('Erdbeeren');
  await expect(app.screen.locator('ion-footer')).toContainText('3.95');

  await answer(REFUSAL);
  await expect(toast(page, 'Das Produkt 123 konnte nicht geladen werden.')).toBeVisible();
  await expect(title(app)).toHaveText('Erdbeeren');

  await goBack(app, BERRIES);
  await tapStrawberries(app);
  await expect(sections(app)).toHaveText([
    'Produktinformationen',
    'Nährwerte',
    'Bewertungen',
    'Unsere Empfehlungen',
    'Ähnliche Produkte',
    'Passt dazu',
    'Passende Rezepte',
  ]);

  await goBack(app, BERRIES);
  await context.setOffline(true);
  await tapStrawberries(app);
  await button(app.screen, 'Produktinformationen').click();
  await expect(app.screen.getByText('Unsere Erdbeeren wachsen im Thurgau')).toBeVisible();
});

test('a link with an unknown code says so, and back leaves the page', async ({ app, page }) => {
  provoke(page, /^404 GET .*\/products\/0/);
  await app.open('/p/0');
  await expect(toast(page, 'Das Produkt 0 konnte nicht geladen werden.')).toBeVisible();
  await expect(app.screen.getByText('Produkt nicht gefunden')).toBeVisible();
  await goBack(app, '/tabs/home');
});

test('a product that has run out shows replacements first, and no cart control', async ({ app }) => {
  await app.open('/p/1101');
  await expect(sections(app).first()).toHaveText('Ähnliche Produkte');
  await expect(app.screen.locator('app-add-to-cart')).toHaveCount(0);

  await button(app.screen.locator('ion-footer'), 'Ähnliche Produkte').click();
  const replacement = app.screen.locator('#exp-similar').getByRole('button', { name: 'Gala' });
  await expect(sections(app).first()).toBeInViewport();
  await replacement.click();
  await app.expectPage('/product/details/1003');
  await expect(app.screen.locator('app-add-to-cart')).toBeVisible();
});

test('the list of similar products opens one, and goes back when it cannot be loaded again', async ({ app, page }) => {
  await app.open();
  await app.dispatch({ type: '[App] open url', url: '/products/similar/1101' });
  await app.screen.locator('app-product-tile').getByText('Gala').first().click();
  await app.expectPage('/product/details/1003');

  await page.route(to('/products/1101/similar'), (route) => route.fulfill(REFUSAL));
  // Both at once, because the toast leaves after a few seconds.
  await Promise.all([expect(toast(page, REFUSAL.json.message)).toBeVisible(), goBack(app, '/tabs/home')]);
});

test('a review needs stars and a name, survives a failure, and can be changed', async ({ app, page }) => {
  await page.clock.install();
  await app.open('/p/1006');
  await app.signIn();
  await button(app.screen, 'Bewertungen').click();
  await button(app.screen, 'Produkt bewerten').click();

  const editor = page.locator('app-review-edit');
  const send = button(editor, 'Hinzufügen');
  const name = editor.getByRole('textbox', { name: 'Name' });
  const comment = editor.getByRole('textbox', { name: 'Dein Kommentar' });
  await expect(name).toHaveValue('Anna');
  await expect(send).toBeDisabled();
  await app.expectAccessible();
  await editor.getByRole('button', { pressed: false, name: /^4/ }).press('Space');
  await expect(send).toBeEnabled();
  await name.fill('');
  await expect(send).toBeDisabled();
  await name.fill('Anna aus Bern');
  await comment.fill('Saftig <b>und</b> süss');

  await page.route(to('/products/1006/reviews'), (route) => route.fulfill(REFUSAL), { times: 1 });
  await send.click();
  await expect(toast(page, REFUSAL.json.message)).toBeVisible();
  await expect(comment).toHaveValue('Saftig <b>und</b> süss');
  await outlastDoubleTap(page);
  await send.click();
  await button(editor, 'Zurück zum Produkt').click();
  await expectNoModal(page);

  await button(app.screen, 'Produkt bewerten').click();
  await expect(comment).toHaveValue('Saftig <b>und</b> süss');
  await comment.fill('Saftig');
  await send.click();
  await expect(editor.getByText('Danke für deine Bewertung!')).toBeVisible();
  const change = app.restCalls.find((request) => request.method() === 'PUT');
  expect(change?.postDataJSON()).toMatchObject({ id: 1, rating: 4, alias: 'Anna aus Bern', comment: 'Saftig' });
});

test('the stars lead to the reviews, whose list asks again for a page that failed', async ({ app, page }) => {
  await app.open('/p/123');
  await app.screen.getByRole('button', { name: /218 Bewertungen/ }).click();
  await expect(app.screen.getByText('218 Bewertungen & ')).toBeInViewport();
  await app.expectAccessible();

  const path = '/products/123/reviews/4';
  const isSecondPage = (url: URL) => to(path)(url) && url.searchParams.get('currentPage') === '1';
  await page.route(isSecondPage, (route) => route.fulfill(REFUSAL), { times: 1 });
  await app.screen.locator('.count').nth(1).click();
  await app.expectPage('/product/details/123/review-list/4');
  await scrollUntil(app.screen.getByRole('listitem'), 47);
  expect(queriesTo(app, path).map((query) => /currentPage=(\d)/.exec(query)?.[1])).toEqual(['0', '1', '1', '2']);
});

test('the panels lead to their documents, to a portion’s values, to a diet and to another vintage', async ({
  app,
  page,
}) => {
  const viewer = page.getByRole('dialog', { name: 'PDF' });
  await app.open('/p/1011');
  await button(app.screen, 'Nährwerte').click();
  await button(app.screen, 'Portion (200 ml)').click();
  await expect(app.screen.getByText('Portionen pro Packung: 5')).toBeInViewport();
  await button(app.screen, 'Produktinformationen').click();
  await app.expectAccessible();
  await app.screen.getByRole('button', { name: 'Mehr erfahren' }).click();
  await expect(viewer.getByRole('img')).toHaveAccessibleName(/Umweltnote Vollmilch.*C\+/);
  await button(viewer, 'Schliessen').click();
  await button(app.screen, 'Glutenfrei').click();
  await expect(app.screen.locator('app-product-tile').first()).toBeVisible();

  await app.dispatch({ type: '[App] open url', url: '/p/2016' });
  await button(app.screen, 'Weinporträt').click();
  await button(app.screen, 'PDF').click();
  await expect(viewer.getByRole('img')).toHaveAccessibleName(/Barolo.*Sulfite/);
  await button(viewer, 'Schliessen').click();
  await button(app.screen, 'Weitere Jahrgänge').click();
  await page.getByRole('button', { name: /^2015: / }).click();
  await app.expectPage('/product/details/3031');
});

test('a scanned product that the shop does not sell shows its facts, and nothing to buy', async ({ app, request }) => {
  const product: unknown = await (await request.get(`${REST}/products/product-by-barcode/2900000059016`)).json();
  await app.open();
  await app.dispatch({
    type: '[Navigation] Navigate to page',
    payload: {
      route: { url: '/p/offline/5901', routeType: 'detailPage' },
      options: { state: { data: { productDetailPayload: { product } } } },
    },
  });
  await expect(title(app)).toHaveText('Kioskbrezel');
  await expect(sections(app)).toHaveText(['Produktinformationen', 'Nährwerte']);
  await expect(app.screen.locator('app-add-to-cart, app-price-overview')).toHaveCount(0);
  await expect.poll(() => app.actions('[Analytics] Track product detail view')).toHaveLength(1);
  await app.expectAccessible();
});
