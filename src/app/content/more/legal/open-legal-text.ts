import { inject } from '@angular/core';
import { LegalLinksService } from '@app/core/environment/legal-links.service';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { Store } from '@ngxs/store';

type LegalText = Parameters<LegalLinksService['getUrlForLanguage']>[0];

/** Opens a legal text in the in-app browser, in the current language. */
export function injectOpenLegalText() {
  const store = inject(Store);
  const legalLinks = inject(LegalLinksService);
  return (text: LegalText): void => {
    const url = legalLinks.getUrlForLanguage(text, store.selectSnapshot(I18nSelectors.currentLang));
    if (url) store.dispatch(new IabLoad({ url }));
  };
}
