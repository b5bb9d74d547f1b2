import type { FastifyInstance } from 'fastify';
import { notFound } from '../core/errors';
import { pageOf } from '../core/paging';
import { languageOf } from '../core/request';
import { articlesIn, findArticle, findCategory, toProduct } from './catalogue';

export function catalogueRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get<{ Params: { id: string } }>('/products/category/:id', (request) => {
    const category = findCategory(store, request.params.id);
    if (!category) throw notFound('There is no such category.');
    const language = languageOf(request);
    const { items, pagination } = pageOf(articlesIn(store, category), request);
    return {
      categoryCode: category.id,
      categoryName: category.name[language],
      products: items.map((article) => toProduct(store, article, language)),
      pagination,
    };
  });

  rest.get<{ Params: { code: string } }>('/products/:code', (request) => {
    const article = findArticle(store, request.params.code);
    if (!article) throw notFound('There is no such product.');
    return toProduct(store, article, languageOf(request));
  });
}
