import { inject, Injectable } from '@angular/core';
import { SessionEnded } from '@app/auth/auth.actions';
import type { Product } from '@app/product/product.model';
import { ProductListService } from '@app/product/product-list.service';
import { ProductsService } from '@app/product/products.service';
import { ListLoads } from '@app/shared/loading/list-loads';
import { TrackSearchEvent } from '@app/shell/analytics/analytics.actions';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { Action, State, type StateContext, Store } from '@ngxs/store';
import { EMPTY, mergeMap, tap } from 'rxjs';
import { ResetConfig, SetConfig, UpdateAvailableOnline } from '../filter/filter.actions';
import {
  configOf,
  type FilterConfig,
  FilterType,
  firstPageRequest,
  isOnlineOnly,
  pageRequest,
  withNextPage,
  withRenewed,
} from '../filter/filter.model';
import { FilterSelectors } from '../filter/filter.selectors';
import { RenewListedProduct } from '../product-category/product-category.actions';
import {
  ApplyCurentFilter,
  CancelSearch,
  CancelSearchWithoutNav,
  LoadSearchProducts,
  ResetSearchProducts,
  UpdateSearchTerms,
} from './search.actions';
import { SEARCH, type SearchStateModel } from './search.selectors';

const NO_RESULTS = { resultsTerm: null, products: [], availableOnline: false, listType: null, suggestion: null };
const NO_SEARCH: SearchStateModel = {
  searchIsActive: false,
  searchTerms: '',
  awaitsSuggestions: false,
  ...NO_RESULTS,
};

type Context = StateContext<SearchStateModel>;

interface Wanted {
  term: string;
  request: ReturnType<typeof pageRequest>;
  availableOnline: boolean;
  filter?: FilterConfig;
  /** The results that stay in front of the page. */
  held?: Product[];
}

/** The term being typed with its suggestions, and the paged results of a search. */
@State({ name: SEARCH, defaults: NO_SEARCH })
@Injectable()
export class SearchState {
  private readonly store = inject(Store);
  private readonly productsService = inject(ProductsService);
  private readonly productListService = inject(ProductListService);
  private readonly suggestions = new ListLoads();
  private readonly results = new ListLoads();

  @Action(UpdateSearchTerms)
  suggest(ctx: Context, { payload: { searchTerm, ignoreTrackSearchEvent } }: UpdateSearchTerms) {
    if (!ignoreTrackSearchEvent) ctx.dispatch(new TrackSearchEvent({ searchTerm }));
    const suggestions$ = this.productsService.searchTypeAhead(searchTerm.replaceAll('%', '')).pipe(
      tap({
        subscribe: () => ctx.patchState({ awaitsSuggestions: true }),
        finalize: () => ctx.patchState({ awaitsSuggestions: false }),
      }),
    );
    return this.suggestions
      .replacing(suggestions$)
      .pipe(tap((searchResults) => ctx.patchState({ searchIsActive: true, searchTerms: searchTerm, searchResults })));
  }

  @Action(CancelSearch)
  cancelAndGoBack(ctx: Context) {
    this.cancel(ctx);
    return ctx.dispatch(new NavigateBack());
  }

  /** Every header shows the term, so it must not stay for the next customer. */
  @Action([CancelSearchWithoutNav, SessionEnded])
  cancel(ctx: Context) {
    this.suggestions.cancel();
    this.results.cancel();
    ctx.setState(NO_SEARCH);
  }

  @Action(LoadSearchProducts)
  load(ctx: Context, { searchTerms: term, page }: LoadSearchProducts) {
    const { resultsTerm, products: held, availableOnline } = ctx.getState();
    if (term === resultsTerm && held.length && page > 0) {
      const filter = this.store.selectSnapshot(FilterSelectors.getFilterConfig(FilterType.SEARCH));
      const wanted = { term, request: pageRequest(filter, page), availableOnline, filter, held };
      return this.results.appending(this.fetch(ctx, wanted));
    }
    ctx.patchState({ ...NO_RESULTS, resultsTerm: term });
    const wanted = { term, request: firstPageRequest(), availableOnline: this.sharedSwitch() };
    return this.results.replacing(this.fetch(ctx, wanted));
  }

  @Action(ApplyCurentFilter)
  applyFilter(ctx: Context) {
    const filter = this.store.selectSnapshot(FilterSelectors.currentFilter);
    const term = filter.freeTextSearch || ctx.getState().resultsTerm;
    if (!term) return EMPTY;
    const availableOnline = isOnlineOnly(filter, this.sharedSwitch());
    return this.results
      .replacing(this.fetch(ctx, { term, request: firstPageRequest(filter), availableOnline, filter }))
      .pipe(tap(() => ctx.dispatch(new UpdateAvailableOnline(availableOnline))));
  }

  @Action(RenewListedProduct)
  renewProduct(ctx: Context, { product }: RenewListedProduct) {
    ctx.patchState({ products: withRenewed(ctx.getState().products, product) });
  }

  @Action(ResetSearchProducts)
  forgetResults(ctx: Context, { id }: ResetSearchProducts) {
    if (this.results.isBusy()) ctx.patchState({ searchIsActive: false });
    this.results.cancel();
    ctx.patchState(NO_RESULTS);
    return ctx.dispatch(new ResetConfig(id));
  }

  private sharedSwitch(): boolean {
    return this.store.selectSnapshot(FilterSelectors.onlineAvailable);
  }

  private fetch(ctx: Context, { term, request, availableOnline, filter, held = [] }: Wanted) {
    return this.productListService.getProductsSearch(request, term, availableOnline).pipe(
      tap({
        subscribe: () => ctx.patchState({ searchIsActive: true }),
        error: () => ctx.patchState({ searchIsActive: false }),
      }),
      mergeMap((reply) => {
        const { listType = null, suggestion = null } = reply;
        const products = withNextPage(held, reply.products);
        ctx.patchState({ products, availableOnline, listType, suggestion, searchIsActive: false });
        return ctx.dispatch(
          new SetConfig(FilterType.SEARCH, configOf(reply, FilterType.SEARCH, filter?.vstToFilterBy)),
        );
      }),
    );
  }
}
