import { inject, Injectable } from '@angular/core';
import type { StoreLocation } from '@app/locations/locations.model';
import { ApplyCurrentFilter as ApplyToOrders } from '@app/orders/orders.actions';
import { succeeds } from '@app/shared/loading/load-status';
import { injectTellFailure } from '@app/shared/loading/tell-failure';
import { ModalController } from '@common/ui/ionic';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';
import { ApplyCurrentFilter as ApplyToCategory } from '../product-category/product-category.actions';
import { ApplyCurentFilter as ApplyToSearch } from '../search/search.actions';
import type { Facet } from './facet.model';
import { FetchCurrentFilter, SetCurrentConfig, SetRollbackPoint, SetVst, UpdateFacet } from './filter.actions';
import { EMPTY_FILTER_CONFIG, type FilterConfig, FilterType } from './filter.model';
import { FilterSelectors } from './filter.selectors';
import { FiltersUnderWayService } from './filters-under-way.service';

const APPLY_ACTIONS = {
  [FilterType.PRODUCT_CATEGORY]: ApplyToCategory,
  [FilterType.SEARCH]: ApplyToSearch,
  [FilterType.ORDERS]: ApplyToOrders,
};

/** What the filter modal closes with when its filter was applied. */
export interface AppliedFilter {
  /** Resolves once the list has been loaded anew, with whether that succeeded. */
  reloaded: Promise<boolean>;
}

/** What every page of the filter modal does with the working copy. */
@Injectable({ providedIn: 'root' })
export class FilterEditorService {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalController);
  private readonly underWay = inject(FiltersUnderWayService);
  private readonly tellFailure = injectTellFailure();

  /** Starts from what the list shows, or will show in a moment. Whatever was edited and abandoned before is dropped. */
  start(id: string, type: FilterType): FilterConfig {
    const applied = this.underWay.wanted(id) ?? EMPTY_FILTER_CONFIG;
    this.store.dispatch(new SetCurrentConfig({ ...applied, type, listId: id }));
    return applied;
  }

  /** Resolves with whether the new counts came. If not, the change has been taken back, that of the store included. */
  changeFacet(id: string, facet: Facet, vst?: StoreLocation | null): Promise<boolean> {
    this.store.dispatch(new SetRollbackPoint());
    if (vst !== undefined) this.store.dispatch(new SetVst(vst));
    this.store.dispatch(new UpdateFacet(facet));
    return succeeds(this.store.dispatch(new FetchCurrentFilter(id)));
  }

  /** Closes the modal at once; the list loads behind it. */
  apply(): void {
    const filter = this.store.selectSnapshot(FilterSelectors.currentFilter);
    const { type, listId } = filter;
    if (!type || !listId) return;
    const load$ = this.underWay.follow(listId, filter, this.store.dispatch(new APPLY_ACTIONS[type]()));
    const reloaded = succeeds(load$.pipe(this.tellFailure));
    this.modals.dismiss({ reloaded } satisfies AppliedFilter).catch(ignore);
  }
}
