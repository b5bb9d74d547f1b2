import { Selector, StateToken } from '@ngxs/store';
import type { Language, LanguageTranslations } from './i18n.model';

export interface I18nStateModel extends Record<Language, LanguageTranslations> {
  currentLang: Language;
  /** The build whose shipped texts this copy holds. */
  lastBuild: number;
}

export const I18N = new StateToken<I18nStateModel>('i18n');

export class I18nSelectors {
  @Selector([I18N])
  static currentLang({ currentLang }: I18nStateModel) {
    return currentLang;
  }
}
