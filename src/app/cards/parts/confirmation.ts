import { DisplayDialog } from '@app/core/notifications/notifications.actions';

/** A question with "no" and "yes". A second tap on "yes", while the dialog is fading, does nothing. */
export function confirmation(title: string, message: string, onYes: () => unknown): DisplayDialog {
  let isAnswered = false;
  const handler = () => {
    if (!isAnswered) onYes();
    isAnswered = true;
  };
  return new DisplayDialog({
    title,
    message,
    buttons: [
      { text: 'app.general.no', role: 'cancel', cssClass: 'secondary' },
      { text: 'app.general.yes', handler },
    ],
  });
}
