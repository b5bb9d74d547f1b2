import { createPropertySelectors, Selector, StateToken } from '@ngxs/store';

export interface CommonI18nStateModel {
  currentLang: string | null;
}

export const COMMON_I18N = new StateToken<CommonI18nStateModel>('common_i18n_state');

const fields = createPropertySelectors<CommonI18nStateModel>(COMMON_I18N);

export class CommonI18nSelectors {
  static readonly currentLang = fields.currentLang;

  @Selector([COMMON_I18N])
  static currentLocale({ currentLang }: CommonI18nStateModel) {
    return currentLang && `${currentLang}-CH`;
  }
}
