import { inject, Injectable } from '@angular/core';
import type { TranslateLoader } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { of } from 'rxjs';
import type { Language } from './i18n.model';
import { I18N } from './i18n.selectors';
import { I18nService } from './i18n.service';

@Injectable()
export class TranslationsLoader implements TranslateLoader {
  private readonly store = inject(Store);
  private readonly i18nService = inject(I18nService);

  getTranslation(language: Language) {
    return of(this.i18nService.textsOf(this.store.selectSnapshot(I18N)[language]));
  }
}
