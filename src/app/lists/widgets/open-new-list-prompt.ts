import { type InputsOf, injectOpenModal } from '@app/shared/open-modal';
import type { NewListPromptComponent } from './new-list-prompt.component';

/** `openNewListPrompt({ listName, products, analyticsContext })` resolves with true once the list has been created. */
export function injectOpenNewListPrompt() {
  const openModal = injectOpenModal();
  return (inputs: InputsOf<NewListPromptComponent>) =>
    openModal(
      import('./new-list-prompt.component').then((m) => m.NewListPromptComponent),
      { label: 'app.list.newListLabel', inputs, cssClass: 'create-list-modal', backdropDismiss: false },
    );
}
