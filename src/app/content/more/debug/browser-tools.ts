import { inject } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { SETTINGS } from '@app/core/environment/settings';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { IabDevDeeplinkTrigger } from '@app/shell/in-app-browser/in-app-browser.actions';
import { BrowserPro } from '@common/plugins/plugins';
import { withoutSecrets } from '@common/recording/without-secrets';
import { escapeMarkup } from '@common/utils/escape-markup';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';
import { injectActionTool, tool, type Tools } from './tool';

const EVENTS = ['loadstart', 'loadstop', 'loaderror', 'close', 'inAppBrowserInterceptor'] as const;
const DEEP_LINKS = ENVIRONMENT.DEEPLINKS_CONFIG.IAB_INTERCEPTOR_LIST.map((address) => `${address}/`);
const OPTIONS = {
  closeButtonTitle: 'Abbrechen',
  tintColor: ENVIRONMENT.IAB_SETTINGS.TINT_COLOR,
  headerLineColor: ENVIRONMENT.IAB_SETTINGS.HEADER_LINE_COLOR,
};

/** Of the host that the app was built for, whatever it has been switched to. */
export const START_PAGE = `${SETTINGS.host}/de/`;

const load = () => BrowserPro.loadUrl({ url: START_PAGE });
const open = () => BrowserPro.open(OPTIONS);
const close = () => BrowserPro.close();

const oneAfterTheOther = (first: () => Promise<void>, waitMs: number, second: () => Promise<void>) => async () => {
  await first();
  setTimeout(() => void second().catch(ignore), waitMs);
};

/** These drive the plugin itself, past the app's in-app browser service. */
export function injectBrowserTools(): Tools {
  const store = inject(Store);
  const actionTool = injectActionTool();

  function showEvent(name: string, event: object): void {
    const message = escapeMarkup(`${name} ${JSON.stringify(withoutSecrets(event))}`);
    store.dispatch(new DisplayToast({ message, type: UiHintCssClass.Information }));
  }

  return {
    browserProAddListeners: tool('Add listeners', () =>
      Promise.all(EVENTS.map((name) => BrowserPro.addListener(name, (event) => showEvent(name, event)))),
    ),
    browserProSetInterceptorList: tool('Set interceptor list', () =>
      BrowserPro.setInterceptorList({ interceptorList: DEEP_LINKS }),
    ),
    browserProClearInterceptorList: tool('Clear interceptor list', () =>
      BrowserPro.setInterceptorList({ interceptorList: [] }),
    ),
    browserProLoadUrl: tool('Load URL', load),
    browserProOpen: tool('Open', open),
    browserProOpenWithoutResetAfterClose: tool('Open without reset after close', () =>
      BrowserPro.open({ ...OPTIONS, resetBrowserAfterClose: false }),
    ),
    browserProLoadUrlAndOpen: tool('Load URL and open after delay', oneAfterTheOther(load, 1000, open)),
    browserProOpenAndLoadUrl: tool('Open and Load URL after delay', oneAfterTheOther(open, 1000, load)),
    browserProOpenAndClose: tool('Open and close after 2 seconds', oneAfterTheOther(open, 2000, close)),
    browserProOpenTwice: tool('Open twice', oneAfterTheOther(open, 2000, open)),
    browserProClearCookies: tool('Clear Cookies', () => BrowserPro.clearCookies()),
    browserProReset: tool('Reset', () => BrowserPro.reset()),
    browserProTestJSExecutionBehindBrowser: tool('Test JS execution "behind" browser', () =>
      Promise.allSettled([load(), open()]),
    ),
    browserProShowDeepLinkDialog: actionTool('Show deep link dialog', () => new IabDevDeeplinkTrigger()),
  };
}
