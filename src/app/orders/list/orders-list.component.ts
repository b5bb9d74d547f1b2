import { ChangeDetectionStrategy, Component, computed, inject, input, type OnDestroy, output } from '@angular/core';
import { FilterBarComponent } from '@app/catalogue/widgets/filter-bar.component';
import { ResetConfig } from '@app/catalogue/filter/filter.actions';
import { FilterType, hasNextPage } from '@app/catalogue/filter/filter.model';
import { FilterSelectors } from '@app/catalogue/filter/filter.selectors';
import { injectOpenFilters } from '@app/catalogue/filter/open-filters';
import { injectHandOver } from '@app/shared/hand-over';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { LoadMoreDirective } from '@app/shared/loading/loading.directives';
import { injectTellFailure } from '@app/shared/loading/tell-failure';
import { whenBackInApp } from '@app/shared/loading/when-back-in-app';
import { LongListDirective, LongListRowDirective } from '@app/shared/long-list/long-list.directives';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { TutorialService } from '@app/shared/tutorial/tutorial.service';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { MarkInfoBoxDismissed } from '@app/shell/preferences/preferences.actions';
import { InfoBoxId } from '@app/shell/preferences/preferences.model';
import { PreferencesSelectors } from '@app/shell/preferences/preferences.selectors';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { filter, skip } from 'rxjs';
import { OrdersSkeletonComponent } from '../orders-skeleton.component';
import { Load, SetServerCacheBust } from '../orders.actions';
import { SORT_BY_DATE } from '../orders.model';
import { OrdersSelectors } from '../orders.selectors';
import { DateLocalPipe } from './date-local.pipe';
import { flatRows, groupedRows } from './order-rows';
import { OrderTileComponent } from './order-tile.component';
import { VemochInfoBoxComponent } from './vemoch-info-box.component';

const LIST_ID = FilterType.ORDERS;

/** Loads, pages and filters the history. Belongs inside an `ion-content`. */
@Component({
  selector: 'app-orders-list',
  templateUrl: './orders-list.component.html',
  styleUrl: './orders-list.component.scss',
  imports: [
    DateLocalPipe,
    FilterBarComponent,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    LoadFailedComponent,
    LoadMoreDirective,
    LongListDirective,
    LongListRowDirective,
    NoContentPlaceholderComponent,
    OrdersSkeletonComponent,
    OrderTileComponent,
    TranslatePipe,
    VemochInfoBoxComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrdersListComponent implements OnDestroy {
  private readonly store = inject(Store);
  private readonly tutorials = inject(TutorialService);
  private readonly openFilterModal = injectOpenFilters();
  private readonly tellFailure = injectTellFailure({ onlyIf: () => this.orders().length > 0 });

  readonly selectedOrderId = input<string>();
  readonly selectOrderId = output<string>();

  private readonly orders = this.store.selectSignal(OrdersSelectors.orders);
  private readonly sort = this.store.selectSignal(FilterSelectors.selectedSortById(LIST_ID));
  private readonly dismissedInfoBoxes = this.store.selectSignal(PreferencesSelectors.dismissedInfoBoxes);

  protected readonly load = new LoadStatus();
  protected readonly language = this.store.selectSignal(I18nSelectors.currentLang);
  /** Missing until the server has answered, and so while only stored orders are shown. */
  protected readonly filterConfig = this.store.selectSignal(FilterSelectors.getFilterConfig(LIST_ID));
  protected readonly filterCount = this.store.selectSignal(FilterSelectors.selectedFilterCount(LIST_ID));
  protected readonly hasNextPage = computed(() => hasNextPage(this.filterConfig()?.pagination));
  protected readonly showInfoBox = computed(() => !this.dismissedInfoBoxes().includes(InfoBoxId.offlinePurchases));

  protected readonly rows = computed(() => {
    const isByDate = (this.sort()?.code ?? SORT_BY_DATE) === SORT_BY_DATE;
    return isByDate ? groupedRows(this.orders()) : flatRows(this.orders());
  });

  readonly refresh = () => {
    this.store.dispatch(new SetServerCacheBust(true));
    return this.loadFirstPage();
  };

  protected readonly loadNextPage = () => this.store.dispatch(new Load()).pipe(this.tellFailure);

  constructor() {
    void this.loadFirstPage();
    // The page is kept while others cover it, and a checkout may have added an order meanwhile.
    injectHandOver()
      .arrivals$.pipe(
        skip(1),
        filter(() => !this.load.isLoading()),
        filter(() => !this.filterConfig() || this.store.selectSnapshot(OrdersSelectors.serverCacheBust)),
      )
      .subscribe(() => void this.loadFirstPage());
    whenBackInApp(() => {
      // Whoever has paged on would lose the place.
      const isOnFirstPage = !this.filterConfig()?.pagination?.currentPage;
      if (isOnFirstPage) void this.refresh();
    });
  }

  ngOnDestroy(): void {
    this.store.dispatch(new ResetConfig(LIST_ID));
  }

  protected openFilters(): void {
    void this.openFilterModal({ id: LIST_ID, type: FilterType.ORDERS, screenId: '/lists/orders/filter' });
  }

  protected dismissInfoBox(): void {
    this.store.dispatch(new MarkInfoBoxDismissed(InfoBoxId.offlinePurchases));
  }

  protected openTutorial(): void {
    void this.tutorials.open('offlinePurchases', '/offlinePurchases/tutorials/');
  }

  private loadFirstPage(): Promise<boolean> {
    return this.load.follow(this.store.dispatch(new Load(true)).pipe(this.tellFailure));
  }
}
