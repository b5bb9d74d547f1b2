import { injectOpenModal } from '@app/shared/open-modal';

/** Resolves with true when points have been converted. */
export function injectOpenConvertPoints() {
  const openModal = injectOpenModal();
  return () => {
    const modal = import('./convert-zelvopoints.component').then((m) => m.ConvertZelvopointsComponent);
    const inputs = { screenId: '/convert-zelvopoints' };
    return openModal(modal, { label: 'app.cards.convertZelvopoints.modal.title', inputs });
  };
}
