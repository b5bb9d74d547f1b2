import type { Product } from '@app/product/product.model';
import { emojiUrl } from '../pictures/art';
import { getRest, openShop } from '../testing';
import { findCategory } from './catalogue';

describe('the catalogue', () => {
  it.each([
    ['m_2508', ['2012', '2013', '2014', '2015', '2016']],
    ['m_2508?pageSize=2&currentPage=1', ['2014', '2015']],
    ['m_1011?pageSize=2', ['123', '1007']],
    ['m_1061?pageSize=2', ['1006', '1016']],
    ['m_0999', []],
  ])('lists %s', async (path, codes) => {
    const reply = await getRest((await openShop()).shop, `/products/category/${path}`);
    expect(reply.json<{ products: Product[] }>().products.map(({ code }) => code)).toEqual(codes);
  });

  it("shows a product in the reader's language and tracks it in German", async () => {
    const { shop } = await openShop();
    expect((await getRest(shop, '/products/123?language=it')).json()).toMatchObject({
      title: 'Fragole',
      titleForTracking: 'Erdbeeren',
      categoryPathForTracking: 'Supermarkt/Früchte & Gemüse/Früchte',
      primaryCategory: { id: 'm_0101' },
    });
    expect((await getRest(shop, '/products/2020')).json()).not.toHaveProperty('primaryCategory');
  });

  it('has no sample article with a used code, an unknown category or a missing picture', async () => {
    const { shop } = await openShop();
    const { articles } = shop.store;
    expect(new Set(articles.map(({ code }) => code)).size).toBe(articles.length);
    for (const { code, categoryId, emoji } of articles) {
      expect(findCategory(shop.store, categoryId)?.id, code).toBe(categoryId);
      expect((await shop.inject(emojiUrl(emoji))).headers['content-type'], code).toBe('image/webp');
    }
  });
});
