import { ChangeDetectionStrategy, Component, computed, inject, type OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { SessionEnded } from '@app/auth/auth.actions';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { AddAllToCartComponent } from '@app/cart/widgets/add-all-to-cart.component';
import { NewListButtonComponent } from '@app/lists/widgets/new-list-button.component';
import { injectOpenNewListPrompt } from '@app/lists/widgets/open-new-list-prompt';
import { ProductListContextType } from '@app/product/product-list-context.model';
import { injectProductPages } from '@app/product/product-pages';
import { leadsNowhere } from '@app/product/product-utils';
import type { Product } from '@app/product/product.model';
import { injectHandOver } from '@app/shared/hand-over';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LineWhenScrolledComponent } from '@app/shared/line-when-scrolled/line-when-scrolled.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { LoadMoreDirective, RefreshDirective } from '@app/shared/loading/loading.directives';
import { injectTellFailure } from '@app/shared/loading/tell-failure';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { injectOpenModal } from '@app/shared/open-modal';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import {
  SetScreen,
  TrackProductListClick,
  TrackProductListView,
  TrackRdeComponentView,
  TrackRdeProductClick,
} from '@app/shell/analytics/analytics.actions';
import type { LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { bookmarksOutline } from 'ionicons/icons';
import { EMPTY, filter, tap } from 'rxjs';
import { FilterBarComponent } from '../widgets/filter-bar.component';
import { ProductListSkeletonComponent } from '../product-list/product-list-skeleton.component';
import { ProductRowsComponent } from '../product-list/product-rows.component';
import { GenericProductListLoader } from './generic-product-list-loader';
import { GenericProductListSortModalComponent } from './generic-product-list-sort-modal.component';
import { SetGenericProductListConfig } from './generic-product-list.actions';
import type { GenericProductListSortConfig } from './generic-product-list.model';
import { GenericProductListSelectors } from './generic-product-list.selectors';
import { GenericProductService } from './generic-product.service';

/** Under these tabs every return to the list counts as a view of it. */
const TRACKED_AT_EVERY_VISIT = /^\/tabs\/(?:offers|more)\/generic_product_list\/([^/]*)$/;

/** Any paged list of products that needs no filter: of a carousel, a coupon, a stamp pass or a recipe. */
@Component({
  selector: 'app-generic-product-list',
  templateUrl: './generic-product-list.page.html',
  styles: `
    @use 'mixins' as *;

    h1 {
      @include heading(title);
      padding: var(--vemo-space-2) var(--vemo-gutter) 14px;
    }
  `,
  imports: [
    AddAllToCartComponent,
    FilterBarComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    IonRefresher,
    IonRefresherContent,
    LineWhenScrolledComponent,
    LoadFailedComponent,
    LoadMoreDirective,
    NewListButtonComponent,
    NoContentPlaceholderComponent,
    ProductListSkeletonComponent,
    ProductRowsComponent,
    RefreshDirective,
    SitewideBannerComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericProductListPage implements OnDestroy, LifecycleConsumer {
  private readonly store = inject(Store);
  private readonly productPages = injectProductPages();
  private readonly lifecycle = inject(LifecycleService);
  private readonly genericProductService = inject(GenericProductService);
  private readonly openModal = injectOpenModal();
  private readonly openNewListPrompt = injectOpenNewListPrompt();
  private readonly tellFailure = injectTellFailure({ onlyIf: () => this.loader.items().length > 0 });
  private readonly uuid = inject(ActivatedRoute).snapshot.paramMap.get('uuid') ?? '';
  private readonly isRecommendation = Boolean(injectHandOver<{ rde?: boolean }>().data()?.rde);
  private isViewTracked = false;

  /** Missing after a restart, which only the address survives. */
  protected readonly config = this.store.selectSignal(GenericProductListSelectors.config(this.uuid));
  protected readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  protected readonly listIcon = bookmarksOutline;
  protected readonly loader = new GenericProductListLoader();
  protected readonly status = new LoadStatus();
  protected readonly analyticsContext = computed(
    () => this.config()?.context ?? { type: ProductListContextType.ProductListGeneric, id: this.config()?.title },
  );

  constructor() {
    const actions$ = inject(Actions).pipe(takeUntilDestroyed());
    actions$.pipe(ofActionDispatched(SessionEnded)).subscribe(() => this.loader.clear());
    actions$
      .pipe(
        ofActionDispatched(SetScreen),
        filter(({ routeData }) => TRACKED_AT_EVERY_VISIT.exec(routeData.url)?.[1] === this.uuid),
        filter(() => this.loader.totalItemCount() > 0),
      )
      .subscribe(() => this.store.dispatch(new TrackProductListView(this.trackedList())));

    this.lifecycle.registerComponentConsumer(this);
    void this.loadData();
  }

  ngOnDestroy(): void {
    this.lifecycle.unregisterConsumer(this);
    this.loader.clear();
  }

  vemoLifecycleOnVisible(): void {
    if (this.status.hasFailed() && !this.loader.items().length) void this.loadData();
  }

  vemoLifecycleOnLoginCompleted(tokenRefresh: boolean): void {
    if (!tokenRefresh) void this.loadData();
  }

  protected readonly loadData = (sortOption = this.config()?.sortConfig?.selectedOption) => {
    const url = this.config()?.url;
    if (!url) return this.status.follow(EMPTY);
    const firstPage$ = this.loader.loadFirstPage((page) =>
      this.genericProductService.get(url, page, sortOption?.value),
    );
    return this.status.follow(
      firstPage$.pipe(
        tap(() => this.trackFirstView()),
        this.tellFailure,
      ),
    );
  };

  protected readonly loadNextPage = () => this.loader.loadNextPage();

  protected async openSortModal(sortConfig: GenericProductListSortConfig): Promise<void> {
    const inputs = { config: sortConfig, screenId: sortConfig.screenId };
    const selectedOption = await this.openModal(GenericProductListSortModalComponent, {
      label: 'app.general.sort',
      inputs,
    });
    if (!selectedOption || selectedOption.value === sortConfig.selectedOption?.value) return;

    const config = this.config();
    if (config && (await this.loadData(selectedOption))) {
      this.store.dispatch(
        new SetGenericProductListConfig({ ...config, sortConfig: { ...sortConfig, selectedOption } }),
      );
    }
  }

  protected createNewList(): void {
    const listName = this.config()?.listTitle;
    void this.openNewListPrompt({ listName, products: this.loader.items(), analyticsContext: this.analyticsContext() });
  }

  protected goToProductDetails(product: Product): void {
    if (product.weekPromotion || leadsNowhere(product)) return;
    const { context, listItemCount } = this.trackedList();
    this.store.dispatch(new TrackProductListClick({ context, listItemCount, product }));
    if (this.isRecommendation) this.store.dispatch(new TrackRdeProductClick({ context, product }));
    this.productPages.openDetailsOrBundle(product);
  }

  private trackFirstView(): void {
    if (this.isViewTracked) return;
    this.isViewTracked = true;
    this.store.dispatch(new TrackProductListView(this.trackedList()));
    if (!this.isRecommendation) return;
    this.store.dispatch(new TrackRdeComponentView({ context: this.analyticsContext(), products: this.loader.items() }));
  }

  private trackedList() {
    return { context: this.analyticsContext(), listItemCount: this.loader.totalItemCount() };
  }
}
