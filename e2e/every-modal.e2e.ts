import type { Page } from '@playwright/test';
import type { App } from './support/app';
import { signInWithCart } from './support/cart';
import { signInWithZelvoId } from './support/login';
import { inGroups } from './support/pages';
import { expect, test } from './support/test';
import { expectSound, isPhone, textsIn, VISITS } from './support/visits';

/** A control to tap, by the key of its text or by a selector; or something else to do. */
type Step = string | ((page: Page) => Promise<void>);

/** The page that a modal opens from, and the way to it. */
type Way = readonly [url: string, ...steps: Step[]];

/**
 * From the overview of the cards, where each has a colour. The card shows on the page of a phone, and in a first modal on
 * a tablet.
 */
const openCard = (colour: string) =>
  async function openCard(page: Page): Promise<void> {
    if (isPhone(page)) await page.locator('app-cards-module .end button').click();
    await page.locator(`app-card-tile .tile:has([style*="color-${colour}"])`).click();
    await expect(page.locator('ion-modal')).toHaveCount(isPhone(page) ? 0 : 1);
  };
const waitForModal = (page: Page) => expect(page.locator('ion-modal')).toHaveCount(isPhone(page) ? 1 : 2);

const nameOf = (way: readonly Step[] = []) =>
  way.map((step) => (typeof step === 'string' ? step : step.name)).join(' ');

async function searchZurich(page: Page): Promise<void> {
  await page.locator('app-locations-searchbar input').fill('Zürich');
  await page.keyboard.press('Enter');
}

const OF_GUESTS: Way[] = [
  ['/tabs/more', 'login.login'],
  ['/tabs/home', 'app-widgets-slider [aria-haspopup]'],
  ['/tabs/home/locations/search/stores', searchZurich, 'app.general.filter'],
  ['/tabs/home/digital-coupons', 'app.general.filterAndSort', 'ion-modal ion-item:has([slot=end])'],
  ['/tabs/products/category/m_1011', 'app.general.filterAndSort'],
  ['/tabs/products/category/m_1011', 'app.general.filterAndSort', 'ion-modal .heading + .card button'],
  ['/product/details/4041', 'app.product.media.enlarge'],
  ['/product/details/4041', 'app.product.media.threeSixty'],
  ['/product/configurator/1601/BEEFCORNER', 'app.products.beefCorner.marinade.ingredients.label'],
  ['/product/configurator/1601/BEEFCORNER', 'app-beefcorner .plus', 'app-counter-row .start button'],
  ['/recipe/73', 'app-product-cards li button'],
  ...Array.from({ length: 9 }, (_, index): Way => ['/tabs/more/tutorials', `app-menu-row >> nth=${index}`]),
];

const OF_CUSTOMERS: Way[] = [
  ['/shopping-cart', 'app.product.sort.title'],
  ['/shopping-cart', 'app.shoppinglist.saveAsListLabel'],
  ['/shopping-cart', 'cart.changeType.switch.from.mobile.clearCart'],
  ['/tabs/lists', 'app.list.shoppinglist.insertProduct'],
  ['/tabs/lists', 'app.general.edit'],
  ['/tabs/lists?segment=my-lists', 'app.general.sort'],
  ['/tabs/lists/my-list-details/basics', 'app.general.edit'],
  ['/tabs/lists/shopping-list-product-details/2', '.unit'],
  ['/tabs/lists/order-details/69000996', 'app.general.sort'],
  ['/tabs/lists/order-details/69000996', 'app.order.complaint.create'],
  ['/product/details/123', 'app-add-to-list button'],
  ['/product/details/123', 'app.products.details.expandables.ratingsTitle', 'review.put'],
];

const OF_LOYAL_CUSTOMERS: Way[] = [
  ['/product/details/2012', 'app-winelist-toolbar [aria-haspopup]'],
  ['/tabs/home/cards', openCard('blue'), 'app.more.cards.convertZelvopoints', waitForModal],
  ['/tabs/home/cards', openCard('lightblue'), 'app.cards.paymentCard.recharge.credit.title', waitForModal],
  ['/tabs/home/cards', openCard('lightblue'), '.swiper-slide:not([inert]) .link', waitForModal],
];

for (const { name, signedIn, ...options } of VISITS) {
  test.describe(name, () => {
    test.use({ ...options, contextOptions: { reducedMotion: 'reduce' } });
    const texts = textsIn(options.locale);

    async function take(page: Page, step: Step): Promise<void> {
      if (typeof step === 'function') return step(page);
      const text = texts.get(step);
      const control = text ? page.getByRole('button', { name: text }) : page.locator(step);
      await control.filter({ visible: true }).first().click();
    }

    function visit(ways: Way[], signIn?: (app: App) => Promise<unknown>): void {
      for (const group of inGroups(ways)) {
        test(`the modals from ${nameOf(group[0])} on open with all their texts, for everybody to use`, async ({
          app,
          page,
        }) => {
          test.slow();
          await app.open();
          await app.skipTutorials();
          await signIn?.(app);
          const overlays = page.locator('ion-modal, ion-popover, ion-alert, ion-action-sheet');
          for (const [url, ...steps] of group) {
            await test.step(nameOf([url, ...steps]), async () => {
              await app.dispatch({ type: '[App] open url', url });
              await app.expectPage(url.replace(/\?.*/, ''));
              for (const step of steps) await take(page, step);
              await expect(overlays.last()).toBeVisible();
              await expectSound(app, page, overlays.last());
              await overlays.evaluateAll((all: HTMLIonModalElement[]) => Promise.all(all.map((one) => one.dismiss())));
              await expect(overlays).toHaveCount(0);
            });
          }
        });
      }
    }

    if (signedIn) {
      visit(OF_CUSTOMERS, (app) => signInWithCart(app, { 123: 2, 2012: 4 }));
      visit(OF_LOYAL_CUSTOMERS, signInWithZelvoId);
    } else visit(OF_GUESTS);
  });
}
