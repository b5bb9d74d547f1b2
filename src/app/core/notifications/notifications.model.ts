import type { AlertButton, AlertInput, ToastButton } from '@ionic/angular';

export const UiHintType = {
  Success: 'success',
  Warning: 'warning',
  Error: 'error',
  Information: 'information',
  Notification: 'notification',
} as const;
export type UiHintType = (typeof UiHintType)[keyof typeof UiHintType];

export const UiHintCssClass = {
  Success: 'ui-hint-success',
  Warning: 'ui-hint-warning',
  Error: 'ui-hint-error',
  Information: 'ui-hint-information',
} as const;
export type UiHintCssClass = (typeof UiHintCssClass)[keyof typeof UiHintCssClass];

/* Every text below is a translation key; one that is not is shown as it stands. */

export interface Toast {
  message: string;
  /** An error unless given. */
  type?: UiHintCssClass;
  dismissAfterSeconds?: number;
  position?: 'top' | 'bottom';
  buttons?: ToastButton[];
  dismissButtonLabel?: string;
}

export interface Dialog {
  title?: string;
  subtitle?: string;
  message?: string;
  cssClass?: string;
  /** A tap beside it does not close it. */
  isBlocking?: boolean;
  inputs?: AlertInput[];
  buttons?: AlertButton[];
}

export interface Tooltip {
  /** The tap on the element that it points at. */
  ev: Event;
  message: string;
  type?: UiHintCssClass;
}

export interface EnlargedImage {
  ev: Event;
  url: string;
}

export interface DeveloperNote {
  /** "Function => " or "Plugin => " and a name. */
  action: string;
  message: unknown;
  [detail: string]: unknown;
}
