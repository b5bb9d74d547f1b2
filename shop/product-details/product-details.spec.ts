/*
 * Checks the product data for gaps and contradictions, and the shop's answers on reviews and
 * barcodes. The first tests call foodFacts straight on the article tables, the later ones send
 * requests to a shop opened for that test alone. The review test depends on the order of its
 * steps, as each builds on what the one before has stored.
 */
import type { ProductReview, ProductReviews } from '@app/product-details/reviews/reviews.model';
import type { Product } from '@app/product/product.model';
import type { FastifyInstance } from 'fastify';
import { ARTICLES } from '../catalogue/articles.data';
import { articlesIn } from '../catalogue/catalogue';
import type { Article } from '../catalogue/catalogue.model';
import { CATEGORIES } from '../catalogue/categories.data';
import { REST_BASE } from '../core/rest';
import { headersOf, shopLogin } from '../forms/forms.testing';
import { getRest, openShop } from '../testing';
import { foodFacts } from './food-facts';
import { APPROVAL_TIME } from './reviews';

const read = async <T>(shop: FastifyInstance, path: string, headers = {}) =>
  (await getRest(shop, path, headers)).json<T>();

const codesOf = (articles: Article[]) => articles.map(({ code }) => code);

it('gives all food its nutrition', () => {
  const food = articlesIn({ articles: ARTICLES, categories: CATEGORIES }, 'supermarket');
  // Comparing lists of codes, not counts, makes a failure name the articles at fault.
  expect(codesOf(food.filter((article) => !foodFacts(article, 'en').nutritionInformation))).toEqual([]);
});

it.each([
  ['vegan', /\b(milk|butter<|cream|cheese|eggs|honey|meat|ham|chicken|fish)/],
  ['vegetarian', /\b(meat|ham|chicken|fish)\b/],
  ['glutenFree', /wheat|rye|spelt|barley|oats/],
] as const)('lists no ingredient that contradicts "%s"', (diet, forbidden) => {
  // An article without ingredients passes. The patterns must not get the g flag, because test
  // would then remember its position from one article to the next.
  const liars = ARTICLES.filter(
    (article) => article[diet] && forbidden.test(foodFacts(article, 'en').ingredients ?? ''),
  );
  expect(codesOf(liars)).toEqual([]);
});

it('has reviews that add up to the rating of every article', async () => {
  const { shop } = await openShop();
  for (const { code, rating: { average = 0, count = 0 } = {} } of ARTICLES) {
    const { reviewsByRating = [] } = await read<ProductReviews>(shop, `/products/${code}/reviews`);
    // Turns the counts back into single ratings: a key of 5 with a value of 2 becomes 5, 5.
    const ratings = reviewsByRating.flatMap(({ key, value }) => Array<number>(value).fill(key));
    expect(ratings, code).toHaveLength(count);
    // Without the 1, an article that has no ratings would divide 0 by 0, and NaN fails the
    // comparison below.
    const mean = ratings.reduce((sum, stars) => sum + stars, 0) / (count || 1);
    // Leaves room for an average rounded to one decimal, which can be off by 0.05, and for a
    // little floating-point error.
    expect(Math.abs(mean - average), code).toBeLessThan(0.051);
  }
});

it('publishes a review after its approval, counts it once, and lets only its author change it', async () => {
  const { shop, clock } = await openShop();
  const anna = headersOf(await shopLogin(shop, 'anna'));
  const reto = headersOf(await shopLogin(shop, 'reto'));
  const path = '/products/1006/reviews';
  const send = async (method: 'POST' | 'PUT', url: string, headers: Record<string, string>, rating: number) =>
    (await shop.inject({ method, url: REST_BASE + url, headers, body: { rating, alias: 'Anna', comment: 'Süss' } }))
      .statusCode;

  expect(await send('POST', path, {}, 5)).toBe(401);
  expect(await send('POST', path, anna, 6)).toBe(400);
  await send('POST', path, anna, 5);
  // The same review goes out twice on purpose; the count of 1 at the end shows that the second did
  // not add another.
  await send('POST', path, anna, 5);
  expect((await read<ProductReviews>(shop, path)).reviews).toEqual([]);

  // The public list is still empty, so the author's own check is where the id for the update comes
  // from.
  const [own] = (await read<{ reviews: ProductReview[] }>(shop, `${path}/check`, anna)).reviews;
  expect(await send('PUT', `${path}/update/${own?.id}`, reto, 1)).toBe(404);
  await send('PUT', `${path}/update/${own?.id}`, anna, 3);
  // Moving the shop's clock forward brings on the approval without any waiting.
  clock.time += APPROVAL_TIME;
  expect((await read<ProductReviews>(shop, path)).reviews).toMatchObject([{ alias: 'Anna', rating: 3 }]);
  expect(await read<Product>(shop, '/products/1006')).toMatchObject({ averageRating: 3, numberOfRatings: 1 });
});

it('answers a barcode with the whole record, in the language asked for', async () => {
  const { shop } = await openShop();
  const ean = ARTICLES.find(({ code }) => code === '2005')?.ean;
  const { ingredientOrigins } = await read<Product>(shop, `/products/product-by-barcode/${ean}?language=it`);
  expect(ingredientOrigins).toContainEqual({ key: 'Latte', value: 'Svizzera' });
});
