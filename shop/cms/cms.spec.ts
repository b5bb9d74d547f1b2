import type { PromotionBanner } from '@app/shell/cms/cms.model';
import { LANGUAGE_CODES } from '@app/shell/i18n/i18n.model';
import { getRest, openShop } from '../testing';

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
    const addresses: string[] = [];
    for (const [path, field] of Object.entries(FIELDS)) {
      const reply = await getRest(shop, `/cms/${path}?language=${language}`);
      expect(Object.keys(reply.json())).toEqual([field]);
      addresses.push(...(reply.body.match(/(?<="url":")[^"]+/g) ?? []));
    }
    const targets = addresses
      .map((address) => address.replace(/^\/tabs\/\w+\/category/, '/de/c').replace('/product/details', '/de/p'))
      .filter((address) => !address.startsWith('/tabs/'));
    expect(targets.length).toBeGreaterThan(30);
    for (const url of targets) expect((await shop.inject(url)).statusCode, url).toBe(200);
  });

  it('has one banner that is over and one that is not yet due, whenever it is asked', async () => {
    const { shop, clock } = await openShop();
    clock.time = Date.UTC(2041, 0, 1);
    const { banners } = (await getRest(shop, '/cms/promotion-banners')).json<{ banners: PromotionBanner[] }>();
    expect(banners.filter(({ displayTo = '' }) => Date.parse(displayTo) < clock.time)).toHaveLength(1);
    expect(banners.filter(({ displayFrom = '' }) => Date.parse(displayFrom) > clock.time)).toHaveLength(1);
  });
});
