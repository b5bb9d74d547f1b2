/*
 * Narrows a coupon list to the customer's choices, puts it in order and sums the choices up in one
 * line. The functions keep no state and leave the lists and settings they are given unchanged.
 * Codes within one selection are alternatives, while the different kinds of choice restrict
 * together.
 */
import { dcSort } from './coupon-orders';
import { dcsForApp, isHidden, isVisible } from './coupon-rules';
import { type Dc, type DcFilterOptions, type DcFilterSortSettings, DcSortOption } from './coupons.model';

type Text = (key: string, params?: Record<string, unknown>) => string;

export const NO_FILTER: DcFilterSortSettings = {
  showHiddenCoupons: false,
  selectedObjectives: [],
  selectedProductTypes: [],
  selectedSortOption: DcSortOption.OiPrio,
};

export const hasObjective = (dc: Dc, code: string) => dc.objective === code;
/**
 * A coupon without product types answers to no code, so choosing any product type leaves it out.
 */
export const hasProductType = (dc: Dc, code: string) => !!dc.productTypes?.includes(code);

/** The app's coupons that pass the settings, in their order. `includeHidden` takes hidden and visible ones together. */
export function filterAndSort(dcs: Dc[], settings: DcFilterSortSettings, includeHidden = false): Dc[] {
  const { showHiddenCoupons, selectedObjectives, selectedProductTypes, selectedSortOption } = settings;
  // A coupon without a display status fails both tests, so only `includeHidden` lets it through.
  const isListed = showHiddenCoupons ? isHidden : isVisible;
  const passing = dcsForApp(dcs)
    .filter((dc) => includeHidden || isListed(dc))
    .filter((dc) => !selectedObjectives.length || selectedObjectives.some((code) => hasObjective(dc, code)))
    .filter((dc) => !selectedProductTypes.length || selectedProductTypes.some((code) => hasProductType(dc, code)));
  // For an order it does not know, `dcSort` returns its input. Here that is the new array from the
  // filters, not the caller's own.
  return dcSort(passing, selectedSortOption);
}

/** Drops the choices that no coupon answers to any more, since the filter would no longer offer to undo them. */
export function updateFilterSortSettingsFromDcs(dcs: Dc[], settings: DcFilterSortSettings): DcFilterSortSettings {
  // The set removes repeated codes: ['02', '09', '02'] becomes ['02'] if no coupon has 09.
  const stillInUse = (codes: string[], has: (dc: Dc, code: string) => boolean) =>
    [...new Set(codes)].filter((code) => dcs.some((dc) => has(dc, code)));
  return {
    ...settings,
    showHiddenCoupons: settings.showHiddenCoupons && dcs.some(isHidden),
    selectedObjectives: stillInUse(settings.selectedObjectives, hasObjective),
    selectedProductTypes: stillInUse(settings.selectedProductTypes, hasProductType),
  };
}

/** A single choice is named, and several are counted. */
export function filterSummary(
  { showHiddenCoupons, selectedObjectives, selectedProductTypes }: DcFilterSortSettings,
  { objectives, productTypes }: Pick<DcFilterOptions, 'objectives' | 'productTypes'>,
  text: Text,
): string {
  // A code that the options do not list gives undefined but keeps its place, so it still counts
  // below.
  const names = [
    ...(showHiddenCoupons ? [text('app.dc.filter.summary.hidden')] : []),
    ...selectedObjectives.map((code) => objectives.find((row) => row.code === code)?.name),
    ...selectedProductTypes.map((code) => productTypes.find((row) => row.code === code)?.name),
  ];
  if (names.length > 1) return text('app.dc.filter.numOfSelectedFilters', { selectedFiltersCount: names.length });
  return names[0] ?? '';
}
