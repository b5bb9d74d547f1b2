import { inject, Injectable } from '@angular/core';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { Store } from '@ngxs/store';
import { SetSentryBreadcrumb } from '../notifications/notifications.actions';
import { URLS } from './urls';

type LegalPage = 'DATA_PRIVACY' | 'VEMO_AGB' | 'ZELVO_AGB';

@Injectable({ providedIn: 'root' })
export class LegalLinksService {
  private readonly store = inject(Store);

  /** Shows the page in the in-app browser, in the current language. */
  open(page: LegalPage): void {
    const url = this.getUrlForLanguage(page, this.store.selectSnapshot(I18nSelectors.currentLang));
    if (url) this.store.dispatch(new IabLoad({ url }));
  }

  /** The absolute address of a legal page, or null when that language has none. */
  getUrlForLanguage(page: LegalPage, language: string): string | null {
    const key = `${page}_${language.toUpperCase()}`;
    const url = (URLS.LEGAL as Record<string, string>)[key];
    if (url) return new URL(url, URLS.HOST).href;

    const message = `Missing url in ENVIRONMENT.URLS.LEGAL for : ${key}`;
    this.store.dispatch(new SetSentryBreadcrumb({ action: 'Function => getUrlForLanguage', message }));
    return null;
  }
}
