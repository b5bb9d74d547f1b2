import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { SetSentryBreadcrumb } from '../notifications/notifications.actions';
import { URLS } from './urls';

@Injectable({ providedIn: 'root' })
export class LegalLinksService {
  private readonly store = inject(Store);

  /** The absolute address of a legal page, or null when that language has none. */
  getUrlForLanguage(page: 'DATA_PRIVACY' | 'VEMO_AGB' | 'ZELVO_AGB', language: string): string | null {
    const key = `${page}_${language.toUpperCase()}`;
    const url = (URLS.LEGAL as Record<string, string>)[key];
    if (url) return new URL(url, URLS.HOST).href;

    const message = `Missing url in ENVIRONMENT.URLS.LEGAL for : ${key}`;
    this.store.dispatch(new SetSentryBreadcrumb({ action: 'Function => getUrlForLanguage', message }));
    return null;
  }
}
