import { SessionEnded } from '@app/auth/auth.actions';
import { TrackSearchEvent } from '@app/shell/analytics/analytics.actions';
import { brands, breakDown, type CatalogueApp, page, queryOf, startCatalogue } from '../catalogue.testing';
import { UpdateAvailableOnline } from '../filter/filter.actions';
import { CancelSearchWithoutNav, LoadSearchProducts, ResetSearchProducts, UpdateSearchTerms } from './search.actions';
import { SEARCH } from './search.selectors';

let app: CatalogueApp;

const search = () => app.store.selectSnapshot(SEARCH);
const rows = () => search().products.map(({ code }) => code);

beforeEach(async () => {
  app = await startCatalogue();
});

describe('suggestions', () => {
  it('count only for the latest term, which is asked for without its percent signs', () => {
    const tracked = app.watch(TrackSearchEvent);
    app.send(new UpdateSearchTerms({ searchTerm: 'mil', ignoreTrackSearchEvent: true }));
    const earlier = app.request('/type-ahead/mil');
    app.send(new UpdateSearchTerms({ searchTerm: '50%' }));
    expect(earlier.cancelled).toBe(true);
    expect(search().awaitsSuggestions).toBe(true);

    app.request('/type-ahead/50').flush({ products: [{ code: 'a' }], categories: [] });
    expect(search().awaitsSuggestions).toBe(false);
    expect(search()).toMatchObject({ searchTerms: '50%', searchResults: { products: [{ code: 'a' }] } });
    expect(tracked).toEqual([{ payload: { searchTerm: '50%' } }]);
  });

  it('do not bring a cancelled search back', () => {
    app.send(new UpdateSearchTerms({ searchTerm: 'mil' }));
    app.send(new CancelSearchWithoutNav());
    expect(app.requests('/type-ahead/mil')).toEqual([]);
  });

  it('and their term are gone for the next customer', () => {
    app.send(new UpdateSearchTerms({ searchTerm: 'mil' }));
    app.request('/type-ahead/mil').flush({ products: [{ code: 'a' }], categories: [] });
    app.send(new SessionEnded());
    expect(search().searchTerms).toBe('');
    expect(search().searchResults).toBeUndefined();
  });
});

describe('results', () => {
  beforeEach(() => {
    app.send(new LoadSearchProducts('milk'));
    app.request('/search/milk').flush(page('ab', 0, { facets: [brands('a* b')] }));
    app.send(new UpdateAvailableOnline(true));
    app.send(new LoadSearchProducts('milk', 1));
  });

  it('grow by a page that was asked for as the first one was', () => {
    const next = app.request('/search/milk');
    expect(queryOf(next)).toBe('currentPage=1&pageSize=20&query=brand:a:availableOnline:false');
    next.flush(page('c', 1));
    expect(rows()).toEqual(['a', 'b', 'c']);
  });

  it('of a new term start at page 0, without the rows, the filter or a late page of the old one', () => {
    app.send(new LoadSearchProducts('tea'));
    expect(app.requests('/search/milk')).toEqual([]);
    const first = app.request('/search/tea');
    expect(queryOf(first)).toBe('currentPage=0&pageSize=20&query=availableOnline:true');
    first.flush(page('x'));
    expect(rows()).toEqual(['x']);
  });

  it.each([
    ['fails', () => breakDown(app.request('/search/milk'))],
    ['is left', () => app.send(new ResetSearchProducts())],
  ])('are no longer under way when a page %s', (_, end) => {
    expect(search().searchIsActive).toBe(true);
    end();
    expect(search().searchIsActive).toBe(false);
    expect(app.requests('/search/milk')).toEqual([]);
  });
});
