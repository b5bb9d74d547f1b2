import { CART } from '@app/cart/cart.selectors';
import type { OrderConfirmation } from '@app/cart/order-confirmation/order-confirmation.model';
import { elapse, startApp, type TestApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { firstValueFrom } from 'rxjs';
import * as A from './analytics.actions';
import { event, from, milk, milkItem, price, sentEvents, sentProperties } from './analytics.testing';

const { CardAdd, CardCharge, Generic } = A.AnalyticsEvent;

const items = [milkItem];
const columns = (event_attribute1: string, event_attribute2: string, event_attribute3: string) => ({
  event_attribute1,
  event_attribute2,
  event_attribute3,
});
const list = (slist_type: string, slist_interaction_attr1?: string) => ({
  slist_interaction: 1,
  slist_type,
  ...(slist_interaction_attr1 && { slist_interaction_attr1 }),
});
const dbs = (dbs_interaction_type: string) => ({ dbs_interaction: 1, dbs_interaction_type });
const listed = (item_list_name: string) => ({ item_list_name, items: [{ ...milkItem, item_list_name }] });
const searched = (entered: string, used: string) => ({
  listItemCount: 2,
  searchTermEnteredByUser: entered,
  searchTermUsedForSearch: used,
});

const order: OrderConfirmation = {
  orderId: 'o1',
  deliveryAddress: { addressType: 'PICKUP', town: 'Bern', postalCode: '3000', lastName: 'Bahnhof' },
  deliveryDate: '1.5.',
  deliveryTime: '9-10',
  coupons: ['A', 'B'],
  giftCardAmount: price(5),
  zelvocashProductsValue: price(0),
  zelvocashShippingValue: price(1),
  deliveryCost: price(0),
  totalPrice: price(80),
  paymentInfo: { paymentType: 'invoice' },
  redeemedDcPromotions: ['a', 'b'].map((promotionCode) => ({ promotionCode, title: '', description: '' })),
  dspCount: 1,
  orderedProducts: [{ product: milk, quantity: 3 }],
};
const facet = {
  facetSearch_category: 'Produktliste',
  facetSearch_facetCount: 0,
  facetSearch_label: 'Bio: true',
  facetSearch_sectionName: 'Label',
  event_attribute3: 'Bio: true',
} as const;
const filter = from('DcFilter');
const LEADS = 'Konversion & Leads';

// prettier-ignore
const CASES: [action: object, ...event: [] | Parameters<typeof event>][] = [
  [new A.SetScreen({ url: '/p/1', data: { screenType: 'detail' } }), 'screen_view_custom', 'content', { screen_type: 'detail' }],
  [new A.TrackGenericInteractionEvent({ attribute1: 'a', attribute2: 'b', attribute3: 'c' }), 'generic_interaction', 'other', columns('a', 'b', 'c')],
  [new A.TrackCustomErrorEvent({ type: 't', message: 'm', errorInfo1: '1', errorInfo2: '2', errorInfo3: '3', errorInfo4: '4' }), 'custom_error', 'error',
    { error_type: 't', error_message: 'm', error_info_1: '1', error_info_2: '2', error_info_3: '3', error_info_4: '4' }],
  [new A.TrackCustomErrorEvent({ type: 't', message: 'm' }), 'custom_error', 'error', { error_type: 't', error_message: 'm' }],
  ...[[1999.9, 0], [3500.25, 2], [4100, 4]].map(([durationMs = 0, seconds]): (typeof CASES)[number] =>
    [new A.TrackSlowRequestEvent({ url: '/u', durationMs, serverName: 's' }), 'custom_error', 'error',
      { error_type: 'request_slow', error_message: 'request taking longer than expected', error_info_1: `> ${seconds} sec`, error_info_2: '/u', error_info_3: 's', error_info_num_1: durationMs }]),
  [new A.TrackDeeplinkOpenEvent({ path: '/p', campaign: 'c', source: 's', medium: 'm' }), 'campaign_details', 'other', { path: '/p', campaign: 'c', source: 's', medium: 'm' }],

  [new A.TrackProductListView({ context: from('ProductListUserList'), listItemCount: 0 }), 'view_item_list', 'list', { item_list_name: 'my_list', results_count: 0, ...list('my_list') }],
  [new A.TrackProductListView({ context: from('ProductListSlider'), listItemCount: 2 }), 'view_item_list', 'list', { item_list_name: 'slider', results_count: 2 }],
  [new A.TrackProductListView({ context: from('ProductListCategory'), listItemCount: 2 }), 'view_item_list', 'list', { results_count: 2 }],
  [new A.TrackProductListView({ context: from('DspDetailsProducts'), listItemCount: 2 }), 'view_item_list', 'list', { results_count: 2, ...dbs('view_item_list') }],
  [new A.TrackProductListClick({ product: milk, context: from('DcDetailsProducts'), listItemCount: 2 }), 'select_item', 'click', { ...listed('dc_detail_products'), results_count: 2, ...dbs('select_item') }],
  [new A.TrackProductListClick({ product: milk, context: from('ProductListSliderOverlay', 'top'), listItemCount: 2 }), 'select_item', 'click', { ...listed('slider_overlay_top'), results_count: 2 }],
  [new A.TrackProductListClick({ product: milk, context: from('Other'), listItemCount: 2 }), 'select_item', 'click', { items, results_count: 2 }],
  [new A.TrackProductSearchResultListView({ context: from('ProductListSearchResult'), ...searched('Mlik', 'Milk') }), 'view_item_list', 'list',
    { item_list_name: 'search_results', results_count: 2, search_type: 'suggested_search', search_term: 'milk', search_term_raw: 'mlik' }],
  [new A.TrackProductSearchResultListClick({ product: milk, context: from('ProductListUserShoppingList'), ...searched('Milk', 'Milk') }), 'select_item', 'click',
    { ...listed('shopping_list'), results_count: 2, search_type: 'standard_search', search_term: 'milk', search_term_raw: 'milk', ...list('shopping_list') }],
  [new A.TrackProductDetailView({ product: { ...milk, price: price(1.6), originText: 'Alp', categoryPathForTracking: 'a/b/' } }), 'view_item', 'detail',
    { items: [{ ...milkItem, price: 1.6, currency: 'CHF', item_brand: 'Alp', item_category: 'a', item_category2: 'b' }] }],
  [new A.TrackProductThreeSixtyImageView({ product: { code: '2', categoryPathForTracking: '/a' } }), 'view_360image', 'other',
    { items: [{ item_id: '2', item_name: '', item_category: '', item_category2: 'a' }] }],
  [new A.TrackRdeComponentView({ context: from('ProductListSimilar'), products: [milk, milk] }), 'view_item_list', 'rde_imp',
    { items: [milkItem, milkItem], item_list_name: 'RDE | other | similar_products', ...columns(LEADS, 'RDE Impression', 'RDE | other | similar_products') }],
  [new A.TrackRdeComponentView({ context: from('Other'), products: [] }), 'view_item_list', 'rde_imp',
    { items: [{ item_id: '', item_name: '' }], item_list_name: '', ...columns(LEADS, 'RDE Impression', '') }],
  [new A.TrackRdeProductClick({ context: from('ProductListGeneric', 'g'), product: milk }), 'select_item', 'rde_click',
    { items, item_list_name: 'RDE | other | g', ...columns(LEADS, 'RDE Click', 'RDE | other | g') }],
  [new A.TrackSearchEvent({ searchTerm: 'Milk' }), 'search', 'other', { search_term_raw: 'Milk', search_type: 'standard_search' }],
  [new A.TrackSearchEvent({ searchTerm: 'Milk', isSearchForShoppingListTextEntry: true }), 'slist_textentry_search', 'other',
    { search_term_raw: 'Milk', search_type: 'standard_search', ...list('shopping_list'), item_list_name: 'shopping_list' }],
  [new A.TrackScanBarcode({ code: '761', product: milk }), 'scan_barcode', 'other', { barcode: '761', scan_result: 'success', items }],
  [new A.TrackScanBarcode({ code: '761' }), 'scan_barcode', 'other', { barcode: '761', scan_result: 'failure' }],

  [new A.TrackCartView({ cart: { code: 'shown', categories: [] } }), 'view_cart', 'cart', { cart_id: 'shown' }],
  [new A.TrackCartView({ cart: null }), 'view_cart', 'cart'],
  [new A.TrackBeginCheckout(), 'begin_checkout', 'checkout', { screen_type: 'checkout', cart_id: 'c1' }],
  [new A.TrackEcommercePurchaseEvent({ orderConfirmation: order }), 'purchase', 'purchase',
    { cart_id: 'o1', transaction_id: 'o1', delivery_type: 'PICKUP', coupon: 'A|B', giftcard: 'y', zelvocash: 'n', zelvopunkte: 'y', currency: 'CHF', value: 80, shipping: 0,
      checkout_option: 'invoice', dbs_bon_is_active: 2, dbs_sammelpass_is_active: 1, items: [{ ...milkItem, quantity: 3 }],
      pickup_city: 'Bern', pickup_date: '1.5.', pickup_slot: '9-10', pickup_zip: '3000', pickup_location: 'Bahnhof' }],
  [new A.TrackEcommercePurchaseEvent({ orderConfirmation: { orderId: 'o2', deliveryAddress: { town: 'Chur', postalCode: '7000', lastName: 'Muster' }, deliveryDate: '1.5.', deliveryTime: '9-10' } }), 'purchase', 'purchase',
    { cart_id: 'o2', transaction_id: 'o2', delivery_type: 'NORMAL', coupon: '', giftcard: 'n', zelvocash: 'n', zelvopunkte: 'n', dbs_bon_is_active: 0, dbs_sammelpass_is_active: 0,
      delivery_city: 'Chur', delivery_date: '1.5.', delivery_slot: '9-10', delivery_zip: '7000' }],
  [new A.TrackEcommercePurchaseEvent({})],

  [new A.TrackListCreate({ context: from('ProductAddToListOverlay') }), 'slist_create', 'other', list('my_list', 'via_slist_item_add')],
  [new A.TrackListCreate({ context: from('ProductListShoppingCart') }), 'slist_create', 'other', { ...list('my_list', 'via_save_cart'), cart_id: 'c1' }],
  [new A.TrackListCreate({ context: from('ProductDetail') })],
  [new A.TrackAddItemToUserCustomList({ product: milk, context: from('ProductListShoppingCart') }), 'slist_item_add', 'other', { ...listed('cart'), ...list('my_list', 'via_save_cart'), cart_id: 'c1' }],
  [new A.TrackAddItemToUserCustomList({ product: milk, context: from('DcAllProducts') }), 'slist_item_add', 'other', { ...listed('dc_all_products'), ...list('my_list', 'via_item_list'), ...dbs('slist_item_add') }],
  [new A.TrackAddItemToUserCustomList({ product: milk, context: from('ProductListOffers', 'x') })],
  [new A.TrackAddItemToUserCustomList({ product: milk, context: from('ProductAddToListOverlay') })],

  [new A.TrackPanelOpen({ panelName: 'p', context: from('DcDetails', undefined, { code: 'd', trackingName: 'D' }) }), 'panel_open', 'other',
    { ...dbs('panel_open'), dbs_type: 'bon', dbs_id: 'd', dbs_title: 'D', dbs_is_sammelbon: false, content_panel: 'p' }],
  [new A.TrackPanelOpen({ panelName: 'p', context: from('DspDetails', undefined, { code: 's', trackingName: 'S' }) }), 'panel_open', 'other',
    { ...dbs('panel_open'), dbs_type: 'sammelpass', dbs_id: 's', dbs_title: 'S', dbs_is_sammelbon: true, content_panel: 'p' }],
  [new A.TrackPanelOpen({ panelName: 'p', context: from('DcDetails') })],
  [new A.TrackPanelOpen({ panelName: 'p', context: from('ProductDetail', undefined, milk) })],
  [new A.TrackListFilter({ context: filter, filterType: 'show_hidden', filterValue: false }), 'list_filter', 'other', { filter_type: 'show_hidden', filter_value: false, ...dbs('list_filter') }],
  [new A.TrackListFilter({ context: filter, filterType: 'objective', filterValue: 'v' }), 'list_filter', 'other', { filter_type: 'club', filter_value: 'v', ...dbs('list_filter') }],
  [new A.TrackListFilter({ context: filter, filterType: 'product_type', filterValue: 'v' }), 'list_filter', 'other', { filter_type: 'product_category:product_type', filter_value: 'v', ...dbs('list_filter') }],
  [new A.TrackListFilter({ context: filter, filterType: 'objective' })],
  [new A.TrackListFilter({ context: from('Other'), filterType: 'objective', filterValue: 'v' })],
  [new A.TrackListSort({ context: filter, sortType: 'OiPrio' }), 'list_sort', 'other', { sort_type: 'relevance', ...dbs('list_sort') }],
  [new A.TrackListSort({ context: filter, sortType: 'Slider' })],
  [new A.TrackListSort({ context: from('Other'), sortType: 'OiPrio' })],

  [new A.TrackShare(), 'share', 'other'],
  [new A.TrackPromotionEvent({ type: 'view' }), 'view_promotion', 'view_promotion', { promotion_id: '', promotion_name: '', creative_name: '', creative_slot: '' }],
  [new A.TrackPromotionEvent({ type: 'select', promotion_id: 'i', promotion_name: 'n', creative_name: 'c', creative_slot: 's' }), 'select_promotion', 'select_promotion',
    { promotion_id: 'i', promotion_name: 'n', creative_name: 'c', creative_slot: 's' }],
  [A.TrackNavigationEvent.to('Cart', 'Brand Header'), 'navigation', 'navigation', columns('navigation', 'Brand Header', 'Cart')],
  [new A.TrackFilterSearchEvent(facet), 'filter_search', 'filter_search', { ...facet, ...columns('Content Ineraktion', 'Facettensuche', 'Bio: true') }],
  [new A.TrackStoreFinderEvent({ locationName: 'Bern' }), 'store_finder', 'store_finder', columns(LEADS, 'Filialsuche', 'Bern')],
  [new A.TrackDownloadEvent({ documentName: 'd' }), 'download', 'download', { documentname: 'd', ...columns(LEADS, 'Download', 'd') }],
  [new A.TrackClickoutEvent({ url: '/u' }), 'clickout', 'clickout', columns('Content Interaktion', 'Clickout', '/u')],

  [new CardCharge('choose', 'atRegister', { event_attribute2: 'own' }), 'card_charge_choose', 'other', { event_attribute1: 'charge_at_register', event_attribute2: 'own' }],
  [new CardCharge('submit', 'giftcard', { event_attribute2: 'own', giftcard: 'y' }), 'card_charge_submit', 'other', { event_attribute1: 'giftcard_convert', event_attribute2: 'submit', giftcard: 'y' }],
  [new CardAdd('manual', undefined, { event_attribute1: 'own' }), 'card_add_manual_code', 'other', { event_attribute1: 'own' }],
  [new CardAdd('error', 'InvalidCardFormat', { event_attribute1: 'own' }), 'card_add_error', 'other', { event_attribute1: 'user_added_invalid_format_card' }],
  [new Generic('named'), 'named', 'other'],
  [new Generic('named', 'offers', { status: 2, screen_type: 'offers' }), 'named', 'offers', { status: 2, screen_type: 'offers' }],
  [new A.Analytics.SetUserProperty({ a: 'y' })],
];

const ALL_ACTIONS = Object.values(A).flatMap((it) => ('type' in it ? [it] : Object.values<{ type: string }>(it)));

let app: TestApp;

beforeEach(async () => {
  app = await startApp();
  app.patchState(CART, { cart: { code: 'c1', categories: [] } });
});

async function dispatch(...actions: object[]) {
  await firstValueFrom(app.store.dispatch(actions));
  await elapse();
}

it('has a case for each of the 34 actions', () => {
  expect(ALL_ACTIONS).toHaveLength(34);
  expect(new Set(CASES.map(([action]) => action.constructor))).toEqual(new Set(ALL_ACTIONS));
});

it.each(CASES.map(([action, ...sent]) => ({ action, sent, name: sent[0] ?? 'nothing' })))(
  '$action.constructor.type sends $name',
  async ({ action, sent }) => {
    await dispatch(action);
    expect(sentEvents()).toStrictEqual(sent.length ? [event(...sent)] : []);
  },
);

it('gives each event the type of the screen that was set last', async () => {
  const recommended = new A.TrackRdeProductClick({ context: from('ProductListTop'), product: milk });
  await dispatch(new A.SetScreen({ url: '/p/1', data: { screenType: 'detail' } }), recommended);
  await dispatch(new A.SetScreen({ url: 'ION-ALERT' }), new A.TrackShare());

  expect(bridge.callsOf('Firebase.setScreenName')).toEqual([{ screenName: '/p/1' }, { screenName: 'ION-ALERT' }]);
  expect(sentEvents().map(({ parameters }) => parameters.screen_type)).toEqual(['detail', 'detail', 'other', 'other']);
  expect(sentEvents()[1]?.parameters).toMatchObject({ item_list_name: 'RDE | detail | top_products' });
});

it('sets the user properties that have a value', async () => {
  await dispatch(new A.Analytics.SetUserProperty({ a: 'y', b: '', c: undefined as never }));
  expect(sentProperties()).toEqual(['a=y', 'b=']);
});

it('cuts texts to 100 characters, but not those of the items', async () => {
  const long = 'x'.repeat(150);
  await dispatch(new Generic('e', 'c', { long, count: 7, items: [{ long }] }));
  expect(sentEvents()).toEqual([event('e', 'c', { long: 'x'.repeat(100), count: 7, items: [{ long }] })]);
});

it('hides the secrets of an address, and does so before it cuts', async () => {
  const secret = 'S3CRET'.repeat(30);
  const url = `/in?access_token=${secret}&refresh_token=${secret}&code=${secret}#pin=${secret}&device_id=${secret}`;
  const hidden = url.replaceAll(secret, '[hidden]');
  await dispatch(new A.SetScreen({ url }), new Generic('e', 'c', { url, items: [{ url }] }));

  expect(bridge.callsOf('Firebase.setScreenName')).toEqual([{ screenName: hidden }]);
  expect(sentEvents()[1]).toEqual(event('e', 'c', { url: hidden.slice(0, 100), items: [{ url: hidden }] }));
});

it('lets neither a failing plugin nor missing parts fail an action', async () => {
  for (const method of ['logEvent', 'setScreenName', 'setUserProperty']) bridge.fail(`Firebase.${method}`);
  await dispatch(...CASES.map(([action]) => action));
  await dispatch(...ALL_ACTIONS.flatMap(({ type }) => [{ type }, { type, payload: {}, routeData: {} }]));

  expect(sentEvents().map(({ name }) => name)).not.toContain(undefined);
});
