import { createPropertySelectors, StateToken } from '@ngxs/store';
import type { IabType } from './in-app-browser.model';

export interface InAppBrowserStateModel {
  visible: boolean;
  /** Last asked for, or last reported by the browser. */
  url: string;
  type: IabType | '';
  interceptedUrl: string;
}

export const IN_APP_BROWSER = new StateToken<InAppBrowserStateModel>('inAppBrowser');

const fields = createPropertySelectors<InAppBrowserStateModel>(IN_APP_BROWSER);

export class InAppBrowserSelectors {
  static readonly visible = fields.visible;
  static readonly getType = fields.type;
  static readonly getUrl = fields.url;
}
