/*
 * Checks that the app finds its way back to the truth when the server has carried out a change but
 * its answer never arrives. CHANGES describes one change per entry, and the loop at the end turns
 * each into a test with the same course: prepare the server, sign in, open the page, arrange for
 * the answer to get lost, act, wait for the loss and compare the page with the expected state. The
 * entries share no state, and the order within a test matters, since an answer must not get lost
 * before the change is made.
 */
import type { Page } from '@playwright/test';
import { FREE_LOYALTY_CARD } from '../shop/cards/samples.data';
import { type App, goTo } from './support/app';
import { CARDS, showCard, shownSlide } from './support/cards';
import { cartInShop } from './support/cart';
import { button, expectNoModal } from './support/controls';
import { COUPONS } from './support/coupons';
import { swipeAndDelete, swipeAndTap } from './support/gestures';
import { signInWithZelvoId } from './support/login';
import { loseAnswers } from './support/network';
import { SAMPLE_ORDERS } from './support/orders';
import { expect, provoke, test } from './support/test';

/**
 * One row of the table. A new case needs no test code of its own as long as it fits these steps.
 */
interface LostAnswer {
  /**
   * Ends up in the title of the test, so it should be unique and read well after the colon.
   */
  change: string;
  /** Without it, the first customer of the shop. */
  customer?: 'zelvoId';
  /** On the server, before the customer signs in. */
  prepare?: (app: App) => Promise<void>;
  /**
   * The path that is opened after signing in. The loop renames it to path, because the test has a
   * Playwright page of the same name.
   */
  page: string;
  /** The request whose answer gets lost. */
  request: string | RegExp;
  /** What the shop refuses when the app asks for the truth, such as a card that is gone. */
  refused?: RegExp;
  /**
   * Makes the change, by hand or by a dispatched action. It runs with the loss already set up, so
   * preliminary requests in here must not match the pattern in request.
   */
  act: (app: App, page: Page) => Promise<void>;
  /** The page shows what the server now holds, without another tap, visit or pull. */
  expectTruth: (app: App, page: Page) => Promise<void>;
}

const FREE_GIFTCARD = '1600471100002018';
const MARAS_GIFTCARD = '1600471100003016';
const FREE_STAFF_CARD = 'CPP4711000101';

/**
 * The expected values are those after exactly one change. A page that keeps its old value fails,
 * and so does one where a relative change was carried out twice.
 */
