import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { ProductContentComponent } from '@app/product/content/product-content.component';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import { ProductListContextType } from '@app/product/product-list-context.model';
import { injectProductPages } from '@app/product/product-pages';
import { bundleCategoryOf } from '@app/product/product-utils';
import type { Product } from '@app/product/product.model';
import { HeaderComponent } from '@app/shared/header/header.component';
import { SearchBarSignal } from '@app/shared/header/search-bar.model';
import { HighlightSearchPipe } from '@app/shared/pipes/highlight-search.pipe';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import {
  TrackProductSearchResultListClick,
  TrackProductSearchResultListView,
} from '@app/shell/analytics/analytics.actions';
import { NavigateToPage, SetJumpBackPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { Keyboard } from '@capacitor/keyboard';
import { DeviceSelectors } from '@common/device/device.selectors';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { ignore } from '@common/utils/ignore';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { chevronForward } from 'ionicons/icons';
import { CountPipe } from '../count.pipe';
import { injectResultsTitle } from './results-title';
import { CancelSearch, UpdateSearchTerms } from './search.actions';
import type { CategorySuggestion, WantedResults } from './search.model';
import { SearchSelectors } from './search.selectors';

const SHOWN_CATEGORIES = 3;
const SHOWN_PRODUCTS = 6;

/** Suggests categories and products while a term is typed. */
@Component({
  selector: 'app-search',
  templateUrl: './search.page.html',
  styleUrl: './search.page.scss',
  imports: [
    CountPipe,
    HeaderComponent,
    HighlightSearchPipe,
    IonContent,
    IonHeader,
    IonIcon,
    IonSkeletonText,
    ProductContentComponent,
    ProductPictureComponent,
    SitewideBannerComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchPage {
  private readonly store = inject(Store);
  private readonly productPages = injectProductPages();
  private readonly resultsTitle = injectResultsTitle();
  private readonly results = this.store.selectSignal(SearchSelectors.searchResults);

  /** The term that the suggestions on screen belong to. */
  protected readonly answeredTerm = this.store.selectSignal(SearchSelectors.searchTerm);
  /** The term in the search bar, whose suggestions may still be on their way. */
  private searchString = this.answeredTerm();

  protected readonly chevronForward = chevronForward;
  protected readonly categories = computed(() => this.results()?.categories.slice(0, SHOWN_CATEGORIES) ?? []);
  protected readonly products = computed(() => this.results()?.products.slice(0, SHOWN_PRODUCTS) ?? []);
  private readonly awaitsSuggestions = this.store.selectSignal(SearchSelectors.awaitsSuggestions);
  protected readonly showsPlaceholders = computed(
    () => this.awaitsSuggestions() && !this.categories().length && !this.products().length,
  );
  protected readonly placeholders = Array.from({ length: SHOWN_PRODUCTS });

  constructor() {
    effect(() => {
      if (this.results()) untracked(() => this.reportSuggestions());
    });
  }

  protected searchFromBar(value: string): void {
    if (value === SearchBarSignal.Submit) return this.goToAllProducts();
    this.searchString = value === SearchBarSignal.Clear ? '' : value;
    this.store.dispatch(new UpdateSearchTerms({ searchTerm: this.searchString }));
  }

  protected cancelSearch(): void {
    this.hideKeyboard();
    this.store.dispatch(new CancelSearch());
  }

  protected goToAllProducts(): void {
    this.showResults({ searchKeyword: this.searchString }, RouteType.ListPage);
  }

  protected goToCategorieDetails({ id, name }: CategorySuggestion): void {
    this.showResults({ searchKeyword: this.searchString, categoryId: id, categoryName: name }, RouteType.Page);
  }

  protected goToProductDetail(product: Product): void {
    this.hideKeyboard();
    const origin = { isFromSearchLayout: true };
    if (bundleCategoryOf(product)) return this.productPages.openDetailsOrBundle(product, origin);
    this.productPages.openDetails(product, origin);
    this.store.dispatch(new TrackProductSearchResultListClick({ ...this.trackedList(), product }));
  }

  protected hideKeyboard(): void {
    if (this.store.selectSnapshot(DeviceSelectors.getIsRealDevice)) Keyboard.hide().catch(ignore);
  }

  private showResults(state: WantedResults, routeType: RouteType): void {
    this.hideKeyboard();
    this.store.dispatch(new NavigateToPage({ route: { url: '/search-results', routeType }, options: { state } }));
  }

  private reportSuggestions(): void {
    this.store.dispatch([
      new SetJumpBackPage(this.resultsTitle(this.searchString)),
      new TrackProductSearchResultListView(this.trackedList()),
    ]);
  }

  private trackedList() {
    return {
      context: { type: ProductListContextType.ProductSearch },
      listItemCount: this.results()?.products.length ?? 0,
      searchTermEnteredByUser: this.searchString,
      searchTermUsedForSearch: this.searchString,
    };
  }
}
