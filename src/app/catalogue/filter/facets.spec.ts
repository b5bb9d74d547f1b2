import { render } from '@testing/render';
import { brands, facet } from '../catalogue.testing';
import { countQuery, listQuery, UriParamEncoder } from './facet-query.model';
import { FacetRangeComponent } from './facet-range.component';
import { facetSections } from './facet-sections';
import { type Facet, facetStatus, FacetType } from './facet.model';

const {
  CATEGORYOPTIONSCHECKBOX: SWITCH,
  VEMOPOSFILTER: STORE,
  VEMORADIOBOX: RADIO,
  VEMORANGESLIDER: RANGE,
} = FacetType;

const price = (fields: Partial<Facet>) =>
  facet('price', RANGE, '', { minRange: 1, maxRange: 50, unit: 'CHF', ...fields });

describe('the query', () => {
  it.each<[string, Facet[], string]>([
    ['no facets', [], ''],
    [
      'several facets',
      [brands('b1* b2* b3'), facet('posFilter', STORE, '42*'), price({ selected: true, minValue: 2, maxValue: 10 })],
      'brand:b1:brand:b2:posFilter:42_POS:price:[2+TO+10]:',
    ],
    ['switches', [facet('bio', SWITCH, 'true* false'), facet('vegan', SWITCH, 'true false*')], 'bio:true:'],
    ['a single choice', [facet('stars', RADIO, '3 4*')], 'stars:4:'],
    ['a store that is not the first value', [facet('posFilter', STORE, '7 42*')], ''],
    ['a range that was reset', [price({ minValue: 0, maxValue: 0 })], ''],
    ['a range with one bound', [price({ selected: true, minValue: 2, maxValue: null })], ''],
    ['the mirror of the online switch', [facet('availableOnline', SWITCH, 'true* false')], ''],
  ])('is the same for a page and for a count with %s', (_, facets, terms) => {
    expect(listQuery(facets, false)).toBe(`${terms}availableOnline:false`);
    expect(countQuery(facets, '', false)).toBe(`${terms}availableOnline:false`);
  });

  it('holds the bounds of an unselected range only for a page', () => {
    const facets = [price({ minValue: 1, maxValue: 5 })];
    expect(listQuery(facets, true)).toBe('price:[1+TO+5]:availableOnline:true');
    expect(countQuery(facets, 'year:2025', 'ignore')).toBe('year:2025:availableOnline:ignore');
  });

  it('keeps its own signs on the wire, and cannot start another parameter', () => {
    expect(new UriParamEncoder().encodeValue('a:[2+TO+9],/?&x=ä #%')).toBe('a:%5B2+TO+9%5D,/?%26x%3D%C3%A4%20%23%25');
  });
});

it('reports a range that a person has moved, and not one that was reset', async () => {
  vi.useFakeTimers();
  const { all, instance, set } = render(FacetRangeComponent, {
    facet: price({ selected: true, minValue: 2, maxValue: 10 }),
  });
  const reported: Facet[] = [];
  instance.moved.subscribe((facet) => reported.push(facet));
  const slider = (lower: number, upper: number) =>
    all('ion-range')[0]?.dispatchEvent(new CustomEvent('ionInput', { detail: { value: { lower, upper } } }));

  set({ facet: price({ minValue: 0, maxValue: 0 }) });
  slider(1, 50);
  await vi.advanceTimersByTimeAsync(1000);
  expect(reported).toEqual([]);
  slider(1, 49);
  await vi.advanceTimersByTimeAsync(1000);
  expect(reported).toMatchObject([{ selected: true, minValue: 1, maxValue: 49 }]);
});

it.each<[Facet, string, number]>([
  [brands('a* b* c'), '2/3', 2],
  [brands('a* b*'), 'Alle', 2],
  [brands(''), '', 0],
  [facet('posFilter', STORE, '42*'), '1/1', 1],
  [facet('stars', RADIO, '3 4*'), '4', 0],
  [price({ selected: true, minValue: 0, maxValue: 10 }), 'CHF 1 – CHF 10', 0],
  [price({ minValue: 2, maxValue: 10 }), '', 0],
])('sums up the selection of facet %#', (chosen, statusText, valuesSelectedCount) => {
  expect(facetStatus(chosen, { all: 'Alle' })).toEqual({ statusText, valuesSelectedCount });
});

it.each([
  ['A B C D E store F', 'A B C store D E F'],
  ['A store B availableOnline', 'A store B'],
])('orders the facets %s as %s', (sent, shown) => {
  const facets = sent.split(' ').map((code) => facet(code, code === 'store' ? STORE : RADIO));
  expect(facetSections(facets).withPage.map(({ code }) => code)).toEqual(shown.split(' '));
});
