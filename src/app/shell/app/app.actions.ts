export class DisplayLoadingSpinner {
  static readonly type = '[App] Display loading spinner';
}

/** Hides the spinner, however many displays came before. */
export class DismissLoadingSpinner {
  static readonly type = '[App] Dismiss loading spinner';
}

/** A web address opens in the in-app browser; anything else is a route of the app. */
export class OpenUrl {
  static readonly type = '[App] open url';
  constructor(readonly url: string) {}
}

export class OpenUrlInSystemBrowser {
  static readonly type = '[App] open url in system browser';
  constructor(readonly url: string) {}
}

export class AppResetToDefaults {
  static readonly type = '[App] reset to defaults';
}
