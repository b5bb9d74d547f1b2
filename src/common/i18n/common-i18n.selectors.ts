import { Selector, StateToken } from '@ngxs/store';

export interface CommonI18nStateModel {
  currentLang: string | null;
}

export const COMMON_I18N = new StateToken<CommonI18nStateModel>('common_i18n_state');

export class CommonI18nSelectors {
  @Selector([COMMON_I18N])
  static currentLang({ currentLang }: CommonI18nStateModel) {
    return currentLang;
  }

  @Selector([COMMON_I18N])
  static currentLocale({ currentLang }: CommonI18nStateModel) {
    return currentLang && `${currentLang}-CH`;
  }
}
