import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import { RdeServiceType, type TopProductsReply } from './top-products.model';

@Injectable({ providedIn: 'root' })
export class TopProductsService {
  private readonly http = inject(HttpClient);

  /** Without a sort, what was bought most comes first. */
  getTopproductsFromApi(sort?: string, rdeService: RdeServiceType = RdeServiceType.MY_ACCOUNT) {
    const params = { ...(sort && { sort }), rdeService };
    return this.http.get<TopProductsReply | null>(rest`/products/listing/myproducts/`, { params });
  }
}
