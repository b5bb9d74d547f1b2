import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  type OnDestroy,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { asSegment } from '@app/core/http/rest';
import { ProductCarouselComponent } from '@app/product-tiles/product-carousel/product-carousel.component';
import type { ProductCarouselType } from '@app/product/product-carousel/product-carousel.model';
import { ProductListContextType } from '@app/product/product-list-context.model';
import { injectProductPages } from '@app/product/product-pages';
import { leadsNowhere } from '@app/product/product-utils';
import type { Product } from '@app/product/product.model';
import { injectHandOver } from '@app/shared/hand-over';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LineWhenScrolledComponent } from '@app/shared/line-when-scrolled/line-when-scrolled.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { LoadMoreDirective } from '@app/shared/loading/loading.directives';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { TextReplacePipe } from '@app/shared/pipes/text-replace.pipe';
import { ScrollToTopComponent } from '@app/shared/scroll-to-top/scroll-to-top.component';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import {
  TrackProductSearchResultListClick,
  TrackProductSearchResultListView,
} from '@app/shell/analytics/analytics.actions';
import { OpenSearch, SetJumpBackPage } from '@app/shell/navigation/navigation.actions';
import { ignore } from '@common/utils/ignore';
import type { ViewDidEnter, ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { from } from 'rxjs';
import { FilterBarComponent } from '../widgets/filter-bar.component';
import { FilterType, hasNextPage } from '../filter/filter.model';
import { FilterSelectors } from '../filter/filter.selectors';
import { injectOpenFilters } from '../filter/open-filters';
import { ItemProductsAvailableComponent } from '../product-list/item-products-available.component';
import { ProductListSkeletonComponent } from '../product-list/product-list-skeleton.component';
import { ProductRowsComponent } from '../product-list/product-rows.component';
import { hitsFor, productsOf } from './result-list';
import { injectResultsTitle } from './results-title';
import { UpdateSearchTerms } from './search.actions';
import type { WantedResults } from './search.model';
import { SearchSelectors } from './search.selectors';

/** With fewer hits, recommendations follow the list. */
const ENOUGH_HITS = 6;

const recommendationsFor = (term: string): ProductCarouselType => ({
  id: 'rde_product_carousel',
  title: 'search.no.results.rdeRecommendations',
  url: `/products/search/nulltreffer/${asSegment(term)}`,
  cacheDuration: 1,
  minNumProducts: 1,
  rde: true,
});

@Component({
  selector: 'app-search-results',
  templateUrl: './search-results.page.html',
  styles: `
    .suggestion {
      margin: 0;
      padding: var(--vemo-space-1) var(--vemo-gutter) var(--vemo-space-3);
      overflow-wrap: anywhere;
    }

    app-product-carousel {
      margin-block: var(--vemo-space-4);
    }
  `,
  imports: [
    FilterBarComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    ItemProductsAvailableComponent,
    LineWhenScrolledComponent,
    LoadFailedComponent,
    LoadMoreDirective,
    NoContentPlaceholderComponent,
    ProductCarouselComponent,
    ProductListSkeletonComponent,
    ProductRowsComponent,
    ScrollToTopComponent,
    SitewideBannerComponent,
    TextReplacePipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchResultsPage implements ViewWillEnter, ViewDidEnter, ViewWillLeave, OnDestroy {
  private readonly store = inject(Store);
  private readonly productPages = injectProductPages();
  private readonly openFilters = injectOpenFilters();
  private readonly content = viewChild(IonContent);

  private readonly handOver = injectHandOver<{ ignoreTrackSearchEvent?: boolean }>();
  private readonly wanted: WantedResults = this.handOver.opening.state;
  private readonly linkedTerm = inject(ActivatedRoute).snapshot.paramMap.get('searchString');
  /** A page that is built anew on the way back is handed nothing, and takes the term of the search in progress. */
  private readonly keywordTerms =
    this.wanted.searchKeyword ?? this.linkedTerm ?? this.store.selectSnapshot(SearchSelectors.searchTerm);
  private readonly hasSubject = Boolean(this.keywordTerms || this.wanted.categoryId);

  protected readonly list = this.wanted.categoryId
    ? productsOf(this.store, this.wanted.categoryId)
    : hitsFor(this.store, this.keywordTerms);
  private readonly config = this.store.selectSignal(FilterSelectors.getFilterConfig(this.list.id));

  protected readonly FilterType = FilterType;
  protected readonly status = new LoadStatus();
  protected readonly analyticsContext = { type: ProductListContextType.ProductListSearchResult };
  protected readonly titleHeader = this.wanted.categoryName ?? injectResultsTitle()(this.keywordTerms);
  protected readonly selectedFiltersCount = this.store.selectSignal(FilterSelectors.selectedFilterCount(this.list.id));
  protected readonly hasNextPage = computed(() => hasNextPage(this.config()?.pagination));
  protected readonly rdeProductCarouselType = recommendationsFor(this.keywordTerms);
  protected readonly wantsRecommendations = computed(
    () => !!this.keywordTerms && (this.list.content()?.products.length ?? 0) < ENOUGH_HITS,
  );

  private readonly isInFront = signal(false);
  private hasEntered = false;

  constructor() {
    if (this.linkedTerm) {
      const { ignoreTrackSearchEvent } = this.handOver.data() ?? {};
      this.store.dispatch(new UpdateSearchTerms({ searchTerm: this.linkedTerm, ignoreTrackSearchEvent }));
    }
    this.loadData();
    // The search state holds one list, and a link can open a second results page above this one.
    effect(() => {
      if (this.isInFront() && this.list.isDisplaced()) untracked(() => this.loadData());
    });
  }

  ionViewWillEnter(): void {
    this.isInFront.set(true);
  }

  ionViewDidEnter(): void {
    if (!this.hasSubject) this.store.dispatch(new OpenSearch());
    else if (!this.hasEntered) this.store.dispatch(new SetJumpBackPage(this.titleHeader));
    else if (this.status.hasFailed()) this.loadData();
    else this.store.dispatch(new TrackProductSearchResultListView(this.analyticsListData()));
    this.hasEntered = true;
  }

  ionViewWillLeave(): void {
    this.isInFront.set(false);
  }

  ngOnDestroy(): void {
    if (!this.list.isDisplaced()) this.store.dispatch(this.list.reset());
  }

  protected loadData(): void {
    if (this.hasSubject) void this.status.follow(this.store.dispatch(this.list.load(0)));
  }

  protected readonly loadMoreProducts = () =>
    this.store.dispatch(this.list.load((this.config()?.pagination?.currentPage ?? 0) + 1));

  protected async openFiltersModal(): Promise<void> {
    const { id, type } = this.list;
    const applied = await this.openFilters({ id, type, screenId: '/products/search-results/filter' });
    if (!applied) return;
    this.content()?.scrollToTop().catch(ignore);
    this.follow(applied.reloaded);
  }

  protected follow(reloaded: Promise<boolean>): void {
    void this.status.follow(from(reloaded));
  }

  protected goToProductDetails(product: Product): void {
    if (product.weekPromotion || leadsNowhere(product)) return;
    this.store.dispatch(new TrackProductSearchResultListClick({ ...this.analyticsListData(), product }));
    this.productPages.openDetailsOrBundle(product, { isFromSearchLayout: true });
  }

  private analyticsListData() {
    return {
      context: this.analyticsContext,
      listItemCount: this.config()?.pagination?.totalResults ?? 0,
      searchTermEnteredByUser: this.keywordTerms,
      searchTermUsedForSearch: this.config()?.freeTextSearch ?? '',
    };
  }
}
