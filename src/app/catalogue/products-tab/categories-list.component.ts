import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
} from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { LoadMoreDirective } from '@app/shared/loading/loading.directives';
import { TrackNavigationEvent } from '@app/shell/analytics/analytics.actions';
import { NavigationArea } from '@app/shell/analytics/analytics.model';
import { NavigateToPage, SetJumpBackPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { DeviceSelectors } from '@common/device/device.selectors';
import { injectText } from '@common/i18n/text';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { ignore } from '@common/utils/ignore';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { chevronDown, chevronForward } from 'ionicons/icons';
import { of } from 'rxjs';
import { CloseCategory, PreloadCategories, SelectCategory } from '../categories/categories.actions';
import type { CategoryNode } from '../categories/categories.model';
import { CategoriesSelectors } from '../categories/categories.selectors';
import { childrenOf } from '../categories/category-tree.model';
import { CountPipe } from '../count.pipe';
import { CategoryPictureComponent } from './category-picture.component';

const ROWS_AT_A_TIME = 20;

/** The open path of the active top category, and under it the children of its deepest category. */
@Component({
  selector: 'app-categories-list',
  templateUrl: './categories-list.component.html',
  styleUrl: './categories-list.component.scss',
  imports: [
    CategoryPictureComponent,
    CountPipe,
    IonIcon,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    IonSpinner,
    LoadFailedComponent,
    LoadMoreDirective,
    TranslatePipe,
  ],
  host: { tabindex: '-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoriesListComponent {
  private readonly store = inject(Store);
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly text = injectText();
  private readonly activeTopCategory = this.store.selectSignal(CategoriesSelectors.activeTopCategory);
  private readonly openPath = this.store.selectSignal(CategoriesSelectors.selectedCategories);
  private readonly listLength = signal(ROWS_AT_A_TIME);

  /** The category that was chosen for the pane beside the list. */
  readonly selectedCategoryId = input<string>();
  /** On a tablet, in place of a navigation. */
  readonly categorySelected = output<string>();

  protected readonly icons = { chevronDown, chevronForward };
  protected readonly tabletMode = this.store.selectSignal(DeviceSelectors.tabletMode);
  protected readonly childrenStatus = new LoadStatus();
  protected readonly ancestors = computed(() => this.openPath().slice(0, -1));
  protected readonly deepest = computed(() => this.openPath().at(-1));

  private readonly children = computed(() => childrenOf(this.deepest() ?? this.activeTopCategory()));
  protected readonly rows = computed(() =>
    this.deepest() ? this.children().slice(0, this.listLength()) : this.children(),
  );
  protected readonly hasMoreRows = computed(() => this.rows().length < this.children().length);

  protected readonly loadMoreEntries = () => of(this.listLength.update((length) => length + ROWS_AT_A_TIME));

  protected open(category: CategoryNode, index: number): void {
    if (category.hasSubcategories) this.selectCategory(category, index);
    else this.goToProductsList(category);
  }

  protected goToProductsList(category: CategoryNode): void {
    this.store.dispatch(new SetJumpBackPage(this.text('app.product.categories')));
    if (this.tabletMode()) return this.categorySelected.emit(category.id);

    const url = `/tabs/products/category/${encodeURIComponent(category.id)}`;
    this.store.dispatch([
      new NavigateToPage({ route: { url, routeType: RouteType.ListPage } }),
      TrackNavigationEvent.to(this.trackedPathTo(category), NavigationArea.SubHeader),
    ]);
  }

  protected closeCategories(level: number): void {
    this.store.dispatch(new CloseCategory(level));
    this.listLength.set(ROWS_AT_A_TIME);
    this.startAtTheTop();
  }

  protected fetchChildrenAgain(category: CategoryNode): void {
    void this.childrenStatus.follow(this.store.dispatch(new PreloadCategories({ category })));
  }

  private selectCategory(category: CategoryNode, index: number): void {
    this.store.dispatch(TrackNavigationEvent.to(category.name, NavigationArea.SubHeader));
    if (category.id === ENVIRONMENT.CATEGORIES.OFFERS) {
      this.store.dispatch(new NavigateToPage({ route: { url: '/tabs/offers', routeType: RouteType.Page } }));
      return;
    }
    void this.childrenStatus.follow(this.store.dispatch(new SelectCategory({ category, index, isTopCategory: false })));
    this.startAtTheTop();
  }

  /** The row that had the focus is gone with its level, and the new level begins at the top. */
  private startAtTheTop(): void {
    const settle = () => {
      this.host.focus({ preventScroll: true });
      this.host.closest('ion-content')?.scrollToTop().catch(ignore);
    };
    afterNextRender(settle, { injector: this.injector });
  }

  /** The analytics reports are in German, whatever the app's language. */
  private trackedPathTo(category: CategoryNode): string {
    const openNames = this.openPath().map(({ name }) => name);
    const path = openNames.join(' > ');
    if (category.id !== this.deepest()?.id) return `${path} > ${category.name}`;
    return category.hasSubcategories ? `${path} > Alle Produkte anzeigen` : path;
  }
}
