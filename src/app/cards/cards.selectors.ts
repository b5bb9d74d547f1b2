import { StateToken } from '@ngxs/store';

export interface CardsStateModel {
  employeeDiscountCard?: object;
  /** The loyalty card. */
  zelvo?: object;
}

export const CARDS = new StateToken<CardsStateModel>('cards');
