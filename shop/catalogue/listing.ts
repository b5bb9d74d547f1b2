import type { FastifyRequest } from 'fastify';
import { filteredPage, sorted } from '../core/filtering';
import { pageOf } from '../core/paging';
import { field, languageOf } from '../core/request';
import { isOrderable } from './availability';
import type { Article } from './catalogue.model';
import { productFacets, productSorts } from './product-facets';
import { toProduct } from './product-record';

/** The page that the request asks for, with the facets and sorts for the filter. */
export function productList(articles: Article[], request: FastifyRequest) {
  const language = languageOf(request);
  const sorts = productSorts(request.server.store, language);
  const { items, ...applied } = filteredPage(articles, productFacets(language), sorts, request);
  return { products: items.map((article) => toProduct(article, request)), ...applied };
}

/** The page that the request asks for, of a list without a filter: a carousel's, a coupon's or a recipe's. */
export function productPage(articles: Article[], request: FastifyRequest, usualPageSize?: number) {
  const sorts = productSorts(request.server.store, languageOf(request));
  const { items: inOrder, sort } = sorted(articles, sorts, field(request.query, 'sort'));
  const { items, pagination } = pageOf(inOrder, request, usualPageSize);
  const forTheCart = inOrder
    .filter(isOrderable)
    .map(({ code, packSize = 1 }) => ({ productId: code, quantity: packSize }));
  return {
    products: items.map((article) => toProduct(article, request)),
    pagination: { ...pagination, sort },
    addListToCartPayload: { products: forTheCart },
  };
}
