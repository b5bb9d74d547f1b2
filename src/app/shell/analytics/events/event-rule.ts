import type { Cart } from '@app/cart/cart.model';
import type { ActionType } from '@ngxs/store';
import type { ScreenType } from '../analytics.model';
import type { OptionalParameters } from '../parameters/parameters';

/** Of two maps that hold the same parameter, the later one counts. */
export type AnalyticsRecord = [name: string, category: string, ...maps: OptionalParameters[]];

/** Where the person is at the moment of an action. */
export interface Situation {
  screenType: ScreenType;
  cart: Cart | null;
}

/** What `condition && record` leaves when there is nothing to report. */
type Nothing = false | '' | null | undefined;

export interface EventRule {
  action: ActionType;
  records(action: object, situation: Situation): AnalyticsRecord[];
}

type ActionClass<A> = { readonly type: string } & (new (...fields: never[]) => A);

/** An action that gives an event for each thing that it touches. */
export const onEach = <A extends object>(
  action: ActionClass<A>,
  describe: (action: A, situation: Situation) => (AnalyticsRecord | Nothing)[],
): EventRule => ({
  action,
  records: (dispatched: A, situation) => describe(dispatched, situation).filter((record) => Array.isArray(record)),
});

/** An action that gives one event at most. */
export const on = <A extends object>(
  action: ActionClass<A>,
  describe: (action: A, situation: Situation) => AnalyticsRecord | Nothing,
) => onEach(action, (dispatched, situation) => [describe(dispatched, situation)]);

/** The reports' three free columns. */
export const attributes = (event_attribute1?: string, event_attribute2?: string, event_attribute3?: string) => ({
  event_attribute1,
  event_attribute2,
  event_attribute3,
});

export const CONVERSION = 'Konversion & Leads';
