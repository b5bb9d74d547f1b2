import type { CategoryNode } from '@app/catalogue/categories/categories.model';
import type { Product } from '@app/product/product.model';
import type { FastifyInstance } from 'fastify';
import { emojiUrl } from '../pictures/art';
import { getRest, openShop } from '../testing';
import { ARTICLES } from './articles.data';
import { articlesIn, findCategory, requireArticle } from './catalogue';
import { CATEGORIES } from './categories.data';
import { eanOf } from './ean';
import { priceLine } from './pricing';

const catalogue = { articles: ARTICLES, categories: CATEGORIES };

const productsAt = async (shop: FastifyInstance, path: string) =>
  (await getRest(shop, path)).json<{ products: Product[] }>().products;

describe('the sample data', () => {
  it('uses no code twice', () => {
    expect(new Set(ARTICLES.map(({ code }) => code)).size).toBe(ARTICLES.length);
    expect(new Set(CATEGORIES.map(({ id }) => id)).size).toBe(CATEGORIES.length);
  });

  it('has no article with an unknown category, a broken price or a title that was split wrongly', () => {
    for (const { code, categoryId, price, originalPrice = Infinity, title } of ARTICLES) {
      expect(findCategory(catalogue, categoryId)?.id, code).toBe(categoryId);
      expect(price % 5, code).toBe(0);
      expect(price, code).toBeLessThan(originalPrice);
      expect(Object.values(title).join(), code).not.toContain('|');
    }
  });

  it('marks nothing that can be ordered as dead to a tap in the results of a search', () => {
    const marked = ARTICLES.filter(({ campaign }) => campaign === 'week');
    expect(marked.map(({ unavailable }) => unavailable)).toEqual(['storesOnly']);
  });

  it('has a picture for every article and category', async () => {
    const { shop } = await openShop();
    const further = ARTICLES.flatMap(({ moreEmojis = [], wine }) => [...moreEmojis, wine?.expert?.emoji ?? []].flat());
    for (const emoji of new Set([...[...ARTICLES, ...CATEGORIES].map((shown) => shown.emoji), ...further])) {
      expect((await shop.inject(emojiUrl(emoji))).headers['content-type'], emoji).toBe('image/webp');
    }
  });

  it('leaves only the seasonal market empty', () => {
    expect(CATEGORIES.filter(({ id }) => !articlesIn(catalogue, id).length).map(({ id }) => id)).toEqual(['m_0999']);
  });
});

describe('a product', () => {
  it("is shown in the reader's language and tracked in German", async () => {
    const { shop } = await openShop();
    expect((await getRest(shop, '/products/123?language=it')).json()).toMatchObject({
      title: 'Fragole',
      titleForTracking: 'Erdbeeren',
      categoryPathForTracking: 'Supermarkt/Früchte & Gemüse/Früchte/Beeren & Trauben',
      primaryCategory: { id: 'm_0104' },
    });
    expect((await getRest(shop, '/products/2020')).json()).not.toHaveProperty('primaryCategory');
  });

  it.each([
    ['123', { listPromotions: ['33% Rabatt'], weekendPromotion: true, basePrice: { formattedValue: '0.79' } }],
    ['1120', { basePrice: { formattedValue: '0.18' }, baseCapacity: 100, basePriceUnit: 'g' }],
    ['1101', { available: false, reasonNotAvailable: 'OUT_OF_STOCK', hasSimilarProducts: true }],
    ['1102', { available: true, maxQuantity: 3 }],
    ['2301', { amountToAdd: 6, gradualPromotion: ['10% ab 12 Stück', '20% ab 24 Stück', '30% ab 36 Stück'] }],
    ['9001', { productType: 'DUMMYPRODUCT', admBundle: true, admBundleCategoryCode: 'm_0142' }],
  ])('%s has what its row implies', async (code, fields) => {
    expect((await getRest((await openShop()).shop, `/products/${code}`)).json()).toMatchObject(fields);
  });

  it('is found by its barcode, even when no list holds it', async () => {
    const { shop } = await openShop();
    const scan = (barcode: string) => getRest(shop, `/products/product-by-barcode/${barcode}?barcodeType=EAN13`);
    expect(eanOf('5901')).toBe('2900000059016');
    expect((await scan('2900000059016')).json()).toMatchObject({ code: '5901', productType: 'PIM' });
    expect((await scan('2900000059017')).statusCode).toBe(404);
    expect(await productsAt(shop, '/products/search/kioskbrezel')).toEqual([]);
  });

  it('has only similar products that can be ordered', async () => {
    const similar = await productsAt((await openShop()).shop, '/products/1003/similar');
    expect(similar.map(({ code }) => code)).toEqual(['1108', '1106', '1109', '1107']);
  });

  it.each([
    ['/product-images/4041/4041_360_01.jpg', 200],
    ['/product-images/4041/4041_360_24.jpg', 200],
    ['/product-images/4041/4041_360_25.jpg', 404],
    ['/product-images/123/123_360_01.jpg', 404],
    ['/videos/kettle', 200],
    ['/img/energy/G.svg', 200],
  ])('has %s answered with %i', async (path, status) => {
    expect((await (await openShop()).shop.inject(path)).statusCode).toBe(status);
  });
});

