import { inject, Injectable } from '@angular/core';
import type { StoreLocation } from '@app/locations/locations.model';
import { ListLoads } from '@app/shared/loading/list-loads';
import { StateStorageService } from '@common/storage/state-storage.service';
import { ignore } from '@common/utils/ignore';
import { Action, type NgxsOnInit, State, type StateContext } from '@ngxs/store';
import { EMPTY, tap } from 'rxjs';
import { categoryOfList } from '../product-category/product-category.model';
import { withoutSelection } from './facet.model';
import {
  FetchCurrentFilter,
  ResetConfig,
  ResetFacets,
  ResetSort,
  SetConfig,
  SetCurrentConfig,
  SetRollbackPoint,
  SetVst,
  SetVstActionsMagazin,
  UpdateAvailableOnline,
  UpdateFacet,
  UpdateSort,
} from './filter.actions';
import { configOf, EMPTY_FILTER_CONFIG, type FilterConfig, FilterType, isOnlineOnly } from './filter.model';
import { FILTER, type FilterStateModel } from './filter.selectors';
import { FilterService } from './filter.service';

const MAGAZINE_STORE_KEY = 'filter_location_actionsmagazin';

type Context = StateContext<FilterStateModel>;

/** How each list on screen is filtered, and one working copy that the filter modal edits until it is applied. */
@State<FilterStateModel>({
  name: FILTER,
  defaults: {
    isLoading: false,
    availableOnline: false,
    locationActionsMagazin: null,
    data: {},
    currentFilter: EMPTY_FILTER_CONFIG,
  },
})
@Injectable()
export class FilterState implements NgxsOnInit {
  private readonly filterService = inject(FilterService);
  private readonly storage = inject(StateStorageService);
  private readonly counts = new ListLoads();

  ngxsOnInit(ctx: Context): void {
    void this.storage.getItem<StoreLocation>(MAGAZINE_STORE_KEY).then((stored) => {
      if (stored && !ctx.getState().locationActionsMagazin) ctx.patchState({ locationActionsMagazin: stored });
    });
  }

  @Action(SetVstActionsMagazin)
  chooseMagazineStore(ctx: Context, { vst }: SetVstActionsMagazin) {
    ctx.patchState({ locationActionsMagazin: vst });
    this.storage.setItem(MAGAZINE_STORE_KEY, vst)?.catch(ignore);
  }

  @Action(UpdateAvailableOnline)
  switchAvailableOnline(ctx: Context, { availableOnline }: UpdateAvailableOnline) {
    ctx.patchState({ availableOnline });
  }

  @Action(SetConfig)
  setConfig(ctx: Context, { id, filterConfig }: SetConfig) {
    ctx.patchState({ data: { ...ctx.getState().data, [id]: filterConfig } });
  }

  @Action(ResetConfig)
  resetConfig(ctx: Context, { id }: ResetConfig) {
    const data = { ...ctx.getState().data };
    delete data[id];
    ctx.patchState({ data });
    this.startEditing(ctx, { filterConfig: EMPTY_FILTER_CONFIG });
  }

  @Action(SetCurrentConfig)
  startEditing(ctx: Context, { filterConfig }: SetCurrentConfig) {
    this.counts.cancel();
    ctx.patchState({ currentFilter: filterConfig, rollbackPoint: undefined, isLoading: false });
  }

  /** While a count is under way the working copy's numbers do not fit its facets, so the earlier point stays. */
  @Action(SetRollbackPoint)
  setRollbackPoint(ctx: Context) {
    const { currentFilter, rollbackPoint, isLoading } = ctx.getState();
    if (!isLoading || !rollbackPoint) ctx.patchState({ rollbackPoint: currentFilter });
  }

  @Action(UpdateFacet)
  updateFacet(ctx: Context, { facet }: UpdateFacet) {
    edit(ctx, { facets: ctx.getState().currentFilter.facets.map((held) => (held.code === facet.code ? facet : held)) });
  }

  @Action(SetVst)
  chooseStore(ctx: Context, { vst }: SetVst) {
    edit(ctx, { vstToFilterBy: vst });
  }

  /** A sort needs no count, so a count that fails does not take it back. */
  @Action(UpdateSort)
  chooseSort(ctx: Context, { code }: UpdateSort) {
    const { currentFilter, rollbackPoint } = ctx.getState();
    ctx.patchState({
      currentFilter: withSort(currentFilter, code),
      rollbackPoint: rollbackPoint && withSort(rollbackPoint, code),
    });
  }

  @Action(ResetFacets)
  resetFacets(ctx: Context, { id }: ResetFacets) {
    this.setRollbackPoint(ctx);
    edit(ctx, { facets: ctx.getState().currentFilter.facets.map(withoutSelection), vstToFilterBy: null });
    return this.count(ctx, { id });
  }

  @Action(ResetSort)
  resetSort(ctx: Context, { id }: ResetSort) {
    this.setRollbackPoint(ctx);
    edit(ctx, withSort(ctx.getState().currentFilter, undefined));
    return this.count(ctx, { id });
  }

  @Action(FetchCurrentFilter)
  count(ctx: Context, { id }: FetchCurrentFilter) {
    const { currentFilter: asked, availableOnline } = ctx.getState();
    const { type, listId, vstToFilterBy } = asked;
    if (!type) return EMPTY;

    ctx.patchState({ isLoading: true });
    return this.counts.replacing(this.fetchCounts(id, asked, isOnlineOnly(asked, availableOnline))).pipe(
      tap({
        next: (reply) => {
          const counted = { ...configOf(reply, type, vstToFilterBy), listId };
          const sort = ctx.getState().currentFilter.pagination?.sort;
          const wasSortedMeanwhile = sort !== asked.pagination?.sort;
          ctx.patchState({ currentFilter: wasSortedMeanwhile ? withSort(counted, sort) : counted, isLoading: false });
        },
        error: () => {
          const { rollbackPoint, currentFilter } = ctx.getState();
          ctx.patchState({ currentFilter: rollbackPoint ?? currentFilter, rollbackPoint: undefined, isLoading: false });
        },
      }),
    );
  }

  private fetchCounts(id: string, filter: FilterConfig, online: boolean) {
    if (filter.type === FilterType.SEARCH) return this.filterService.fetchCurrentFilterSearch(filter, online);
    if (filter.type === FilterType.ORDERS) return this.filterService.fetchCurrentFilterOrders(filter, online);
    return this.filterService.fetchCurrentFilterCategory(categoryOfList(id), filter, online);
  }
}

function edit(ctx: Context, changes: Partial<FilterConfig>): void {
  ctx.patchState({ currentFilter: { ...ctx.getState().currentFilter, ...changes } });
}

function withSort(config: FilterConfig, sort: string | undefined): FilterConfig {
  return {
    ...config,
    pagination: config.pagination && { ...config.pagination, sort },
    sorts: config.sorts.map((option) => ({ ...option, selected: option.code === sort })),
  };
}
