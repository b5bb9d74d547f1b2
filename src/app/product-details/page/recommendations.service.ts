import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import type { ProductListResult } from '../product-details.model';

@Injectable({ providedIn: 'root' })
export class RecommendationsService {
  private readonly http = inject(HttpClient);

  getSuggestedProductsById(code: string) {
    return this.http.get<ProductListResult | null>(rest`/products/${code}/suggestions`);
  }
}