it.each([
  ['123', 2, { total: 790, regular: 1190 }],
  ['2101', 1, { total: 250, reached: undefined, missed: { from: 2 } }],
  ['2101', 3, { total: 600, regular: 750, missed: undefined }],
  ['2301', 18, { total: 1535, reached: { from: 12 }, missed: { from: 24 } }],
  ['1504', 2, { extraPoints: 200 }],
  ['1222', 1, { extraPoints: 32 }],
])('prices article %s times %i', (code, quantity, line) => {
  expect(priceLine(requireArticle(catalogue, code), quantity)).toMatchObject(line);
});

it('fills the category tree as deep as it is asked for', async () => {
  const { shop } = await openShop();
  const nodeAt = async (path: string) => (await getRest(shop, `/categories/${path}`)).json<CategoryNode>();
  const tops = (await nodeAt('M_ROOT/2?language=fr')).subcategories ?? [];
  expect(tops).toHaveLength(8);
  expect(tops[0]?.id).toBe('m_9769');
  expect(tops.flatMap(({ subcategories = [] }) => subcategories)).toHaveLength(54);
  const produce = { id: 'm_0100', name: 'Fruits et légumes', hasSubcategories: true, subcategories: [] };
  expect(tops[1]?.subcategories?.[0]).toMatchObject(produce);
  expect((await nodeAt('m_0100/2')).subcategories?.[0]?.subcategories).toHaveLength(5);
  expect((await nodeAt('m_0103/0?availableOnline=false')).productCount).toBe(6);
  expect((await nodeAt('m_0103/0?availableOnline=true')).productCount).toBe(5);
});

describe('the carousels', () => {
  it.each([
    '/listing/weekly-offers',
    '/listing/adm-bundle',
    '/category/m_1062',
    '/category/m_1061?sort=novelty&query=dummyProduct:false',
    '/search/nulltreffer/a%2Fb%3Fc',
  ])('have enough products at %s', async (path) => {
    expect((await productsAt((await openShop()).shop, `/products${path}`)).length).toBeGreaterThanOrEqual(3);
  });

  it('recommend offers to customers only', async () => {
    expect((await getRest((await openShop()).shop, '/products/listing/specialoffers')).statusCode).toBe(401);
  });

  it('fill every slider, and give each a cache of its own', async () => {
    const { shop } = await openShop();
    const ids = [];
    for (const place of ['mein-vemo', 'wochenaktionen']) {
      const reply = await getRest(shop, `/cms/product-sliders/${place}`);
      for (const slider of reply.json<{ sliders: Record<string, string | undefined>[] }>().sliders) {
        const { param, categoryCode, quantity = '20', order = '', filter = '' } = slider;
        const query = `param=${param}&quantity=${quantity}&sort=${order}&filter=${filter}`;
        const { length } = await productsAt(shop, `/products/products-by-aem-param?${query}`);
        expect(length, query).toBeGreaterThanOrEqual(3);
        expect(length, query).toBeLessThanOrEqual(Number(quantity));
        ids.push(categoryCode ?? param);
      }
    }
    expect(new Set(ids).size).toBe(ids.length);
  });
});
