export class SetActiveLanguage {
  static readonly type = '[CommonI18n] set active language';
  constructor(
    readonly language: string,
    /** Do not wait for the update of the texts that follows. */
    readonly updateAsynchronously?: boolean,
  ) {}
}

export class UpdateTranslations {
  static readonly type = '[CommonI18n] update translations';
}

export class ReloadTranslations {
  static readonly type = '[CommonI18n] reload translations';
}
