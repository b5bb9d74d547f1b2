import { computed, inject, Injectable, signal } from '@angular/core';
import { ProductListContextType } from '@app/product/product-list-context.model';
import { selectWith } from '@app/shared/select-with';
import { TrackListFilter } from '@app/shell/analytics/analytics.actions';
import { Store } from '@ngxs/store';
import { Subject } from 'rxjs';
import { hasObjective, hasProductType, NO_FILTER } from '../coupon-filters';
import { clubOf, codesOf, dcCount, isHidden } from '../coupon-rules';
import { DcApplyFilterSortSettings } from '../coupons.actions';
import { type DcFilterSortSettings, DcFilterType, type DcProductType, type DcSortOption } from '../coupons.model';
import { DcSelectors } from '../coupons.selectors';

/** The copy of the settings that both pages of the filter modal work on. It lives and ends with the modal. */
@Injectable()
export class DcFilterDraft {
  private readonly store = inject(Store);
  private readonly allObjectives = this.store.selectSignal(DcSelectors.objectives);
  private readonly allProductTypes = this.store.selectSignal(DcSelectors.productTypes);

  private readonly temporaryFilterSortSettings = signal({
    ...NO_FILTER,
    ...this.store.selectSnapshot(DcSelectors.filterSortSettings),
  });
  readonly settings = this.temporaryFilterSortSettings.asReadonly();
  /** The customer has applied or cancelled. */
  readonly finished = new Subject<void>();

  private readonly results = selectWith(() => DcSelectors.allDcForFilterSortSettings(this.settings()));
  readonly totalResults = computed(() => dcCount(this.results()));

  // Each section offers what the coupons carry that pass the other choices.
  private readonly ofAnyObjective = selectWith(() =>
    DcSelectors.allDcForFilterSortSettings({ ...this.settings(), selectedObjectives: [] }, true),
  );
  private readonly ofAnyProductType = selectWith(() =>
    DcSelectors.allDcForFilterSortSettings({ ...this.settings(), selectedProductTypes: [] }),
  );

  readonly offersHidden = computed(() => this.settings().showHiddenCoupons || this.ofAnyObjective().some(isHidden));

  readonly objectives = computed(() =>
    this.allObjectives()
      .filter(clubOf)
      .filter(({ code }) => this.ofAnyObjective().some((dc) => hasObjective(dc, code))),
  );

  readonly productTypes = computed(() =>
    this.allProductTypes().filter(({ code }) => this.ofAnyProductType().some((dc) => hasProductType(dc, code))),
  );

  switchHidden(showHiddenCoupons: boolean): void {
    this.change({ showHiddenCoupons });
    if (showHiddenCoupons) this.track(DcFilterType.ShowHidden, DcFilterType.ShowHidden);
  }

  switchObjective(objective: DcProductType, isOn: boolean): void {
    this.change({
      selectedObjectives: switched(this.objectives(), this.settings().selectedObjectives, objective, isOn),
    });
    if (isOn) this.track(DcFilterType.Objective, objective.nameTracking);
  }

  switchProductType(type: DcProductType, isOn: boolean): void {
    this.change({
      selectedProductTypes: switched(this.productTypes(), this.settings().selectedProductTypes, type, isOn),
    });
    if (isOn) this.track(DcFilterType.ProductType, type.nameTracking);
  }

  resetProductTypes(): void {
    this.change({ selectedProductTypes: [] });
  }

  sortBy(selectedSortOption: DcSortOption): void {
    this.change({ selectedSortOption });
  }

  applyFilterSortSettings(): void {
    this.store.dispatch(new DcApplyFilterSortSettings(this.settings()));
    this.finished.next();
  }

  cancelFiltering(): void {
    this.finished.next();
  }

  private change(changed: Partial<DcFilterSortSettings>): void {
    this.temporaryFilterSortSettings.update((settings) => ({ ...settings, ...changed }));
  }

  private track(filterType: DcFilterType, filterValue: string): void {
    const context = { type: ProductListContextType.DcFilter };
    this.store.dispatch(new TrackListFilter({ context, filterType, filterValue }));
  }
}

/** The codes that are on after one row was switched: only rows that are offered, in their order. */
function switched(offered: DcProductType[], selected: string[], row: DcProductType, isOn: boolean): string[] {
  return codesOf(offered.filter(({ code }) => (code === row.code ? isOn : selected.includes(code))));
}
