import { createPropertySelectors, StateToken } from '@ngxs/store';
import type { Language, LanguageTranslations } from './i18n.model';

/** Of each language it holds only what the server has changed since the app was built. */
export interface I18nStateModel extends Record<Language, LanguageTranslations> {
  currentLang: Language;
}

export const I18N = new StateToken<I18nStateModel>('i18n');

export class I18nSelectors {
  static readonly currentLang = createPropertySelectors<I18nStateModel>(I18N).currentLang;
}
