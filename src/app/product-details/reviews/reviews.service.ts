/*
 * Builds the HTTP calls for reading, checking, creating and changing the reviews of a product. It
 * keeps no state and returns cold observables, so a request starts on subscription and is repeated
 * by each further one.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import { injectTellFailure } from '@app/shared/loading/tell-failure';
import type { ProductReview, ProductReviews, ReviewDraft } from './reviews.model';

@Injectable({ providedIn: 'root' })
export class ReviewsService {
  private readonly http = inject(HttpClient);
  private readonly tellFailure = injectTellFailure({ message: 'An unknown error has occurred by get reviews.' });

  /**
   * Page numbers start at 0, as ReviewPages asks for them. This is the one call piped through
   * tellFailure; with the others, handling a failure is left to the subscriber.
   */
  getProductReviews(code: string, currentPage: number, pageSize: number) {
    return this.http
      .get<ProductReviews | null>(rest`/products/${code}/reviews`, { params: { currentPage, pageSize } })
      .pipe(this.tellFailure);
  }

  getProductReviewsByRating(code: string, stars: number, currentPage: number, pageSize: number) {
    const params = { currentPage, pageSize };
    return this.http.get<ProductReviews | null>(rest`/products/${code}/reviews/${stars}`, { params });
  }

  /** The customer's own reviews of the product. */
  checkProductReview(code: string) {
    return this.http.get<{ reviews?: ProductReview[] } | null>(rest`/products/${code}/reviews/check`);
  }

  postProductReview(code: string, review: ReviewDraft) {
    return this.http.post<unknown>(rest`/products/${code}/reviews`, review);
  }

  /**
   * The id goes into the path, while the body carries the whole review.
   */
  updateProductReview(code: string, id: number, review: ProductReview) {
    return this.http.put<unknown>(rest`/products/${code}/reviews/update/${id}`, review);
  }
}
