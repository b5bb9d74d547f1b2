import { FacetType } from '@app/catalogue/filter/facet.model';
import type { FastifyRequest } from 'fastify';
import { badRequest } from './errors';
import { choiceFacet, type FacetRule } from './facets';
import { pageOf } from './paging';
import { field } from './request';

export interface SortRule<T> {
  code: string;
  name: string;
  /** Without it the items stay as they came. */
  compare?: (a: T, b: T) => number;
}

/** The first one is in force unless the request names another. */
export type SortRules<T> = [SortRule<T>, ...SortRule<T>[]];

/** Reads "brand:b1:brand:b2:price:[2+TO+10]" into the chosen values of each facet. */
export function conditionsIn(query: string | undefined): Map<string, string[]> {
  const parts = query ? query.split(':') : [];
  const conditions = new Map<string, string[]>();
  for (let index = 0; index < parts.length; index += 2) {
    const [code, value] = parts.slice(index, index + 2);
    if (!code || !value) throw badRequest('A query consists of pairs "code:value".');
    conditions.set(code, [...(conditions.get(code) ?? []), value]);
  }
  return conditions;
}

export function filtered<T>(all: T[], knownRules: FacetRule<T>[], query: string | undefined) {
  const conditions = conditionsIn(query);
  // Nothing meets a condition that the shop does not know. It still comes back, so that the person can take it off.
  const unknownRules = [...conditions.keys()]
    .filter((code) => !knownRules.some((rule) => rule.code === code))
    .map((code) => choiceFacet<T>({ code, name: code }, FacetType.MULTISELECTOR, () => []));
  const rules = [...knownRules, ...unknownRules];

  const chosenFor = ({ code }: FacetRule<T>) => conditions.get(code) ?? [];
  const active = rules.filter((rule) => chosenFor(rule).length);
  const passing = (some: FacetRule<T>[]) =>
    all.filter((item) => some.every((rule) => rule.matches(item, chosenFor(rule))));

  // A facet counts as if nothing were chosen in it, or choosing one brand would hide all others.
  const facets = rules.flatMap((rule) => {
    const candidates = passing(active.filter((other) => other !== rule));
    return rule.describe(chosenFor(rule), candidates, all) ?? [];
  });
  return { items: passing(active), facets };
}

export function sorted<T>(all: T[], rules: SortRules<T>, code: string | undefined) {
  const inForce = rules.find((rule) => rule.code === code) ?? rules[0];
  return {
    items: inForce.compare ? [...all].sort(inForce.compare) : all,
    sort: inForce.code,
    sorts: rules.map((rule) => ({ code: rule.code, name: rule.name, selected: rule === inForce })),
  };
}

/** The app asks for the next page with what the last reply says, so the reply repeats all that was applied. */
export function filteredPage<T>(
  all: T[],
  facetRules: FacetRule<T>[],
  sortRules: SortRules<T>,
  request: FastifyRequest,
) {
  const { items: matching, facets } = filtered(all, facetRules, field(request.query, 'query'));
  const { items: inOrder, sort, sorts } = sorted(matching, sortRules, field(request.query, 'sort'));
  const { items, pagination } = pageOf(inOrder, request);
  return { items, facets, sorts, pagination: { ...pagination, sort } };
}
