/*
 * Builds the full record of an article for its own page, in the language of the request. It starts
 * from the common product record and lays the facts over it, either those of a wine or the
 * general, food and eco ones, and finally the texts written for this one article.
 */
import type { Product } from '@app/product/product.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import type { FastifyRequest } from 'fastify';
import type { Article } from '../catalogue/catalogue.model';
import { toProduct } from '../catalogue/product-record';
import { translated } from '../catalogue/rows';
import { languageOf, originOf } from '../core/request';
import { foodFacts } from './food-facts';
import { ecoGradeOf, generalFacts } from './general-facts';
import { wineFacts } from './wine-facts';
import { WRITTEN } from './written.data';

/** The article with all that only its own page shows. */
export function toDetails(article: Article, request: FastifyRequest): Product {
  const { store } = request.server;
  const language = languageOf(request);
  const facts = article.wine
    ? wineFacts(store, article, article.wine, language)
    : { ...generalFacts(store, article, language), ...foodFacts(article, language), ...ecoFields(article, request) };
  // Later spreads win, so a written text replaces a derived one of the same name. An article
  // without an entry in WRITTEN adds nothing, as spreading undefined is harmless.
  return { ...toProduct(article, request), ...facts, ...inLanguage(WRITTEN[article.code], language) };
}

function ecoFields(article: Article, request: FastifyRequest): Partial<Product> {
  const grade = ecoGradeOf(request.server.store, article);
  if (!grade) return {};
  const ecoScorePdf = `${originOf(request)}/documents/eco-score/${languageOf(request)}/${article.code}.pdf`;
  return { ecoScore: grade.code, ecoScorePdf };
}

/** Picks the language in every text, however deep it lies. */
function inLanguage<Value>(value: Value, language: Language): Value {
  if (typeof value === 'string') return translated(value)[language] as Value;
  if (Array.isArray(value)) return value.map((entry: unknown) => inLanguage(entry, language)) as Value;
  // Numbers and booleans pass through as they are. Null needs its own test, because typeof calls
  // it an object and Object.entries would throw on it.
  if (typeof value !== 'object' || !value) return value;
  const fields = Object.entries(value).map(([name, field]: [string, unknown]) => [name, inLanguage(field, language)]);
  return Object.fromEntries(fields) as Value;
}
