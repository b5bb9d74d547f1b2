import { TestBed } from '@angular/core/testing';
import type { StoreLocation } from '@app/locations/locations.model';
import { brands, breakDown, type CatalogueApp, facet, page, queryOf, startCatalogue } from '../catalogue.testing';
import { magazineQuery } from '../filter/facet-query.model';
import { FacetType } from '../filter/facet.model';
import { FilterEditorService } from '../filter/filter-editor.service';
import { SetCurrentConfig, SetVstActionsMagazin, UpdateAvailableOnline } from '../filter/filter.actions';
import { configOf, FilterType } from '../filter/filter.model';
import { FilterSelectors } from '../filter/filter.selectors';
import {
  ApplyCurrentFilter,
  LoadCategoryProducts,
  LoadCategoryProductsWithDeeplink,
  ReloadCategoryProducts,
  ResetCategoryProducts,
} from './product-category.actions';
import { newListId } from './product-category.model';
import { ProductCategorySelectors } from './product-category.selectors';

const LIST = newListId('m_1011');
const BERN = { vstId: '42', name: 'Bern' } as StoreLocation;
const CHUR = { vstId: '7', name: 'Chur' } as StoreLocation;

let app: CatalogueApp;

const request = () => app.request('/category/m_1011');
const config = () => app.store.selectSnapshot(FilterSelectors.getFilterConfig(LIST));

function rows(listId = LIST) {
  const entry = app.store.selectSnapshot(ProductCategorySelectors.productCategory(listId));
  return entry?.products.map(({ code }) => code).join('');
}

function editFilter(vst: StoreLocation) {
  const pagination = { currentPage: 0, pageSize: 1, totalPages: 9, totalResults: 9, sort: 'price' };
  const counted = { facets: [brands('a* b')], pagination, categoryCode: 'another' };
  app.send(new SetCurrentConfig({ ...configOf(counted, FilterType.PRODUCT_CATEGORY, vst), listId: LIST }));
}

beforeEach(async () => {
  app = await startCatalogue();
  app.send(new LoadCategoryProducts(LIST));
  request().flush(page('ab', 0, { facets: [brands('a b*')] }));
});

it('appends a page that was asked for as the first one was, without a product that it already shows', () => {
  app.send(new UpdateAvailableOnline(true));
  app.send(new LoadCategoryProducts(LIST, 1));
  const next = request();
  expect(queryOf(next)).toBe('currentPage=1&pageSize=20&query=brand:b:availableOnline:false');
  next.flush(page('bcd', 1));
  expect(rows()).toBe('abcd');
});

it('starts afresh and without filters at page 0', () => {
  app.send(new LoadCategoryProducts(LIST, 0));
  const first = request();
  expect(queryOf(first)).toBe('currentPage=0&pageSize=20&query=availableOnline:false');
  first.flush(page('xy'));
  expect(rows()).toBe('xy');
});

it.each([new ReloadCategoryProducts(LIST), new ApplyCurrentFilter(), new ResetCategoryProducts(LIST)])(
  'drops a page that %o has overtaken',
  (action) => {
    editFilter(BERN);
    app.send(new LoadCategoryProducts(LIST, 1));
    const overtaken = request();
    app.send(action);
    expect(overtaken.cancelled).toBe(true);
  },
);

it('stays as it is when a page fails', () => {
  app.send(new LoadCategoryProducts(LIST, 1));
  breakDown(request());
  expect(rows()).toBe('ab');
  expect(config()?.pagination?.currentPage).toBe(0);
});

it('applies a filter to the list that it was edited for, whose store then outlasts a reload', () => {
  const inBern = page('x', 0, { facets: [facet('posFilter', FacetType.VEMOPOSFILTER, '42*')] });
  editFilter(BERN);
  app.send(new ApplyCurrentFilter());
  const applied = request();
  expect(queryOf(applied)).toBe('currentPage=0&pageSize=20&sort=price&query=brand:a:availableOnline:false');
  applied.flush(inBern);
  expect(rows()).toBe('x');

  editFilter(CHUR);
  app.send(new ReloadCategoryProducts(LIST));
  request().flush(inBern);
  expect(config()?.vstToFilterBy).toEqual(BERN);
  expect(config()?.facets[0]?.statusText).toBe('Bern');
});

it('is reloaded with the filter that was applied last, although its answer has not come yet', () => {
  editFilter(BERN);
  TestBed.inject(FilterEditorService).apply();
  for (const isOnlineOnly of [true, false]) {
    app.send(new UpdateAvailableOnline(isOnlineOnly));
    app.send(new ReloadCategoryProducts(LIST));
  }
  const latest = request();
  expect(queryOf(latest)).toBe('currentPage=0&pageSize=20&sort=price&query=brand:a:availableOnline:false');

  // After a failure, the list goes on as it is still shown.
  breakDown(latest);
  app.send(new ReloadCategoryProducts(LIST));
  expect(queryOf(request())).toBe('currentPage=0&pageSize=20&query=brand:b:availableOnline:false');
});

it('is untouched by a second list of its category coming and going', () => {
  const second = newListId('m_1011');
  app.send(new LoadCategoryProducts(second));
  request().flush(page('xy'));
  app.send(new ResetCategoryProducts(second));
  expect(rows(second)).toBeUndefined();
  expect(rows()).toBe('ab');
});

it('keeps the magazine apart from the offers list, and forgets it with its store', () => {
  const magazine = () => app.store.selectSnapshot(ProductCategorySelectors.productCategoryDownloadCms);
  app.send(new SetVstActionsMagazin(BERN));
  app.send(new LoadCategoryProductsWithDeeplink('m_1011', magazineQuery(BERN.vstId)));
  request().flush(page('xy', 0, { cmsDownload: 'bern.pdf' }));
  expect(rows()).toBe('ab');

  app.send(new SetVstActionsMagazin({ ...BERN, isFavorite: true }));
  expect(magazine()).toBe('bern.pdf');
  app.send(new SetVstActionsMagazin(CHUR));
  expect(magazine()).toBeUndefined();
});
