import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { CartUpdateItem } from '@app/cart/cart.model';
import { rest } from '@app/core/http/rest';
import type { Product } from '@app/product/product.model';
import type { Pagination } from '../filter/filter.model';

export interface GenericProductsReply {
  products?: Product[];
  /** Without it there is no second page. */
  pagination?: Pagination;
  addListToCartPayload?: { products?: CartUpdateItem[] };
}

@Injectable({ providedIn: 'root' })
export class GenericProductService {
  private readonly http = inject(HttpClient);

  /** `path` keeps its own query. An empty sort code is sent too: it stands for the server's own order. */
  get(path: string, currentPage: number, sort?: string) {
    const params = { ...(sort !== undefined && { sort }), ...(currentPage > 0 && { currentPage }) };
    return this.http.get<GenericProductsReply>(rest`` + path, { params });
  }
}
