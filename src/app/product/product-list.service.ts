import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { deepLinkQuery, listQuery, UriParamEncoder } from '@app/catalogue/filter/facet-query.model';
import { type Facet, facetStatus } from '@app/catalogue/filter/facet.model';
import type { Pagination, ProductListResponse } from '@app/catalogue/filter/filter.model';
import { FilterSelectors } from '@app/catalogue/filter/filter.selectors';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { rest } from '@app/core/http/rest';
import { injectText } from '@common/i18n/text';
import { Store } from '@ngxs/store';
import { map, type Observable } from 'rxjs';

const { DEFAULT_PAGE_SIZE } = ENVIRONMENT.FILTERS;

/** Both are missing for the first load of a list. */
export interface ProductListRequest {
  pagination?: Partial<Pagination> | null;
  facets?: Facet[];
}

/** Pages of the product lists that can be filtered and sorted. */
@Injectable({ providedIn: 'root' })
export class ProductListService {
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);
  private readonly text = injectText();

  getProductsCategory(request: ProductListRequest, categoryCode: string, onlineOnly: boolean) {
    return this.fetch(rest`/products/category/${categoryCode}`, listParameters(request, onlineOnly));
  }

  getProductsSearch(request: ProductListRequest, term: string, onlineOnly: boolean) {
    return this.fetch(rest`/products/search/${term}`, listParameters(request, onlineOnly));
  }

  /** `query`, `sort` and `page` are those of the link, and may be empty. */
  getProductsCategoryDeepLink(categoryCode: string, query = '', sort = '', page = '', onlineOnly = false) {
    return this.fetch(rest`/products/category/${categoryCode}`, {
      currentPage: Number(page) || 0,
      sort,
      query: deepLinkQuery(query, onlineOnly),
      pageSize: DEFAULT_PAGE_SIZE,
    });
  }

  private fetch(url: string, parameters: Record<string, string | number>): Observable<ProductListResponse> {
    const params = new HttpParams({ fromObject: parameters, encoder: new UriParamEncoder() });
    return this.http
      .get<ProductListResponse>(url, { params })
      .pipe(map((reply) => ({ ...reply, facets: this.withStatus(reply.facets ?? []) })));
  }

  private withStatus(facets: Facet[]): Facet[] {
    const all = this.text('app.product.filter.label.all');
    const storeName = this.store.selectSnapshot(FilterSelectors.vst)?.name;
    return facets.map((facet) => ({ ...facet, ...facetStatus(facet, { all, storeName }) }));
  }
}

const listParameters = ({ pagination, facets }: ProductListRequest, onlineOnly: boolean) => ({
  currentPage: pagination?.currentPage || 0,
  pageSize: pagination?.pageSize || DEFAULT_PAGE_SIZE,
  ...(pagination?.sort && { sort: pagination.sort }),
  query: listQuery(facets, onlineOnly),
});
