import { inject, Injectable } from '@angular/core';
import { SessionEnded } from '@app/auth/auth.actions';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import { ListLoads } from '@app/shared/loading/list-loads';
import { StateStorageBus } from '@common/storage/state-storage-bus';
import type { StorageHooks } from '@common/storage/storage.model';
import { Action, type NgxsOnInit, State, type StateContext, Store } from '@ngxs/store';
import { tap } from 'rxjs';
import { InvalidateCaches, LoadProducts, ProductCarouselStateDidPersist } from './product-carousel.actions';
import { PRODUCT_CAROUSEL, type ProductCarouselStateModel } from './product-carousel.selectors';
import { ProductCarouselService } from './product-carousel.service';

type Context = StateContext<ProductCarouselStateModel>;

@State({ name: PRODUCT_CAROUSEL, defaults: { data: {} } })
@Injectable()
export class ProductCarouselState implements NgxsOnInit, StorageHooks<ProductCarouselStateModel> {
  private readonly store = inject(Store);
  private readonly storage = inject(StateStorageBus);
  private readonly productCarouselService = inject(ProductCarouselService);
  private readonly dropAfterLogout = injectDropAfterLogout();
  private readonly loads = new ListLoads();

  ngxsOnInit(ctx: Context): void {
    this.storage.register(this, { key: PRODUCT_CAROUSEL.getName(), ctx, autoWriteOnStoreChanges: true });
  }

  vemoStorageOnStatePersisted(): void {
    this.store.dispatch(new ProductCarouselStateDidPersist());
  }

  @Action(LoadProducts)
  loadProducts(ctx: Context, { carousel }: LoadProducts) {
    if (carousel.loginRequired && !this.store.selectSnapshot(UserSelectors.isLoggedIn)) return undefined;
    return this.loads.replacing(this.productCarouselService.loadProducts(carousel), carousel.id).pipe(
      this.dropAfterLogout,
      tap(({ products }) => {
        if (!products) return;
        const entry = { lastModified: Date.now(), products, url: carousel.url };
        ctx.setState({ data: { ...ctx.getState().data, [carousel.id]: entry } });
      }),
    );
  }

  /** Some carousels are made for one customer, and prices and quantities in any of them can be that customer's. */
  @Action(SessionEnded)
  forgetCarousels(ctx: Context) {
    ctx.setState({ data: {} });
    void this.storage.write(PRODUCT_CAROUSEL.getName());
  }

  @Action(InvalidateCaches)
  invalidateCaches(ctx: Context) {
    const stale = Object.entries(ctx.getState().data).map(
      ([id, entry]) => [id, entry && { ...entry, lastModified: null }] as const,
    );
    ctx.setState({ data: Object.fromEntries(stale) });
  }
}
