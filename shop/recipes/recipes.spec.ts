/*
 * Holds the recipe data against a running shop. Each recipe is fetched over REST along with its
 * products and wines, and then the two picture addresses named in the reply are requested, so data
 * and routes have to agree.
 */
import type { ProductsReply } from '@app/product/product.model';
import type { Recipe } from '@app/product/recipe.model';
import { getRest, openShop } from '../testing';
import { RECIPES } from './recipes.data';

describe('recipes', () => {
  it('name only products, wines and pictures that exist', async () => {
    const { shop } = await openShop();
    for (const { id, wineCodes } of RECIPES) {
      const recipe = (await getRest(shop, `/recipes/${id}?language=fr`)).json<Required<Recipe>>();
      const products = (await getRest(shop, `/recipes/${id}/products`)).json<ProductsReply>().products;
      const wines = (await getRest(shop, `/recipes/${id}/wines`)).json<ProductsReply>().products;

      // A product used in two steps counts twice on both sides, since the route flattens the steps
      // without merging duplicates.
      expect(products, id).toHaveLength(recipe.preparationSteps.flatMap(({ ingredients }) => ingredients).length);
      expect(wines, id).toHaveLength(wineCodes.length);
      for (const url of [recipe.imageUrl, recipe.imageZoomUrl])
        expect((await shop.inject(url)).statusCode, url).toBe(200);
    }
  });

  it('refuses an unknown one', async () => {
    const { shop } = await openShop();
    expect((await getRest(shop, '/recipes/1')).statusCode).toBe(404);
  });
});
