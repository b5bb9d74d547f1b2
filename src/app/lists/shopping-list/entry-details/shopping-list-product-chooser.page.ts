import { ChangeDetectionStrategy, Component, computed, inject, type OnDestroy } from '@angular/core';
import { FilterBarComponent } from '@app/catalogue/widgets/filter-bar.component';
import { FilterType, hasNextPage } from '@app/catalogue/filter/filter.model';
import { FilterSelectors } from '@app/catalogue/filter/filter.selectors';
import { injectOpenFilters } from '@app/catalogue/filter/open-filters';
import { ProductListSkeletonComponent } from '@app/catalogue/product-list/product-list-skeleton.component';
import {
  CancelSearchWithoutNav,
  LoadSearchProducts,
  ResetSearchProducts,
  UpdateSearchTerms,
} from '@app/catalogue/search/search.actions';
import { SearchSelectors } from '@app/catalogue/search/search.selectors';
import { ProductTileComponent } from '@app/product-tiles/product-tile/product-tile.component';
import { type ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { LoadMoreDirective } from '@app/shared/loading/loading.directives';
import { LongListDirective, LongListRowDirective } from '@app/shared/long-list/long-list.directives';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { TextReplacePipe } from '@app/shared/pipes/text-replace.pipe';
import { TrackProductSearchResultListClick } from '@app/shell/analytics/analytics.actions';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { mergeMap, Subject, takeUntil } from 'rxjs';
import { UpdateEntries } from '../shopping-list.actions';
import { injectEntryOfRoute } from './entry-of-route';
import { MissingEntryComponent } from './missing-entry.component';

/** Searches the catalogue for an entry's text, and lets a product take its place. It borrows the app's search state. */
@Component({
  selector: 'app-shopping-list-product-chooser',
  templateUrl: './shopping-list-product-chooser.page.html',
  imports: [
    FilterBarComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    LoadFailedComponent,
    LoadMoreDirective,
    LongListDirective,
    LongListRowDirective,
    MissingEntryComponent,
    NoContentPlaceholderComponent,
    ProductListSkeletonComponent,
    ProductTileComponent,
    TextReplacePipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShoppingListProductChooserPage implements OnDestroy {
  private readonly store = inject(Store);
  private readonly openFilters = injectOpenFilters();
  private readonly left$ = new Subject<void>();

  protected readonly entry = injectEntryOfRoute();
  /** The text as it was when the page opened; a pick changes the entry's name. */
  protected readonly term = this.entry()?.name.trim() ?? '';
  protected readonly analyticsContext: ProductListContext = {
    type: ProductListContextType.ProductListUserShoppingListProductChoice,
  };

  protected readonly load = new LoadStatus();
  protected readonly products = this.store.selectSignal(SearchSelectors.products);
  protected readonly selectedFilterCount = this.store.selectSignal(
    FilterSelectors.selectedFilterCount(FilterType.SEARCH),
  );
  private readonly pagination = this.store.selectSignal(FilterSelectors.paginationById(FilterType.SEARCH));
  protected readonly isComplete = computed(() => !hasNextPage(this.pagination()));
  private hasPicked = false;

  protected readonly loadMoreProducts = () =>
    this.store.dispatch(new LoadSearchProducts(this.term, (this.pagination()?.currentPage ?? 0) + 1));

  /** Also at a return from another tab, where the app's own search may have taken the state over. */
  ionViewWillEnter(): void {
    const holdsOurs = this.store.selectSnapshot(SearchSelectors.resultsTerm) === this.term;
    if (this.term && (!holdsOurs || this.load.isLoading() || this.load.hasFailed())) this.search();
  }

  /** Another tab's header would offer the entry's text as if someone had searched for it. The results may stay. */
  ionViewDidLeave(): void {
    const isOffered = this.term && this.store.selectSnapshot(SearchSelectors.searchTerm) === this.term;
    if (isOffered) this.store.dispatch(new UpdateSearchTerms({ searchTerm: '', ignoreTrackSearchEvent: true }));
  }

  ngOnDestroy(): void {
    this.left$.next();
    // The term goes too, or the header's search field would offer the entry's text.
    this.store.dispatch([new ResetSearchProducts(), new CancelSearchWithoutNav()]);
  }

  protected search(): void {
    const results$ = this.store.dispatch(new UpdateSearchTerms({ searchTerm: this.term })).pipe(
      takeUntil(this.left$),
      mergeMap(() => this.store.dispatch(new LoadSearchProducts(this.term, 0))),
    );
    void this.load.follow(results$);
  }

  protected selectProduct(product: Product): void {
    const entry = this.entry();
    if (!entry || this.hasPicked) return;
    this.hasPicked = true;
    const click = new TrackProductSearchResultListClick({
      context: this.analyticsContext,
      listItemCount: this.pagination()?.totalResults ?? 0,
      searchTermEnteredByUser: this.term,
      searchTermUsedForSearch: this.store.selectSnapshot(FilterSelectors.freeTextSearchById(FilterType.SEARCH)) ?? '',
      product,
    });
    this.store.dispatch([new UpdateEntries([{ ...entry, product }], this.analyticsContext), new NavigateBack(), click]);
  }

  protected openFiltersModal(): void {
    const { SEARCH } = FilterType;
    void this.openFilters({ id: SEARCH, type: SEARCH, screenId: '/shoppinglist-productchoice/filter' });
  }
}
