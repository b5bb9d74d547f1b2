import { ROOT_CATEGORY } from '@app/catalogue/categories/categories.model';
import type { ProductListResponse } from '@app/catalogue/filter/filter.model';
import type { TypeAheadResult } from '@app/catalogue/search/search.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { notFound } from '../core/errors';
import { storeIdIn } from '../core/facets';
import { conditionsIn } from '../core/filtering';
import { field, languageOf, originOf, wholeNumber } from '../core/request';
import { toDetails } from '../product-details/details-record';
import { magazineUrl } from '../stores/magazine-address';
import { isAvailable } from './availability';
import { carouselRoutes } from './carousels.routes';
import {
  articlesIn,
  childrenOf,
  findArticleByBarcode,
  OFFERS,
  pathTo,
  requireArticle,
  requireCategory,
} from './catalogue';
import { CATEGORY_NOTES } from './category-notes.data';
import { rootNode, toNode } from './category-tree';
import { productList } from './listing';
import { STORE_FACET } from './product-facets';
import { toProduct } from './product-record';
import { companionsOf, similarTo, suggestionsFor, winesFor } from './recommendations';
import { categoriesFor, search } from './search';
import { slugOf } from './words';

const MOST_SUGGESTIONS = 10;
const RELATIVES = { similar: similarTo, matching: companionsOf, suggestions: suggestionsFor, wines: winesFor };

export function catalogueRoutes(rest: FastifyInstance): void {
  productRoutes(rest);
  categoryRoutes(rest);
  searchRoutes(rest);
  carouselRoutes(rest);
}

function productRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get<{ Params: { code: string } }>('/products/:code', (request) =>
    toDetails(requireArticle(store, request.params.code), request),
  );

  rest.get<{ Params: { barcode: string } }>('/products/product-by-barcode/:barcode', (request) => {
    const article = findArticleByBarcode(store, request.params.barcode);
    if (!article) throw notFound('No product has this barcode.');
    return toDetails(article, request);
  });

  for (const [relation, relativesOf] of Object.entries(RELATIVES)) {
    rest.get<{ Params: { code: string } }>(`/products/:code/${relation}`, (request) => {
      const relatives = relativesOf(store, requireArticle(store, request.params.code));
      return { products: relatives.map((article) => toProduct(article, request)) };
    });
  }
}

function categoryRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get<{ Params: { id: string; depth: string } }>('/categories/:id/:depth', (request) => {
    const { id } = request.params;
    const depth = wholeNumber(request.params.depth, 'depth');
    const language = languageOf(request);
    const isOnlineOnly = field(request.query, 'availableOnline') === 'true';
    const counted = isOnlineOnly ? { ...store, articles: store.articles.filter(isAvailable) } : store;
    if (id === ROOT_CATEGORY) return rootNode(counted, depth, language);
    return toNode(counted, requireCategory(store, id), depth, language);
  });

  rest.get<{ Params: { id: string } }>('/products/category/:id', (request): ProductListResponse => {
    const { id, name } = requireCategory(store, request.params.id);
    const language = languageOf(request);
    const note = CATEGORY_NOTES.get(id);
    return {
      ...productList(articlesIn(store, id), request),
      listType: 'category',
      categoryCode: id,
      categoryName: name[language],
      categoryNote: note && [{ value: note[language] }],
      categoryUrlPathForTracking: pathTo(store, id)
        .map((step) => slugOf(step.name.de))
        .join('/'),
      categories: childrenOf(store, id).map((child) => ({ id: child.id, name: child.name[language] })),
      cmsDownload: id === OFFERS ? magazineFor(request) : undefined,
    };
  });
}

/** Each store has its own, so there is none until the query names a store. */
function magazineFor(request: FastifyRequest): string | undefined {
  const chosen = conditionsIn(field(request.query, 'query')).get(STORE_FACET)?.[0];
  return chosen && magazineUrl(originOf(request), storeIdIn(chosen), languageOf(request));
}

function searchRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get<{ Params: { term: string } }>('/products/search/:term', async (request): Promise<ProductListResponse> => {
    const { term } = request.params;
    const { articles, suggestion } = await search(store, term, languageOf(request));
    return { ...productList(articles, request), listType: 'search', freeTextSearch: term, suggestion };
  });

  rest.get<{ Params: { term: string } }>(
    '/products/search/type-ahead/:term',
    async (request): Promise<TypeAheadResult> => {
      const { term } = request.params;
      const language = languageOf(request);
      const { articles, suggestion } = await search(store, term, language);
      const showsUnavailable = field(request.query, 'showUnavailableProducts') === 'true';
      const hits = showsUnavailable ? articles : articles.filter(isAvailable);
      const categories = categoriesFor(store, suggestion ?? term, hits, language)
        .map(({ id, name }) => ({ id, name: name[language], productCount: articlesIn(store, id).length }))
        .filter(({ productCount }) => productCount > 0);
      return {
        products: hits.slice(0, MOST_SUGGESTIONS).map((article) => toProduct(article, request)),
        categories: categories.slice(0, MOST_SUGGESTIONS),
      };
    },
  );
}
