import type { Step } from '@app/product/counter.model';
import type { Article } from '../catalogue/catalogue.model';
import { badRequest } from '../core/errors';
import type { ChangeRequest, Wish } from './counters.model';

export const usualWeight = ({ content: [grams] }: Article) => grams;

export const stepsFrom = (first: number, last: number, by: number) =>
  Array.from({ length: (last - first) / by + 1 }, (_, index) => first + index * by);

/** The app writes the values that it has changed as texts. */
export const findIn = <T extends Step>(offered: T[], wished: unknown) =>
  offered.find((value) => value === wished || String(value) === wished);

/** The value that all portions have, if there is one. */
export const shared = <T>(values: T[] = []) => (values.every((value) => value === values[0]) ? values[0] : undefined);

export const forAll = <T>(quantity: number, value: T) => Array<T>(quantity).fill(value);

/** Individual values hold only for the number of portions that they were chosen for. */
export function fitPortions<T extends Step>(wished: unknown, quantity: number, offered: T[], usual: T): T[] {
  const values = (Array.isArray(wished) ? wished : []).map((value) => findIn(offered, value) ?? usual);
  return values.length === quantity ? values : forAll(quantity, shared(values) ?? usual);
}

export function pick<T>(choices: Record<string, T>, value = ''): T {
  if (!Object.hasOwn(choices, value)) throw badRequest(`Choose one of ${Object.keys(choices).join(', ')}.`);
  return choices[value] as T;
}

export const isTrue = (value?: string) => pick({ true: true, false: false }, value);

export const atPosition = (offered: number[], position?: string) =>
  pick(Object.fromEntries(offered.entries()), position);

export function oneStepOn(weights: number[], { config, value }: ChangeRequest): Wish {
  const present = weights.indexOf(Number(config.weightPerQuantity?.[0]));
  const next = weights[present + pick({ increase: 1, decrease: -1 }, value)];
  if (!next) throw badRequest('The counter offers no such weight.');
  return { weightPerQuantity: forAll(config.quantity, next) };
}

/** The list under this name in the body, which must have one of the offered values for each portion. */
export function individually(name: string, offered: Step[], { config, body }: ChangeRequest): unknown[] {
  const values = body[name];
  const hasOneEach = Array.isArray(values) && values.length === config.quantity;
  if (hasOneEach && values.every((value) => findIn(offered, value))) return values;
  throw badRequest(`"${name}" must have one of the offered values for each portion.`);
}
