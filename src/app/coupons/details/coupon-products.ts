import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import { ProductListContextType } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { SetScreen, TrackProductListView } from '@app/shell/analytics/analytics.actions';
import { DeviceSelectors } from '@common/device/device.selectors';
import { ignore } from '@common/utils/ignore';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { filter, Subject, takeUntil } from 'rxjs';
import { DcService } from '../coupons.service';

/** A return to one of these screens counts as a new view of the list. */
const COUNTED_SCREENS = /^\/tabs\/(offers|more)\/digital-coupons\/details\/[^/]+$/;

/** The products of one details page, and the reports that their list was seen. */
@Injectable()
export class CouponProducts {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly dcService = inject(DcService);
  private readonly dropAfterLogout = injectDropAfterLogout();
  private readonly left = new Subject<void>();

  readonly products = signal<Product[]>([]);
  readonly allProductsCount = signal<number | undefined>(undefined);
  readonly shownCount = ENVIRONMENT.DC.MAX_PRODUCT_COUNT_ON_DETAIL_PAGE;
  readonly context = { type: ProductListContextType.DcDetailsProducts };
  readonly title = computed(() =>
    this.products().length > 1
      ? 'app.dc.details.page.panel.product.plural'
      : 'app.dc.details.page.panel.product.singular',
  );

  private isPanelOpen = false;
  private isViewDue = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.rest());
  }

  load(code: string): void {
    this.dcService
      .getProductsSpecificDc(code)
      .pipe(this.dropAfterLogout, takeUntil(this.left))
      .subscribe({
        next: ({ products = [], pagination }) => {
          this.products.set(products);
          this.allProductsCount.set(pagination?.totalResults);
          this.trackView();
        },
        // The page is whole without the panel.
        error: ignore,
      });
  }

  followScreens(): void {
    this.actions$
      .pipe(
        ofActionDispatched(SetScreen),
        filter(({ routeData }) => COUNTED_SCREENS.test(routeData.url)),
        takeUntil(this.left),
      )
      .subscribe(() => this.trackNewView());
  }

  /** While the page is covered. */
  rest(): void {
    this.left.next();
  }

  panelToggled(isOpen: boolean): void {
    this.isPanelOpen = isOpen;
    if (isOpen) this.trackNewView();
  }

  private trackNewView(): void {
    this.isViewDue = true;
    this.trackView();
  }

  private trackView(): void {
    const listItemCount = Math.min(this.products().length, this.shownCount);
    const isShown = this.isPanelOpen || this.store.selectSnapshot(DeviceSelectors.tabletMode);
    if (!this.isViewDue || !isShown || !listItemCount) return;
    this.isViewDue = false;
    this.store.dispatch(new TrackProductListView({ context: this.context, listItemCount }));
  }
}
