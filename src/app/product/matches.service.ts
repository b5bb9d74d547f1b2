import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import { type Observable, throwError } from 'rxjs';
import type { ProductsReply } from './product.model';

/** Other products that go with a product, or could stand in for it. */
@Injectable({ providedIn: 'root' })
export class MatchesService {
  private readonly http = inject(HttpClient);

  getSimilarProductsById(productId: string | null) {
    return this.fetch(productId, 'similar', 'product suggestions');
  }

  getMatchingProductsById(productId: string | null) {
    return this.fetch(productId, 'matching', 'products matching');
  }

  getWinesById(productId: string | null) {
    return this.fetch(productId, 'wines', 'wine suggestions');
  }

  private fetch(productId: string | null, relation: string, description: string): Observable<ProductsReply> {
    if (productId) return this.http.get<ProductsReply>(rest`/products/${productId}/${relation}`);
    const message = `Cannot get ${description} for the given "productId", because "productId" was empty or null.`;
    return throwError(() => ({ message }));
  }
}