const CHANGES: LostAnswer[] = [
  /* Cart */
  {
    change: 'a quantity in the cart',
    // The cart starts with 2 and one tap adds 1, so the page has to show 3. An undone tap would
    // leave 2, a repeated one would give 4.
    prepare: async (app) => (await cartInShop(app)).put({ 123: 2 }),
    page: '/tabs/products/category/m_0101',
    request: '**/cart/fast-*',
    act: (app) => button(app.screen.getByRole('group', { name: 'Erdbeeren', exact: true }), 'Eins mehr').click(),
    expectTruth: (app) =>
      expect(app.screen.getByRole('group', { name: 'Erdbeeren', exact: true }).locator('.quantity')).toHaveText('3'),
  },
  {
    change: 'a product deleted in the cart',
    // The second product keeps the cart from becoming empty, which is a case of its own further
    // down.
    prepare: async (app) => (await cartInShop(app)).put({ 123: 1, 1003: 4 }),
    page: '/shopping-cart',
    request: '**/cart/fast-*',
    // The quantity is 1, so one less takes the product out of the cart. The row offering to undo
    // this must then name it.
    act: (app) => button(app.screen.getByRole('group', { name: 'Erdbeeren', exact: true }), 'Eins weniger').click(),
    expectTruth: (app) => expect(app.screen.locator('app-undo-row')).toContainText('Erdbeeren'),
  },
  {
    change: 'an emptied cart',
    prepare: async (app) => (await cartInShop(app)).put({ 123: 1 }),
    page: '/shopping-cart',
    request: '**/cart/fast-*',
    act: async (app, page) => {
      await button(app.screen, 'Warenkorb leeren').click();
      // The confirmation lies outside the current screen, so it is looked up in the whole page.
      await button(page, 'Ja').click();
    },
    expectTruth: (app) => expect(app.screen).toContainText('Dein Warenkorb ist noch leer.'),
  },
  {
    change: 'ticked products deleted in the cart',
    prepare: async (app) => (await cartInShop(app)).put({ 123: 1, 1003: 4 }),
    page: '/shopping-cart',
    request: '**/cart/fast-*',
    async act(app) {
      await button(app.screen, 'Bearbeiten').click();
      await app.screen.getByRole('checkbox', { name: 'Erdbeeren' }).click();
      await button(app.screen, 'Löschen').click();
    },
    // Two products were put in and one was ticked, so one tile remains.
    expectTruth: (app) => expect(app.screen.locator('app-product-tile-cart')).toHaveCount(1),
  },
  {
    change: 'a gift in the cart',
    prepare: async (app) => (await cartInShop(app)).put({ 2205: 1 }),
    page: '/shopping-cart',
    request: '**/cart/send-as-gift/**',
    act: (app) => button(app.screen, 'Dieses Produkt als Geschenk kaufen').click(),
    // The button changes its label with the state, so the label for undoing shows that the gift
    // has been recorded.
    expectTruth: (app) => expect(button(app.screen, 'Doch nicht als Geschenk')).toBeVisible(),
  },
  {
    change: 'a delivery address',
    prepare: async (app) => (await cartInShop(app)).put({ 123: 1 }),
    page: '/shopping-cart/delivery-addresses',
    request: '**/delivery-address/set/*',
    act: (app) => app.screen.getByRole('radio', { name: /Lindenweg/ }).click(),
    // Nobody taps to go on: once the app knows that the address was set, it has to return to the
    // cart by itself.
    async expectTruth(app) {
      await app.expectPage('/shopping-cart');
      await expect(app.screen.locator('#delivery-list-address')).toContainText('Lindenweg');
    },
  },
  {
    change: 'a delivery slot',
    // The cart needs a product and delivery as the chosen way before the page for delivery times
    // is opened.
    prepare: async (app) => {
      const cart = await cartInShop(app);
      await cart.put({ 123: 1 });
      await cart.chooseDelivery();
    },
    page: '/shopping-cart/delivery-time/DELIVERY',
    request: '**/delivery-dates/set/*',
    // Takes the last slot that is not chosen yet, while the check looks at the last slot of all.
    // Both mean the same one as long as the slot chosen at the start is not at the end.
    act: (app) => app.screen.locator('ion-radio:not(.radio-checked)').last().click(),
    expectTruth: (app) => expect(app.screen.locator('ion-radio').last()).toHaveClass(/radio-checked/),
  },
  /* Lists */
  {
    change: 'a new list',
    page: '/tabs/lists',
    request: '**/lists/add?*',
    async act(app, page) {
      await button(app.screen, 'Meine Listen').click();
      await button(app.screen, 'Neue Liste').click();
      await page.getByRole('textbox', { name: 'Name der Liste' }).fill('Grillabend');
      await button(page, 'Speichern').click();
    },
    // The accessible name goes on after the name of the list, hence the word that follows it. The
    // new list has to appear in the overview without reloading.
    expectTruth: (app) => expect(app.screen.getByRole('button', { name: 'Grillabend Zuletzt' })).toBeVisible(),
  },
  {
    change: 'a deleted list',
    page: '/tabs/lists',
    request: '**/lists/apero/delete?*',
    async act(app, page) {
      await button(app.screen, 'Meine Listen').click();
      await swipeAndDelete(page, app.screen.locator('app-swipe-row', { hasText: 'Apéro' }));
      // The swipe alone deletes nothing yet, the dialog has to be confirmed first.
      await button(page.getByRole('alertdialog'), 'Löschen').click();
    },
    // Three lists are there at the start, so two remain.
    expectTruth: (app) => expect(app.screen.locator('app-swipe-row')).toHaveCount(2),
  },
  {
    change: 'a list deleted on its own page',
    page: '/tabs/lists',
    request: '**/lists/apero/delete?*',
    async act(app, page) {
      await button(app.screen, 'Meine Listen').click();
      // A pattern, because the name of the row has more text between the list and the last word.
      await button(app.screen, /^Apéro.*Zuletzt/).click();
      await button(app.screen, 'Bearbeiten').click();
      await button(page, 'Liste löschen').click();
      await button(page.getByRole('alertdialog'), 'Löschen').click();
    },
    // The list whose page is open no longer exists, so the app has to leave for the overview, and
    // the list must be missing there as well.
    async expectTruth(app) {
      await app.expectPage('/tabs/lists');
      await expect(app.screen.locator('app-swipe-row')).toHaveCount(2);
    },
  },
  {
    change: 'a renamed list',
    page: '/tabs/lists/my-list-details/brunch',
    request: '**/lists/brunch/rename?*',
    async act(app, page) {
      await button(app.screen, 'Bearbeiten').click();
      await page.locator('ion-modal').getByRole('textbox').fill('Zmorge');
      // Enter submits the new name. The sheet is closed afterwards, because the check reads the
      // heading on the screen behind it.
      await page.keyboard.press('Enter');
      await button(page, 'Schliessen').click();
    },
    expectTruth: (app) => expect(app.screen.getByRole('heading', { name: 'Zmorge' })).toBeVisible(),
  },
  {
    change: 'a product on a list',
    page: '/tabs/products/category/m_0104',
    request: '**/lists/basics/add-entries?*',
    async act(app, page) {
      // The category may show a product in more than one tile, and the first one will do.
      const strawberries = app.screen.locator('app-product-tile', { hasText: 'Erdbeeren' }).first();
      await button(strawberries, 'Auf eine Liste setzen: Erdbeeren').click();
      await page.getByRole('checkbox', { name: 'Wocheneinkauf' }).click();
    },
    // The choice of lists is still open, so its checkbox must stay ticked and not fall back
    // because the answer is missing.
    expectTruth: (_, page) => expect(page.getByRole('checkbox', { name: 'Wocheneinkauf' })).toBeChecked(),
  },
  {
    change: 'a product taken off a list',
    page: '/tabs/products/category/m_0104',
    request: '**/lists/brunch/delete-product/**',
    async act(app, page) {
      const strawberries = app.screen.locator('app-product-tile', { hasText: 'Erdbeeren' }).first();
      await button(strawberries, 'Auf eine Liste setzen: Erdbeeren').click();
      // The strawberries are on this list from the beginning, so the click removes the tick and
      // takes them off.
      await page.getByRole('checkbox', { name: 'Sonntagsbrunch' }).click();
    },
    expectTruth: (_, page) => expect(page.getByRole('checkbox', { name: 'Sonntagsbrunch' })).not.toBeChecked(),
  },
  {
    change: 'a quantity on a list',
    page: '/tabs/lists/my-list-details/brunch',
    request: '**/lists/brunch/update-entries?*',
    async act(app, page) {
      await button(app.screen, 'Bearbeiten').click();
      await button(page, 'Mengen').click();
      await button(page.getByRole('group', { name: 'Erdbeeren' }), 'Menge erhöhen').click();
    },
    // Read from the sheet that is still open, where one tap must have counted once.
    expectTruth: (_, page) =>
      expect(page.getByRole('group', { name: 'Erdbeeren' }).getByRole('textbox')).toHaveValue('3'),
  },
  {
    change: 'an emptied list',
    page: '/tabs/lists/my-list-details/brunch',
    request: '**/lists/brunch/delete-all-entries?*',
    async act(app, page) {
      await button(app.screen, 'Bearbeiten').click();
      await button(page, 'Alle Produkte löschen').click();
      await button(page.getByRole('alertdialog'), 'Löschen').click();
    },
    // With nothing left on the list there is nothing to delete, so the disabled button stands for
    // the empty list.
    expectTruth: (_, page) => expect(button(page, 'Alle Produkte löschen')).toBeDisabled(),
  },
  {
    change: 'a row deleted on a list',
    page: '/tabs/lists/my-list-details/brunch',
    request: '**/lists/brunch/delete-entry/**',
    async act(app, page) {
      // Only the tile with the honey is swiped, and three others have to stay.
      await swipeAndDelete(page, app.screen.locator('lists-product-tile', { hasText: 'Blütenhonig' }));
      await button(app.screen, 'Bearbeiten').click();
      await button(page, 'Schliessen').click();
    },
    expectTruth: (app) => expect(app.screen.locator('lists-product-tile')).toHaveCount(3),
  },
  {
    change: 'a wine in the cellar',
    customer: 'zelvoId',
    page: '/product/details/2012',
    request: '**/winelist/in_my_cellar/**',
    act: (app) => button(app.screen, 'Mein Keller').click(),
    // Two things are asked for: the toast admits that the outcome is unknown, and the button
    // nevertheless shows the state the server holds.
    async expectTruth(app) {
      await expect(app.toast).toContainText('wissen nicht, ob es geklappt hat');
      await expect(button(app.screen, 'Mein Keller')).toHaveAttribute('aria-pressed', 'true');
    },
  },
  {
    change: 'the rating of a wine',
    customer: 'zelvoId',
    page: '/product/details/2012',
    request: '**/winelist/tasted/**',
    async act(app, page) {
      await button(app.screen, 'Degustieren').click();
      // Counted from zero, so nth(3) is the fourth star.
      await page.locator('app-winelist-overlay app-rating-stars button').nth(3).click();
      await button(page.locator('app-winelist-overlay'), 'Speichern').click();
    },
    // The button has changed from Degustieren to Degustiert. Opening the overlay again shows the
    // saved rating, where four pressed stars stand for a rating of 4.
    async expectTruth(app, page) {
      await expect(app.toast).toContainText('wissen nicht, ob es geklappt hat');
      await button(app.screen, 'Degustiert').click();
      await expect(page.locator('app-winelist-overlay').getByRole('button', { pressed: true })).toHaveCount(4);
    },
  },
  /* Orders */
  {
    change: 'the cancellation of an order',
    page: `/tabs/lists/order-details/${SAMPLE_ORDERS.cancellable}`,
    request: '**/orders/cancel/*',
    async act(app, page) {
      await button(app.screen, 'Stornieren').click();
      await button(page, 'Ja, stornieren').click();
    },
    // The summary has to change on the page that is already open.
    expectTruth: (app) => expect(app.screen.locator('app-order-summary')).toContainText('Storniert'),
  },
  {
    change: 'a complaint',
    page: `/tabs/lists/order-details/${SAMPLE_ORDERS.delivered}`,
    request: '**/complaintrequest/submit?*',
    async act(app, page) {
      await button(app.screen, 'Etwas reklamieren').click();
      // The reasons are not looked up in the wizard but in the whole page, as they open outside
      // it.
      const wizard = page.locator('ion-modal');
      await wizard.getByRole('checkbox').first().click();
      await button(wizard, 'Grund wählen').click();
      await button(page, 'Beschädigt').click();
      // One button leads through the steps, and its second tap in a row would count as half of a double tap.
      await app.dispatch({ type: '[OrderComplaint] increment current step' });
      await button(wizard, 'Reklamieren').click();
    },
    // The toast leaves the outcome open, but the button to view the complaint can only come from
    // an order that has been read again.
    async expectTruth(app) {
      await expect(app.toast).toContainText('wissen nicht');
      await expect(button(app.screen, 'Reklamation ansehen')).toBeVisible();
    },
  },
  /* Cards */
  {
    change: 'points turned into credit',
    customer: 'zelvoId',
    page: CARDS,
    request: /with-zelvopoints(\?|$)/,
    async act(_, page) {
      await button(page, 'Punkte umwandeln').click();
      // Anchored at the start, so that the amount is picked by its own label and not by a mention
      // further along.
      await button(page, /^CHF 10\.00/).click();
      await button(page, 'Jetzt umwandeln').click();
    },
    // The modal must be gone before the slides are read. The points have to be down and the credit
    // up: with 10.00 added the payment card shows 52.50, so it held 42.50 before.
    async expectTruth(app, page) {
      await expectNoModal(page);
      await expect(shownSlide(page)).toContainText("13'280");
      await showCard(app, 'digital-payment-card');
      await expect(shownSlide(page).locator('.value')).toContainText('52.50');
    },
  },
  {
    change: 'a gift card’s balance moved to the payment card',
    customer: 'zelvoId',
    page: CARDS,
    request: '**/load-with-giftcard*',
    // Dispatched without the dialogs, as the case is about the answer and not about the way to it.
    act: (app) =>
      app.dispatch({
        type: '[Cards] Load digital payment card with giftcard',
        payload: { cardNr: MARAS_GIFTCARD, executeTransfer: true },
      }),
    async expectTruth(app, page) {
      await showCard(app, MARAS_GIFTCARD);
      // The anchor matters: without it 10.00 or 50.00 would pass for an empty card as well.
      await expect(shownSlide(page).locator('.value')).toContainText(/^0\.00/);
    },
  },
  {
    change: 'a gift card added',
    customer: 'zelvoId',
    page: CARDS,
    request: '**/giftcards/link*',
    act: (app) => app.dispatch({ type: '[Cards] Link Giftcard', cardNr: FREE_GIFTCARD, pin: '2580' }),
    // The page writes the number in groups of four. Being attached is enough, because the new card
    // may sit on a slide that is not in view.
    expectTruth: (_, page) => expect(page.getByText('1600 4711 0000 2018')).toBeAttached(),
  },
  {
    change: 'a gift card removed',
    customer: 'zelvoId',
    page: CARDS,
    request: '**/giftcards/unlink*',
    async act(_, page) {
      await button(page, 'Übersicht').click();
      await button(page, 'Bearbeiten').click();
      await button(page, 'Karte entfernen: Alles Gute').click();
      // The confirmation is restricted to the action sheet, as the overview has a button with a
      // similar name.
      await button(page.locator('ion-action-sheet'), 'Karte entfernen').click();
    },
    // Searches the whole page, so the card has to be gone from the overview too.
    expectTruth: (_, page) => expect(page.getByRole('button', { name: /Alles Gute/ })).toHaveCount(0),
  },
  {
    change: 'a loyalty card added',
    page: CARDS,
    request: '**/loyalty/zelvo/add/*',
    act: (app) => app.dispatch({ type: '[Cards] Add Zelvo', code: FREE_LOYALTY_CARD }),
    // The new card must be the one in view, without anyone swiping to it.
    expectTruth: (_, page) => expect(shownSlide(page)).toContainText('2501 0900 0001'),
  },
  {
    change: 'a loyalty card removed',
    page: CARDS,
    request: '**/loyalty/zelvo/delete*',
    // The card has to exist before it can be removed. Adding it here does no harm, since the
    // pattern matches the request for deleting and lets this answer through. Waiting for the
    // number makes sure that the card is there before the removal starts.
    async act(app, page) {
      await app.dispatch({ type: '[Cards] Add Zelvo', code: FREE_LOYALTY_CARD });
      await expect(shownSlide(page)).toContainText('2501 0900 0001');
      await app.dispatch({ type: '[Cards] Delete Zelvo' });
    },
    expectTruth: (_, page) => expect(shownSlide(page)).not.toContainText('2501'),
  },
  {
    change: 'a staff card added',
    page: CARDS,
    request: '**/employee-discount-card/create*',
    act: (app) => app.dispatch({ type: '[Cards] Create Employee Discount Card', cardNr: FREE_STAFF_CARD }),
    // This case ends with a message that the outcome is unknown, and not with the card itself.
    expectTruth: (app) => expect(app.screen).toContainText('Wir wissen nicht, ob deine Personalkarte'),
  },
  {
    change: 'a staff card removed',
    page: CARDS,
    request: '**/employee-discount-card/delete/**',
    refused: /^400 POST .*\/employee-discount-card$/,
    // As with the loyalty card, the staff card is added first and its answer arrives. The message
    // after adding has to be closed to get back to the cards, and the slide must show the card
    // before it is deleted. When the app then asks for the card, the shop refuses with 400, which
    // is why this entry sets refused.
    async act(app, page) {
      await app.dispatch({ type: '[Cards] Create Employee Discount Card', cardNr: FREE_STAFF_CARD });
      await button(app.screen, 'Schliessen').click();
      await app.expectPage(CARDS);
      await showCard(app, 'employeecard');
      await expect(shownSlide(page)).toContainText('CPPD');
      await app.dispatch({ type: '[Cards] Delete Employee Discount Card' });
    },
    expectTruth: (_, page) => expect(page.getByText(/^CPPD/)).toHaveCount(0),
  },
  /* Coupons */
  {
    change: 'an activated coupon',
    customer: 'zelvoId',
    page: COUPONS,
    request: '**/dc/action/**',
    act: (app) => button(app.screen.getByRole('article', { name: 'Schokolade' }), 'Aktivieren').click(),
    // The article itself must carry the new state, not just some text on the page.
    expectTruth: (app) => expect(app.screen.getByRole('article', { name: 'Schokolade' })).toContainText('Aktiviert'),
  },
  {
    change: 'a deactivated coupon',
    customer: 'zelvoId',
    page: `${COUPONS}/active-list`,
    request: '**/dc/action/**',
    act: (app) => button(app.screen.getByRole('article', { name: 'Backwaren' }), 'Deaktivieren').click(),
    // The list holds active coupons, so a deactivated one has to leave it.
    expectTruth: (app) => expect(app.screen.getByRole('article', { name: 'Backwaren' })).toHaveCount(0),
  },
  {
    change: 'a favourite coupon',
    customer: 'zelvoId',
    page: `${COUPONS}/details/PASTA`,
    request: '**/dc/action/**',
    act: (app) => button(app.screen, 'Favorit').click(),
    // The label stays the same in both states, so the pressed state has to be read.
    expectTruth: (app) => expect(button(app.screen, 'Favorit')).toHaveAttribute('aria-pressed', 'true'),
  },
  {
    change: 'a hidden coupon',
    customer: 'zelvoId',
    page: `${COUPONS}/details/PASTA`,
    request: '**/dc/action/**',
    act: (app) => button(app.screen, 'Bon ausblenden').click(),
    // Hiding turns the button into its opposite while the page of the coupon stays open.
    expectTruth: (app) => expect(button(app.screen, 'Einblenden')).toBeVisible(),
  },
  /* Stamp passes and games */
  {
    change: 'a joined stamp pass',
    customer: 'zelvoId',
    page: '/tabs/home/dsp/details/WINE',
    request: '**/dsp/WINE/*',
    act: (app) => button(app.screen, 'Mitmachen').click(),
    // Joining and pausing are each recognised by the button for the way back, as the next case
    // shows in reverse.
    expectTruth: (app) => expect(button(app.screen, 'Sammeln pausieren')).toBeVisible(),
  },
  {
    change: 'a paused stamp pass',
    customer: 'zelvoId',
    page: '/tabs/home/dsp/details/ORGANIC',
    request: '**/dsp/ORGANIC/*',
    act: async (app, page) => {
      await button(app.screen, 'Sammeln pausieren').click();
      // Pausing asks for a confirmation, unlike joining.
      await button(page.getByRole('alertdialog'), 'Pausieren').click();
    },
    expectTruth: (app) => expect(button(app.screen, 'Mitmachen')).toBeVisible(),
  },
  {
    change: 'a hidden stamp pass',
    customer: 'zelvoId',
    page: '/tabs/home/dsp',
    request: '**/dsp/*/Hide*',
    // The button for hiding comes up by swiping the article.
    act: (app) => swipeAndTap(app.screen.getByRole('article', { name: 'Küchenhelden' }), 'Ausblenden'),
    expectTruth: (app) => expect(app.screen.getByRole('article', { name: 'Küchenhelden' })).toHaveCount(0),
  },
  {
    change: 'a game that was played',
    customer: 'zelvoId',
    page: '/tabs/more/games/game-detail/FRUIT',
    request: '**/games/play*',
    // The game itself runs on a web page opened from the app, so two of the three taps go there.
    // The result is then expected on the screen of the app.
    act: async (app) => {
      await button(app.screen, 'Jetzt spielen').click();
      await app.webPage.getByRole('link', { name: 'Erdbeere' }).click();
      await app.webPage.getByRole('link', { name: 'Los öffnen' }).click();
    },
    expectTruth: (app) => expect(app.screen).toContainText('Nächste Chance'),
  },
  /* Products and stores */
  {
    change: 'the cut at a counter',
    page: '/product/configurator/1611/CHEESECORNER',
    request: '**/cheesecorner/**',
    act: (app) => app.screen.getByRole('radio', { name: 'Halber Laib' }).click(),
    // The price in the footer depends on the chosen cut, so it shows that the choice has come
    // through.
    expectTruth: (app) => expect(app.screen.locator('app-footercorner')).toContainText('CHF 80.00'),
  },
  {
    change: 'a review',
    page: '/product/details/1006',
    request: /\/reviews(\?|$)/,
    async act(app, page) {
      await button(app.screen, 'Bewertungen').click();
      await button(app.screen, 'Produkt bewerten').click();
      // Chooses the button whose name begins with 4 and which is not pressed yet, by keyboard and
      // not by a click.
      await page.locator('app-review-edit').getByRole('button', { pressed: false, name: /^4/ }).press('Space');
      await button(page.locator('app-review-edit'), 'Hinzufügen').click();
    },
    // The thanks must appear although the app was never told that the review had arrived.
    expectTruth: (_, page) => expect(page.getByText('Danke für deine Bewertung!')).toBeVisible(),
  },
  {
    change: 'a favourite store',
    page: '/tabs/more/locations/details/1008',
    request: '**/locations/favorites/1008*',
    act: (app) => button(app.screen, 'Als Lieblingsfiliale speichern').click(),
    // The label for removing the store proves that it is now a favourite.
    expectTruth: (app) => expect(button(app.screen, 'Aus den Lieblingsfilialen entfernen')).toBeVisible(),
  },
];

for (const { change, customer, prepare, page: path, request, refused, act, expectTruth } of CHANGES) {
  test(`after a lost answer, the phone shows what the server holds: ${change}`, async ({ app, page }) => {
    // Announced before anything runs, so that the refusal is already expected when it comes.
    if (refused) provoke(page, refused);
    await app.open();
    await app.skipTutorials();
    // Has to come before signing in, so that the app finds this state on the server from its first
    // request as a customer.
    await prepare?.(app);
    // The brackets make await apply to whichever of the two sign-ins is chosen.
    await (customer ? signInWithZelvoId(app) : app.signIn());
    await goTo(app, path);
    // Set up only when the page is open, so that the requests for loading it are answered
    // normally. The returned function is kept for later, to wait until an answer has really been
    // lost.
    const answerLost = await loseAnswers(page, request);
    await act(app, page);
    // Without this wait, the check could pass on a value the app shows in advance, before the loss
    // has had any effect.
    await answerLost();
    await expectTruth(app, page);
  });
}
