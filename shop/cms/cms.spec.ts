/*
 * Asks a shop opened for each test for its content and follows what the replies point to. The
 * first two tests run once per language; the last moves the clock to show that the schedules move
 * along with it.
 */
import type { ProductsReply } from '@app/product/product.model';
import type { PromotionBanner } from '@app/shell/cms/cms.model';
import { LANGUAGE_CODES } from '@app/shell/i18n/i18n.model';
import { getRest, openShop } from '../testing';

/**
 * Maps the last segment of each address to the one field its reply may have.
 */
const FIELDS = {
  'content-teasers': 'teasers',
  'content-teasers-aktionen': 'teasers',
  'content-teasers-uvalia': 'teasers',
  'promotion-banners': 'banners',
  'product-recall-module': 'recalls',
  'alert-modals': 'modals',
  'crisis-banner': 'banner',
  'sitewide-banner': 'sitewide',
};

describe('content', () => {
  it.each(LANGUAGE_CODES)('leads only to pictures, pages and products that exist, in %s', async (language) => {
    const { shop } = await openShop();
    // Otherwise the crisis banner's reply would be empty and the check of its field would fail.
    shop.store.hasCrisisNotice = true;
    const addresses: string[] = [];
    for (const [path, field] of Object.entries(FIELDS)) {
      const reply = await getRest(shop, `/cms/${path}?language=${language}`);
      expect(Object.keys(reply.json())).toEqual([field]);
      // Matches only keys named exactly "url", so imageUrl is passed over; the same picture is
      // found in images.
      addresses.push(...(reply.body.match(/(?<="url":")[^"]+/g) ?? []));
    }
    // App routes become web pages that the shop can answer: /tabs/products/category/m_0120 turns
    // into /de/c/m_0120. Those without such a page are dropped.
    const targets = addresses
      .map((address) => address.replace(/^\/tabs\/\w+\/category/, '/de/c').replace('/product/details', '/de/p'))
      .map((address) => address.replace(/^\/c\/(\w+)\/filter.*/, '/de/c/$1'))
      .filter((address) => !/^\/(tabs|search)\//.test(address));
    // Keeps the loop below from passing on an empty list.
    expect(targets.length).toBeGreaterThan(30);
    for (const url of targets) expect((await shop.inject(url)).statusCode, url).toBe(200);
  });

  it.each(LANGUAGE_CODES)('has banners whose filter and search find products, in %s', async (language) => {
    const { shop } = await openShop();
    const { body } = await getRest(shop, '/cms/promotion-banners');
    // Yields m_0100 and label:organic, from the first banner with a filter.
    const [, category, query] = /"\/c\/(\w+)\/filter\/([^"]+)/.exec(body) ?? [];
    const [, term] = /"\/search\/s\/([^"]+)/.exec(body) ?? [];
    for (const path of [`/products/category/${category}?query=${query}&`, `/products/search/${term}?`]) {
      const { products } = (await getRest(shop, `${path}language=${language}`)).json<ProductsReply>();
      expect(products?.length, path).toBeGreaterThan(0);
    }
  });

  it('has one banner that is over and one that is not yet due, whenever it is asked', async () => {
    const { shop, clock } = await openShop();
    clock.time = Date.UTC(2041, 0, 1);
    const { banners } = (await getRest(shop, '/cms/promotion-banners')).json<{ banners: PromotionBanner[] }>();
    // A missing date parses to NaN, which compares as false, so it is not counted.
    expect(banners.filter(({ displayTo = '' }) => Date.parse(displayTo) < clock.time)).toHaveLength(1);
    expect(banners.filter(({ displayFrom = '' }) => Date.parse(displayFrom) > clock.time)).toHaveLength(1);
  });
});
