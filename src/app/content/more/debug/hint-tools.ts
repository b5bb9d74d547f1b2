import { inject } from '@angular/core';
import { DisplayDialog, DisplayToast, DisplayTooltip } from '@app/core/notifications/notifications.actions';
import { type Toast, UiHintCssClass, UiHintType } from '@app/core/notifications/notifications.model';
import { Store } from '@ngxs/store';
import { injectActionTool, tool, type Tools } from './tool';

export const SUCCESS: Toast = { message: 'Aktion erfolgreich! 🤩', type: UiHintCssClass.Success };
const INFORMATION: Toast = { message: 'Eine Information 💡', type: UiHintCssClass.Information };
const WARNING: Toast = {
  message: 'Achtung! Eine Warnung. ⚠️ Mit sehr viel Text, so dass mehrere Zeilen angezeigt werden.',
  type: UiHintCssClass.Warning,
};
const ERROR: Toast = { message: 'Ein Fehler ist aufgetreten. 🔥', type: UiHintCssClass.Error };
const QUESTION = 'Sind Sie sicher?';

export const SAMPLE_BANNERS = [
  { type: UiHintType.Notification, withIco: false, text: 'Das ist eine Notification' },
  { type: UiHintType.Information, withIco: true, text: 'Das ist eine Informations.' },
  { type: UiHintType.Warning, withIco: true, text: 'Das ist eine Warnung.' },
  { type: UiHintType.Success, withIco: true, text: 'Das ist eine erfolgreiche Meldung mit mehr Text als gewohnt.' },
  { type: UiHintType.Error, withIco: true, text: 'Das ist ein Fehler.' },
];

export const errorAt = (position: Toast['position']) =>
  new DisplayToast({ ...ERROR, dismissAfterSeconds: 5, position });

/** Every kind of message that the app can show. */
export function injectHintTools(): Tools {
  const store = inject(Store);
  const actionTool = injectActionTool();
  const buttons = [{ text: 'Nein', role: 'cancel', cssClass: 'secondary' }, { text: 'Ja' }];

  return {
    showSuccessBanner: actionTool('Banner «Erfolgreich» anzeigen', () => new DisplayToast(SUCCESS)),
    showInfoBanner: actionTool('Banner «Information» anzeigen', () => new DisplayToast(INFORMATION)),
    showWarningBanner: actionTool('Banner «Warnung» anzeigen', () => new DisplayToast(WARNING)),
    showErrorBanner: actionTool('Banner «Fehler» anzeigen', () => new DisplayToast(ERROR)),
    showBannerOnTop: actionTool('Banner on top', () => errorAt('top')),
    showDialog: actionTool(
      'Ja-/Nein-Dialog anzeigen',
      () => new DisplayDialog({ title: 'Test-Titel', message: QUESTION, buttons }),
    ),
    showTooltip: tool('Tooltip anzeigen', (ev) =>
      store.dispatch(new DisplayTooltip({ ev, message: QUESTION, type: UiHintCssClass.Information })),
    ),
  };
}
