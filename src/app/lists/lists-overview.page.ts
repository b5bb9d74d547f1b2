import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { TriggerLogin } from '@app/auth/auth.actions';
import { LoginTriggerType } from '@app/auth/auth.model';
import { AuthSelectors } from '@app/auth/auth.selectors';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { OrdersComponent } from '@app/orders/list/orders.component';
import { injectHandOver } from '@app/shared/hand-over';
import { HeaderComponent } from '@app/shared/header/header.component';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { TabSwipeComponent } from '@app/shared/tab-swipe/tab-swipe.component';
import { TutorialService } from '@app/shared/tutorial/tutorial.service';
import { TrackNavigationEvent } from '@app/shell/analytics/analytics.actions';
import { NavigationArea, ScreenType } from '@app/shell/analytics/analytics.model';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType, Tab } from '@app/shell/navigation/navigation.model';
import { TabClicked } from '@app/shell/tabs/tabs.actions';
import { ignore } from '@common/utils/ignore';
import { pathOf } from '@common/utils/path-of';
import { IonHeader } from '@ionic/angular/ion-header';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { delay, filter, tap, timer } from 'rxjs';
import { ListsOverviewSegment } from './lists.model';
import { MyListsComponent } from './my-lists/overview/my-lists.component';
import { ShoppingListComponent } from './shopping-list/page/shopping-list.component';
import { ListsTopProductsComponent } from './top-products/lists-top-products.component';

const SEGMENTS = [
  { id: ListsOverviewSegment.ShoppingList, name: 'app.shoppingList.titleSmall', trackingName: 'Einkaufszettel' },
  { id: ListsOverviewSegment.MyLists, name: 'app.lists.myLists.title', trackingName: 'Meine Listen' },
  {
    id: ListsOverviewSegment.TopProducts,
    name: 'app.tophundredpromo.categoryName',
    trackingName: 'Meine Top Produkte',
  },
  { id: ListsOverviewSegment.Orders, name: 'app.orders.title', trackingName: 'Einkäufe' },
] as const;
type Segment = (typeof SEGMENTS)[number];

const [SHOPPING_LIST] = SEGMENTS;
const TAB_ROOT = '/tabs/lists';

/** The touch may yet turn out to be a tap on a segment, which asks for the login itself. */
const LOGIN_AFTER_TOUCH_MS = 500;

/** The lists tab. Each segment brings its own `ion-content`, with its own heading and its own pull to refresh. */
@Component({
  selector: 'app-lists-overview',
  templateUrl: './lists-overview.page.html',
  styles: `
    .segment,
    .segment > * {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
    }
  `,
  imports: [
    HeaderComponent,
    IonHeader,
    ListsTopProductsComponent,
    MyListsComponent,
    OrdersComponent,
    ShoppingListComponent,
    SitewideBannerComponent,
    TabSwipeComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListsOverviewPage {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly tutorials = inject(TutorialService);
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  private readonly ownPath = pathOf(this.router.currentNavigation()?.finalUrl?.toString() ?? this.router.url);
  private readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);

  protected readonly segments = SEGMENTS;
  protected readonly activeSegment = signal<Segment>(SHOPPING_LIST);
  /** Under another tab the page shows only the segment that its link chose. */
  protected readonly isInListsTab = this.ownPath.startsWith(TAB_ROOT);

  constructor() {
    this.followLinks();
    this.returnToStartOnSecondTap();
    this.keepGuestsOnShoppingList();
    effect((onCleanup) => {
      if (!this.isLoggedIn()) onCleanup(this.askForLoginOnEveryTap());
    });
  }

  ionViewWillEnter(): void {
    if (!this.isLoggedIn()) this.activateSegment(SHOPPING_LIST);
  }

  ionViewDidEnter(): void {
    void this.tutorials.openOnFirstVisit('myList', '/lists/tutorials/');
  }

  protected activateSegment(segment: Segment): void {
    if (this.isLoggedIn() || segment === SHOPPING_LIST) this.activeSegment.set(segment);
    else this.triggerLogin();
    this.store.dispatch(TrackNavigationEvent.to(segment.trackingName, NavigationArea.ListTabs));
  }

  protected triggerLogin(delayed = false): void {
    timer(delayed ? LOGIN_AFTER_TOUCH_MS : 0)
      .pipe(
        filter(() => !this.isLoggedIn() && !this.store.selectSnapshot(AuthSelectors.isLoginTriggerOpen)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.store.dispatch(new TriggerLogin(LoginTriggerType.LISTS)));
  }

  private followLinks(): void {
    let isOpening = true;
    const show = (id: unknown) => {
      const segment = SEGMENTS.find((known) => known.id === id);
      if (!segment || segment === this.activeSegment()) return;
      if (!isOpening) this.activateSegment(segment);
      else if (this.isLoggedIn()) this.activeSegment.set(segment);
    };
    injectHandOver()
      .arrivals$.pipe(
        filter(({ query }) => 'segment' in query),
        tap(({ query }) => show(query['segment'])),
        // A navigation of our own would cancel the one that is just bringing us here.
        delay(0),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.removeSegmentFromAddress());
    isOpening = false;
  }

  /** Left there, it would choose its segment again at every return to the page. */
  private removeSegmentFromAddress(): void {
    if (pathOf(this.router.url) !== this.ownPath || this.router.currentNavigation()) return;
    const extras = { queryParams: { segment: null }, queryParamsHandling: 'merge', replaceUrl: true } as const;
    this.router.navigate([], extras).catch(ignore);
  }

  private returnToStartOnSecondTap(): void {
    inject(Actions)
      .pipe(
        ofActionDispatched(TabClicked),
        filter(({ oldTab, newTab }) => oldTab === Tab.Lists && newTab === Tab.Lists && this.isInListsTab),
        filter(() => pathOf(this.router.url) === TAB_ROOT && this.activeSegment() !== SHOPPING_LIST),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.activateSegment(SHOPPING_LIST));
  }

  private keepGuestsOnShoppingList(): void {
    this.store
      .select(UserSelectors.isLoggedIn)
      .pipe(takeUntilDestroyed())
      .subscribe((isLoggedIn) => {
        if (!isLoggedIn) this.activeSegment.set(SHOPPING_LIST);
      });

    const root = { url: TAB_ROOT, routeType: RouteType.Page, data: { screenType: ScreenType.List, resetStack: true } };
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        filter(({ urlAfterRedirects }) => !this.isLoggedIn() && urlAfterRedirects.startsWith(`${TAB_ROOT}/`)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.store.dispatch(new NavigateToPage({ route: root })));
  }

  /** Caught on its way down, so that no control acts on it; a layer on top would stop neither keyboard nor screen reader. */
  private askForLoginOnEveryTap(): () => void {
    const listener = new AbortController();
    const ask = (click: Event) => {
      click.stopPropagation();
      this.triggerLogin();
    };
    this.content().nativeElement.addEventListener('click', ask, { capture: true, signal: listener.signal });
    return () => listener.abort();
  }
}
