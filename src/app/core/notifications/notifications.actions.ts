import type { DeveloperNote, Dialog, EnlargedImage, Toast, Tooltip } from './notifications.model';

export class DisplayToast {
  static readonly type = '[Notifications] Display a toast';
  constructor(readonly payload: Toast) {}
}

export class DisplayDialog {
  static readonly type = '[Notifications] Display a dialog as alert';
  constructor(readonly payload: Dialog) {}
}

export class DisplayTooltip {
  static readonly type = '[Notifications] Display a tooltip for element';
  constructor(readonly payload: Tooltip) {}
}

export class DisplayImage {
  static readonly type = '[Notifications] Display a image for element';
  constructor(readonly payload: EnlargedImage) {}
}

export class SetSentryBreadcrumb {
  static readonly type = '[Notifications] Set a breadcrumb by Sentry for the bugs Info';
  constructor(readonly payload: DeveloperNote) {}
}
