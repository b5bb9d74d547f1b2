import type { TestRequest } from '@angular/common/http/testing';
import { startApp } from '@testing/app';
import { maybeRefused } from '@testing/refusals';
import { type Facet, FacetType } from './filter/facet.model';
import type { ProductListResponse } from './filter/filter.model';

/** A facet whose values are named by words; a star marks those that are selected: facet('brand', type, 'b1* b2'). */
export function facet(code: string, facetTypeValue: FacetType, words = '', fields: Partial<Facet> = {}): Facet {
  const values = words
    .split(' ')
    .filter(Boolean)
    .map((word) => ({
      code: word.replace('*', ''),
      name: word.replace('*', ''),
      count: 1,
      selected: word.endsWith('*'),
    }));
  return { code, name: code, facetTypeValue, values, selected: words.includes('*'), ...fields };
}

export const brands = (words: string) => facet('brand', FacetType.MULTISELECTOR, words);

/** One of three pages, with a product for each letter of `codes`. */
export function page(codes: string, currentPage = 0, fields: ProductListResponse = {}): ProductListResponse {
  const products = [...codes].map((code) => ({ code, title: code }));
  return { products, pagination: { currentPage, pageSize: 20, totalPages: 3, totalResults: 45 }, ...fields };
}

export const queryOf = ({ request }: TestRequest) => request.params.delete('language').toString();

export const breakDown = (request: TestRequest) => request.flush({}, { status: 500, statusText: 'Server Error' });

export async function startCatalogue() {
  const app = await startApp();
  app.finishColdStart();
  /** Dispatches as a page does, which deals with a failure itself. */
  const send = (action: object) => void app.store.dispatch(action).subscribe(maybeRefused);
  return { ...app, send };
}

export type CatalogueApp = Awaited<ReturnType<typeof startCatalogue>>;
