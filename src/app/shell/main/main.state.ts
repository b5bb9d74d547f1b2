import { inject, Injectable } from '@angular/core';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { CheckCartChanges } from '@app/cart/cart.actions';
import { WinelistUpdate } from '@app/lists/wine-list/wine-list.actions';
import { GetFavoriteLocations } from '@app/locations/locations.actions';
import { succeeds } from '@app/shared/loading/load-status';
import { SplashScreen } from '@capacitor/splash-screen';
import { CachedAction } from '@common/cache/cached-action';
import { AFTER_ANY_PAUSE, type LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { NetworkSelectors } from '@common/network/network.selectors';
import { ignore } from '@common/utils/ignore';
import { Action, State, Store } from '@ngxs/store';
import { NEVER, type Observable, switchMap, take } from 'rxjs';
import { CmsUpdateAlertModal, CmsUpdateCrisisBanner, CmsUpdateSitewideBanner } from '../cms/cms.actions';
import { UpdateI18nTranslations } from '../i18n/i18n.actions';
import { NavigationSelectors } from '../navigation/navigation.selectors';
import { InitialFetchAppStart } from './main.actions';

/** Holds nothing: it owns the start-up fetch and the splash screen. */
@State({ name: 'main', defaults: {} })
@Injectable()
export class MainState implements LifecycleConsumer {
  private readonly store = inject(Store);

  constructor() {
    inject(LifecycleService).registerConsumer(this, AFTER_ANY_PAUSE);
  }

  @Action(InitialFetchAppStart)
  @CachedAction({ cacheKey: 'MainActions.InitialFetchAppStart', cacheDuration: Number.MAX_SAFE_INTEGER })
  initialFetchAppStart() {
    // A start without a network waits for one. A start during maintenance looks online until the first answer comes,
    // and then has to fetch everything again once the server is back.
    this.store
      .select(NetworkSelectors.isOnline)
      .pipe(
        switchMap((isOnline) => (isOnline ? succeeds(this.fetchAtStart()) : NEVER)),
        take(1),
      )
      .subscribe();
    SplashScreen.hide().catch(ignore);
  }

  /** The phone's app switcher must not show a card's code, and a dialog above the card does not hide it. */
  vemoLifecycleOnAppPaused(): void {
    const onTop = this.store.selectSnapshot(NavigationSelectors.currentRoute);
    const page = this.store.selectSnapshot(NavigationSelectors.currentPage);
    const mayShowCard = [onTop, page].some((route) => !route || route.url.includes('/cards'));
    if (mayShowCard) SplashScreen.show({ autoHide: false }).catch(ignore);
  }

  vemoLifecycleOnAppResumed(): void {
    SplashScreen.hide().catch(ignore);
  }

  private fetchAtStart(): Observable<void> {
    if (this.store.selectSnapshot(UserSelectors.isLoggedIn)) {
      this.store.dispatch([new WinelistUpdate(), new GetFavoriteLocations(), new CheckCartChanges()]);
    }
    return this.store.dispatch([
      new UpdateI18nTranslations(),
      new CmsUpdateSitewideBanner(),
      new CmsUpdateAlertModal(),
      new CmsUpdateCrisisBanner(),
    ]);
  }
}
