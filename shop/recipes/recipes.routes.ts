import type { Recipe, RecipeTile } from '@app/product/recipe.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { requireArticle } from '../catalogue/catalogue';
import { productPage } from '../catalogue/listing';
import { translated } from '../catalogue/rows';
import { notFound } from '../core/errors';
import { languageOf, originOf } from '../core/request';
import { sendPicture } from '../pictures/art';
import { drawDish } from './recipe-picture';
import { RECIPES } from './recipes.data';
import type { Dish } from './recipes.model';

type OfRecipe = { Params: { id: string } };

const WIDTHS = { phone: 400, tablet: 1000 };
const NUTRIENTS = [
  { key: 'energy', unit: 'kcal' },
  { key: 'fat', unit: 'g' },
  { key: 'carbohydrates', unit: 'g' },
  { key: 'protein', unit: 'g' },
];

const pictureUrl = ({ id }: Dish, width: number) => `/img/recipes/${id}-${width}.svg`;
const productCodesOf = ({ steps }: Dish) => steps.flatMap(([, ingredients]) => ingredients.map(([, code]) => code));

export function recipeRoutes(rest: FastifyInstance): void {
  const articles = (codes: string[]) => codes.map((code) => requireArticle(rest.store, code));

  rest.get<{ Params: { code: string } }>('/recipes/product/:code', (request) => {
    const using = RECIPES.filter((dish) => productCodesOf(dish).includes(request.params.code));
    return { recipes: using.map((dish) => toTile(dish, request)) };
  });
  rest.get<OfRecipe>('/recipes/:id', (request) => toRecipe(requireDish(request), request));
  rest.get<OfRecipe>('/recipes/:id/products', (request) =>
    productPage(articles(productCodesOf(requireDish(request))), request),
  );
  rest.get<OfRecipe>('/recipes/:id/wines', (request) => productPage(articles(requireDish(request).wineCodes), request));
}

export function recipePictureRoutes(web: FastifyInstance): void {
  for (const dish of RECIPES) {
    for (const width of Object.values(WIDTHS)) {
      web.get(pictureUrl(dish, width), (_request, reply) => {
        const ingredients = productCodesOf(dish).map((code) => requireArticle(web.store, code).emoji);
        return sendPicture(reply, drawDish(dish, ingredients, width));
      });
    }
  }
}

function requireDish({ params }: FastifyRequest<OfRecipe>): Dish {
  const dish = RECIPES.find(({ id }) => id === params.id);
  if (!dish) throw notFound('There is no such recipe.');
  return dish;
}

function toTile(dish: Dish, request: FastifyRequest): RecipeTile {
  return {
    id: dish.id,
    title: translated(dish.title)[languageOf(request)],
    imageUrl: originOf(request) + pictureUrl(dish, WIDTHS.phone),
    preparationTime: dish.minutes[1],
  };
}

function toRecipe(dish: Dish, request: FastifyRequest): Recipe {
  const language = languageOf(request);
  const text = (inAllLanguages: string) => translated(inAllLanguages)[language];
  const productName = (code: string) => requireArticle(request.server.store, code).title[language];
  const { id, title, imageUrl } = toTile(dish, request);
  const { minutes, nutrition, tools } = dish;
  return {
    id,
    title,
    imageUrl,
    imageZoomUrl: originOf(request) + pictureUrl(dish, WIDTHS.tablet),
    activeTimeInMinutes: minutes[0],
    durationTotal: minutes[1],
    nutritional: nutrition && NUTRIENTS.map(({ key, unit }, index) => ({ key, value: `${nutrition[index]} ${unit}` })),
    servingAmount: 4,
    servingAmountType: text('Personen | personnes | persone | people'),
    cookBakeWare: tools && text(tools),
    preparationSteps: dish.steps.map(([stepTitle, ingredients, paragraph]) => ({
      stepTitle: text(stepTitle),
      ingredients: ingredients.map(([quantity, code, name]) => ({
        quantity: text(quantity),
        ingredient: name ? text(name) : productName(code),
      })),
      paragraphs: [text(paragraph)],
    })),
  };
}
