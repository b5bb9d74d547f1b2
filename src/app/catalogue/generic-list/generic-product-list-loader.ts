import { computed, signal } from '@angular/core';
import { ProductUtils } from '@app/product/product-utils';
import type { Product } from '@app/product/product.model';
import { ListLoads } from '@app/shared/loading/list-loads';
import { EMPTY, type Observable, tap } from 'rxjs';
import { hasNextPage, withNextPage } from '../filter/filter.model';
import type { GenericProductsReply } from './generic-product.service';

type PageRequest = (page: number) => Observable<GenericProductsReply>;

/** The pages of one generic list. What has been loaded stays until a new first page has really arrived. */
export class GenericProductListLoader {
  private readonly loads = new ListLoads();
  private readonly pages = signal<GenericProductsReply[]>([]);
  private readonly pagination = computed(() => this.pages().at(-1)?.pagination);
  private request?: PageRequest;

  readonly items = computed(() =>
    this.pages().reduce<Product[]>((held, { products }) => withNextPage(held, products), []),
  );
  readonly hasNextPage = computed(() => hasNextPage(this.pagination()));
  readonly totalItemCount = computed(() => this.pagination()?.totalResults ?? this.items().length);

  /** Each page may name the whole list or only its own products. */
  readonly addAllPayload = computed(() => {
    const named = this.pages().flatMap(({ addListToCartPayload }) => addListToCartPayload?.products ?? []);
    const distinct = new Map(named.map((item) => [item.productId, item]));
    return ProductUtils.TRANSFORM_CART_UPDATE_ITEMS([...distinct.values()], this.items());
  });

  /** Further pages are asked for in the same way, so they always belong to the first. */
  loadFirstPage(request: PageRequest) {
    return this.loads.replacing(request(0)).pipe(
      tap((reply) => {
        this.request = request;
        this.pages.set([reply]);
      }),
    );
  }

  loadNextPage() {
    const pagination = this.pagination();
    if (!this.request || !pagination || !this.hasNextPage()) return EMPTY;
    return this.loads
      .appending(this.request(pagination.currentPage + 1))
      .pipe(tap((reply) => this.pages.update((pages) => [...pages, reply])));
  }

  clear(): void {
    this.loads.cancel();
    this.pages.set([]);
  }
}
