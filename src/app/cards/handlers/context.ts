import type { StateContext } from '@ngxs/store';
import type { CardKind, CardsStateModel } from '../cards.selectors';

export type Context = StateContext<CardsStateModel>;

/** Stores an answer, and notes that this kind of card is up to date. */
export function storeLoaded(ctx: Context, kind: CardKind, fields: Partial<CardsStateModel>): void {
  ctx.patchState({ ...fields, lastUpdate: { ...ctx.getState().lastUpdate, [kind]: Date.now() } });
}
