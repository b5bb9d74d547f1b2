import { TestBed } from '@angular/core/testing';
import type { StoreLocation } from '@app/locations/locations.model';
import { elapse } from '@testing/app';
import { brands, breakDown, type CatalogueApp, facet, page, queryOf, startCatalogue } from '../catalogue.testing';
import { FacetType } from './facet.model';
import { FilterEditorService } from './filter-editor.service';
import {
  ResetFacets,
  ResetSort,
  SetConfig,
  SetCurrentConfig,
  SetVstActionsMagazin,
  UpdateSort,
} from './filter.actions';
import { configOf, FilterType } from './filter.model';
import { FilterSelectors } from './filter.selectors';

const LIST = 'fruit#7';
const BERN = { vstId: '42', name: 'Bern' } as StoreLocation;
const SORTS = [
  { code: 'name', selected: false },
  { code: 'price', selected: false },
];

let app: CatalogueApp;

const counted = (words: string, totalResults: number) => ({
  facets: [brands(words)],
  sorts: SORTS,
  pagination: { currentPage: 0, pageSize: 1, totalPages: totalResults, totalResults },
});
const workingCopy = () => app.store.selectSnapshot(FilterSelectors.currentFilter);
const countRequest = () => app.request('/category/fruit');

function edit(words: string, type: FilterType = FilterType.PRODUCT_CATEGORY) {
  app.send(new SetCurrentConfig({ ...configOf({ ...counted(words, 45), freeTextSearch: 'a/b' }, type), listId: LIST }));
}

function choose(words: string, vst?: StoreLocation) {
  void TestBed.inject(FilterEditorService).changeFacet(LIST, brands(words), vst);
}

beforeEach(async () => {
  app = await startCatalogue();
});

it.each([
  [FilterType.PRODUCT_CATEGORY, '/products/category/fruit', ''],
  [FilterType.SEARCH, '/products/search/a%2Fb', ''],
  [FilterType.ORDERS, '/orders', '&includeOffline=true'],
])('counts a filter of type %s at %s', (type, path, further) => {
  edit('a b', type);
  app.send(new UpdateSort('price'));
  choose('a* b');
  expect(queryOf(app.request(path))).toBe(
    `currentPage=0&pageSize=1&sort=price&query=brand:a:availableOnline:false${further}`,
  );
});

it('shows only the counts of the latest change', () => {
  edit('a b');
  choose('a* b');
  const earlier = countRequest();
  choose('a* b*');
  expect(earlier.cancelled).toBe(true);
  expect(app.store.selectSnapshot(FilterSelectors.loading)).toBe(true);

  countRequest().flush(counted('a* b*', 9));
  expect(workingCopy()).toMatchObject({ listId: LIST, pagination: { totalResults: 9 } });
  expect(app.store.selectSnapshot(FilterSelectors.loading)).toBe(false);
});

it('goes back to the last filter that was counted, store included, when a count fails', () => {
  edit('a b');
  const before = workingCopy();
  choose('a* b', BERN);
  choose('a* b*');
  breakDown(countRequest());
  expect(workingCopy()).toEqual(before);
  expect(app.store.selectSnapshot(FilterSelectors.loading)).toBe(false);
});

it.each(['arrives', 'fails'])('keeps a sort that was chosen before a count %s', (outcome) => {
  edit('a b');
  choose('a* b');
  app.send(new UpdateSort('price'));
  if (outcome === 'fails') breakDown(countRequest());
  else countRequest().flush(counted('a* b', 3));
  expect(workingCopy().pagination?.sort).toBe('price');
  expect(workingCopy().sorts.find(({ selected }) => selected)?.code).toBe('price');
});

it('drops a count that was asked for in an earlier opening', () => {
  edit('a b');
  choose('a* b');
  edit('a b');
  expect(app.requests('/category/fruit')).toEqual([]);
});

it.each([
  [new ResetFacets(LIST), 'sort=price&query=availableOnline:false'],
  [new ResetSort(LIST), 'query=brand:a:availableOnline:false'],
])('asks without what %o resets, and keeps it when that fails', (reset, query) => {
  edit('a* b');
  app.send(new UpdateSort('price'));
  const before = workingCopy();
  app.send(reset);
  const request = countRequest();
  expect(queryOf(request)).toBe(`currentPage=0&pageSize=1&${query}`);
  breakDown(request);
  expect(workingCopy()).toEqual(before);
});

it('counts each chosen value as a filter, but not the online switch', () => {
  const facets = [
    { ...brands('a* b* c'), valuesSelectedCount: 2 },
    facet('stars', FacetType.VEMORADIOBOX, '3*'),
    facet('posFilter', FacetType.VEMOPOSFILTER, '42*'),
    facet('availableOnline', FacetType.CATEGORYOPTIONSCHECKBOX, 'true* false'),
  ];
  app.send(new SetConfig(LIST, configOf(page('', 0, { facets }), FilterType.PRODUCT_CATEGORY)));
  expect(app.store.selectSnapshot(FilterSelectors.selectedFilterCount(LIST))).toBe(4);
});

it('still knows the store of the magazine after a restart', async () => {
  app.send(new SetVstActionsMagazin(BERN));
  await elapse();
  app = await startCatalogue();
  expect(app.store.selectSnapshot(FilterSelectors.locationActionsMagazin)).toEqual(BERN);
});
