import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import { injectText } from '@common/i18n/text';
import { Store } from '@ngxs/store';
import { map } from 'rxjs';
import { SearchSelectors } from '../search/search.selectors';
import { countQuery, UriParamEncoder } from './facet-query.model';
import { type Facet, facetStatus } from './facet.model';
import type { FilterConfig, ProductListResponse } from './filter.model';
import { FilterSelectors } from './filter.selectors';

/** Asks what an edited filter would give. The pages hold one product: only their facets and totals are of interest. */
@Injectable({ providedIn: 'root' })
export class FilterService {
  private readonly store = inject(Store);
  private readonly http = inject(HttpClient);
  private readonly text = injectText();

  fetchCurrentFilterSearch(filter: FilterConfig, availableOnline: boolean) {
    const term = filter.freeTextSearch || this.store.selectSnapshot(SearchSelectors.searchTerm);
    return this.fetchCounts(rest`/products/search/${term}`, filter, availableOnline);
  }

  fetchCurrentFilterCategory(categoryId: string, filter: FilterConfig, availableOnline: boolean) {
    return this.fetchCounts(rest`/products/category/${categoryId}`, filter, availableOnline);
  }

  fetchCurrentFilterOrders(filter: FilterConfig, availableOnline: boolean) {
    return this.fetchCounts(rest`/orders`, filter, availableOnline, { includeOffline: true });
  }

  setFacetStatusString(facet: Facet): Facet {
    const storeName = this.store.selectSnapshot(FilterSelectors.vst)?.name;
    return { ...facet, ...facetStatus(facet, { all: this.text('app.product.filter.label.all'), storeName }) };
  }

  private fetchCounts(url: string, { facets, pagination }: FilterConfig, availableOnline: boolean, further = {}) {
    const sort = pagination?.sort ? { sort: pagination.sort } : undefined;
    const query = countQuery(facets, '', availableOnline);
    const fromObject = { currentPage: 0, pageSize: 1, ...sort, query, ...further };
    return this.http
      .get<ProductListResponse>(url, { params: new HttpParams({ fromObject, encoder: new UriParamEncoder() }) })
      .pipe(map((reply) => ({ ...reply, facets: reply.facets?.map((facet) => this.setFacetStatusString(facet)) })));
  }
}
