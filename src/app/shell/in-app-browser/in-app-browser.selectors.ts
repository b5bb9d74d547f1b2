import { Selector, StateToken } from '@ngxs/store';
import type { IabType } from './in-app-browser.model';

export interface InAppBrowserStateModel {
  visible: boolean;
  /** Last asked for, or last reported by the browser. */
  url: string;
  type: IabType | '';
  interceptedUrl: string;
}

export const IN_APP_BROWSER = new StateToken<InAppBrowserStateModel>('inAppBrowser');

export class InAppBrowserSelectors {
  @Selector([IN_APP_BROWSER])
  static visible({ visible }: InAppBrowserStateModel) {
    return visible;
  }

  @Selector([IN_APP_BROWSER])
  static getType({ type }: InAppBrowserStateModel) {
    return type;
  }

  @Selector([IN_APP_BROWSER])
  static getUrl({ url }: InAppBrowserStateModel) {
    return url;
  }
}
