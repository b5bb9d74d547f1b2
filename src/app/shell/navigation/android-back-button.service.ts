import { inject, Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { ignore } from '@common/utils/ignore';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngxs/store';
import { IabPostClose } from '../in-app-browser/in-app-browser.actions';
import { InAppBrowserSelectors } from '../in-app-browser/in-app-browser.selectors';
import { NavigateBack } from './navigation.actions';
import { NAVIGATION, NavigationSelectors } from './navigation.selectors';

@Injectable({ providedIn: 'root' })
export class AndroidBackButtonService {
  private readonly store = inject(Store);
  private readonly platform = inject(Platform);

  /** Takes the button over entirely: the framework's own handling of overlays and pages no longer runs. */
  listen(): void {
    // The phone only passes the button on to an app that listens for it.
    App.addListener('backButton', ignore).catch(ignore);
    this.platform.backButton.subscribeWithPriority(Number.MAX_SAFE_INTEGER, () => this.goBack());
  }

  private goBack(): void {
    if (this.store.selectSnapshot(NAVIGATION).androidHardwareBackButtonDisabled) return;

    if (this.store.selectSnapshot(InAppBrowserSelectors.visible)) {
      this.store.dispatch(new IabPostClose());
    } else if (this.store.selectSnapshot(NavigationSelectors.isAtStart)) {
      setTimeout(() => void App.exitApp().catch(ignore));
    } else {
      this.store.dispatch(new NavigateBack({ androidHardwareBackButton: true }));
    }
  }
}
