import type { Question } from '@app/shared/confirm';

export const DELETE_ALL_QUESTION: Question = {
  title: 'app.shoppingList.deleteAppProducts.dialog.title',
  message: 'app.shoppingList.deleteAllProducts.dialog.question',
};
