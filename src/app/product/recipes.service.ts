import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import { type RestError, RestErrorType } from '@app/core/http/rest-error.model';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { Store } from '@ngxs/store';
import { catchError, map, type Observable, of } from 'rxjs';
import type { Product, ProductsReply } from './product.model';
import type { Recipe, RecipeTile } from './recipe.model';

/** No failure reaches the caller: each request has an empty result to fall back on. */
@Injectable({ providedIn: 'root' })
export class RecipesService {
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);

  getRecipiesByProductId(productId: string): Observable<{ recipes?: RecipeTile[] }> {
    return this.http
      .get<{ recipes?: RecipeTile[] }>(rest`/recipes/product/${productId}`)
      .pipe(catchError((failure: Partial<RestError>) => this.tell(failure, { recipes: [] })));
  }

  /** Null when there is no such recipe, undefined when it could not be fetched. */
  getRecipeById(recipeId: string): Observable<Recipe | null | undefined> {
    return this.http
      .get<Recipe>(rest`/recipes/${recipeId}`)
      .pipe(catchError(({ errorType }) => of(errorType === RestErrorType.UnknownIdentifier ? null : undefined)));
  }

  getProductsOfRecipe(recipeId: string) {
    return this.fetchProducts(rest`/recipes/${recipeId}/products`);
  }

  getRelatedWines(recipeId: string) {
    return this.fetchProducts(rest`/recipes/${recipeId}/wines`);
  }

  private fetchProducts(url: string): Observable<Product[]> {
    return this.http.get<ProductsReply>(url).pipe(
      map(({ products }) => products ?? []),
      catchError((failure: Partial<RestError>) => this.tell(failure, [])),
    );
  }

  private tell<T>(failure: Partial<RestError>, emptyResult: T): Observable<T> {
    const message = failure.message || 'app.general.errorOccured';
    this.store.dispatch(new DisplayToast({ message, type: UiHintCssClass.Error }));
    return of(emptyResult);
  }
}
