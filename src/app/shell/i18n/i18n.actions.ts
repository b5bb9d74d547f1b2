import type { Language } from './i18n.model';

/** A start reads the shipped texts of one language only. */
export class ReadTexts {
  static readonly type = '[i18n] Read texts';
  constructor(readonly language: Language) {}
}

export class UpdateI18nTranslations {
  static readonly type = '[i18n] Update translations';
  /** Null stands for the current language. */
  constructor(readonly language: Language | null = null) {}
}

/** What a language picker dispatches: sets the language, stores it and starts the app again. */
export class ChangeLanguage {
  static readonly type = '[i18n] Change language';
  constructor(readonly language: Language) {}
}

export class I18nStateDidPersist {
  static readonly type = '[I18nState] did persist';
}
