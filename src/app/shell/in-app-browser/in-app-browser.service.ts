import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { SetSentryBreadcrumb } from '@app/core/notifications/notifications.actions';
import { Browser } from '@capacitor/browser';
import { DeviceSelectors } from '@common/device/device.selectors';
import { injectText } from '@common/i18n/text';
import { BrowserPro } from '@common/plugins/plugins';
import type { BrowserProEvents, BrowserProOpenOptions } from '@common/plugins/plugins.model';
import { crashReporter } from '@common/recording/crash-reporter';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';
import { I18nSelectors } from '../i18n/i18n.selectors';
import { FloodlightFootprintService } from './floodlight-footprint.service';
import { IabChangedUrl, IabDevDeeplinkTrigger, IabInterceptedUrl, IabPostClose } from './in-app-browser.actions';
import type { IabType } from './in-app-browser.model';

const { DEEPLINKS_CONFIG, IAB_CLOSE_STRINGS, IAB_SETTINGS, URLS } = ENVIRONMENT;

/** The beginnings of the addresses that the browser reports instead of loading them. */
const interceptionList = (language: string) => [
  URLS.HOST + DEEPLINKS_CONFIG.URL_PATH,
  ...DEEPLINKS_CONFIG.IAB_INTERCEPTOR_LIST,
  ...URLS.ZELVO_APP_DEEPLINKS,
  URLS.TWINT_URL_SCHEME_IOS,
  URLS.TWINT_URL_SCHEME_ANDROID,
  ...[DEEPLINKS_CONFIG.IAB_LOGIN, DEEPLINKS_CONFIG.IAB_SESSION_EXPIRED].flatMap((page) => [
    `${URLS.HOST}/${page}`,
    `${URLS.HOST}/${language}/${page}`,
  ]),
  URLS.GAMES_URL_SCHEME_RETRIEVE_PRIZE,
  URLS.GAMES_URL_SCHEME_NO_PRIZE,
  URLS.GAMES_URL_SCHEME_CLOSE,
  URLS.GAMES_URL_SCHEME_CANCEL,
  URLS.RATING_ORDER_URL_FORM_COMPLETED,
  URLS.RATING_ORDER_URL_FORM_DONE,
];

/** Drives the phone's in-app browser and turns what it reports into actions. */
@Injectable({ providedIn: 'root' })
export class InAppBrowserService {
  private readonly store = inject(Store);
  private readonly text = injectText();
  private readonly floodlightFootprintService = inject(FloodlightFootprintService);

  private get isRealDevice(): boolean {
    return this.store.selectSnapshot(DeviceSelectors.getIsRealDevice);
  }

  addIabListeners(): void {
    if (!this.isRealDevice) return;
    const interceptorList = interceptionList(this.store.selectSnapshot(I18nSelectors.currentLang));
    BrowserPro.setInterceptorList({ interceptorList }).catch(ignore);

    this.dispatchOn('loadstart', ({ url }) => new IabChangedUrl(url));
    this.dispatchOn('loadstop', ({ url }) => {
      if (url.includes(URLS.APP_STORE.ANDROID_WEB)) reportStorePage(url);
      return new IabChangedUrl(url);
    });
    this.dispatchOn('loaderror', (error) => {
      const message = `Load error with message: "${error.message}" for url: "${error.url}"`;
      return new SetSentryBreadcrumb({ action: 'Plugin => BrowserPro.loaderror', message });
    });
    this.dispatchOn('close', () => new IabPostClose());
    this.dispatchOn('inAppBrowserInterceptor', ({ url }) => new IabInterceptedUrl(url));
  }

  loadUrl(address: string): void {
    const url = this.floodlightFootprintService.addUrlParameters(address);
    if (this.isRealDevice) {
      BrowserPro.loadUrl({ url }).catch(ignore);
    } else {
      Browser.open({ url }).catch(ignore);
      this.store.dispatch(new IabDevDeeplinkTrigger());
    }
  }

  /** @returns Whether the browser has opened. */
  async open(options: BrowserProOpenOptions, type?: IabType): Promise<boolean> {
    if (!this.isRealDevice) return false;
    return BrowserPro.open({
      tintColor: options.tintColor ?? IAB_SETTINGS.TINT_COLOR,
      headerLineColor: options.headerLineColor ?? IAB_SETTINGS.HEADER_LINE_COLOR,
      closeButtonTitle: options.closeButtonTitle ?? this.getCloseButtonTextForIabType(type),
    }).then(
      () => true,
      () => false,
    );
  }

  close(): void {
    if (this.isRealDevice) BrowserPro.close().catch(ignore);
  }

  getCloseButtonTextForIabType(type?: IabType): string {
    const keys: Partial<Record<string, string>> = IAB_CLOSE_STRINGS;
    return this.text(keys[type ?? 'default'] ?? IAB_CLOSE_STRINGS.default);
  }

  private dispatchOn<Name extends keyof BrowserProEvents>(
    name: Name,
    toAction: (event: BrowserProEvents[Name]) => object,
  ): void {
    BrowserPro.addListener(name, (event) => this.store.dispatch(toAction(event))).catch(ignore);
  }
}

/** Such a link was meant for the store's own app, so some content points the wrong way. */
function reportStorePage(url: string): void {
  crashReporter.captureNamedError('IABGooglePlayUrlOpenedError', 'Google Play URL opened in In App Browser', { url });
}
