/*
 * Reports what people do with coupons and stamp passes: opening panels, filtering, sorting and
 * changing a status. COUPON_EVENTS holds the rules for analytics actions, STATUS_CHANGES those for
 * the features' own actions, which are read after completion. The rules look up their item or
 * wording first and return an empty value when there is none, so such cases send nothing.
 */
import { DcApiSetStatus } from '@app/coupons/coupons.actions';
import { type Dc, DcAction, type DcFilterType, type DcSortOption, DcStatus } from '@app/coupons/coupons.model';
import type { ProductListContext } from '@app/product/product-list-context.model';
import { DspApiSetStatus } from '@app/stamp-passes/stamp-passes.actions';
import type { Dsp } from '@app/stamp-passes/stamp-passes.model';
import { TrackListFilter, TrackListSort, TrackPanelOpen } from '../analytics.actions';
import {
  dcEventNameFromAction,
  dcItemParameters,
  dspEventNameFromAction,
  dspItemParameters,
  interactionParametersDcDsp,
} from '../parameters/coupon-parameters';
import type { EventParameters } from '../parameters/parameters';
import { type AnalyticsRecord, on, onEach } from './event-rule';

const FILTER_TYPES: Record<DcFilterType, string> = {
  show_hidden: 'show_hidden',
  objective: 'club',
  product_type: 'product_category:product_type',
};

/**
 * A sort option that is not listed gives no list_sort event.
 */
const SORT_TYPES: Partial<Record<DcSortOption, string>> = {
  OiNewest: 'newest',
  OiPrio: 'relevance',
  OiRtlongest: 'remaining_time_longest',
  OiRtshortest: 'remaining_time_shortest',
};

/**
 * The type equals the event's name unless a caller passes its own, as the status changes do with
 * their action.
 */
const interaction = (name: string, parameters: EventParameters, type = name): AnalyticsRecord => [
  name,
  'other',
  interactionParametersDcDsp(type),
  parameters,
];

/** The coupon or stamp pass whose page is shown. */
function shownItem(context?: ProductListContext) {
  // The context's obj is untyped, so the context's type decides how to read it; other types give
  // no item and so no panel event.
  const item = context?.obj as Pick<Dc | Dsp, 'code' | 'trackingName'> | undefined;
  if (context?.type === 'DcDetails') return item && dcItemParameters(item, item.code);
  return context?.type === 'DspDetails' && item && dspItemParameters(item.trackingName, item.code);
}

/** A group is marked as a whole, but reported as those of its coupons that are not used up. */
function affectedCodes({ dcSelection: { dc, codes }, action }: DcApiSetStatus['payload']): string[] {
  // Only setting or removing a favourite spreads to a group; other actions report the selected
  // codes.
  const marksGroup = dc.group && (action === DcAction.Favorite || action === DcAction.Unfavorite);
  if (!marksGroup) return codes;
  // With children A, B and C, of which A is complete, B and C are reported; if all are complete,
  // nothing is.
  return (dc.group?.children ?? []).filter(({ status }) => status !== DcStatus.COMPLETE).map(({ code }) => code);
}

export const COUPON_EVENTS = [
  on(TrackPanelOpen, ({ payload: { panelName, context } }) => {
    const item = shownItem(context);
    return item && interaction('panel_open', { ...item, content_panel: panelName });
  }),

  on(TrackListFilter, ({ payload: { context, filterType, filterValue } }) => {
    // An empty filter value still counts; only an undefined one stops the event.
    const filter_type = context.type === 'DcFilter' && filterValue !== undefined && FILTER_TYPES[filterType];
    return filter_type && interaction('list_filter', { filter_type, filter_value: filterValue });
  }),

  on(TrackListSort, ({ payload: { context, sortType } }) => {
    const sort_type = context.type === 'DcFilter' && SORT_TYPES[sortType];
    return sort_type && interaction('list_sort', { sort_type });
  }),
];

export const STATUS_CHANGES = [
  onEach(DcApiSetStatus, ({ payload }) => {
    const { dcSelection, action } = payload;
    const name = dcEventNameFromAction(action);
    // One event for each code; without a name the entries are falsy and onEach drops them.
    return affectedCodes(payload).map(
      (code) => name && interaction(name, dcItemParameters(dcSelection.dc, code), action),
    );
  }),

  on(DspApiSetStatus, ({ payload: { code, action }, rollbackPayload }) => {
    // The tracking name comes from the rollback data, which may be absent; the code comes from the
    // payload.
    const name = dspEventNameFromAction(action);
    return name && interaction(name, dspItemParameters(rollbackPayload?.dsp?.trackingName, code), action);
  }),
];
