import type { Dc, DcAction } from '@app/coupons/coupons.model';
import type { ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import type { DspAction } from '@app/stamp-passes/stamp-passes.model';

const DC_EVENTS: Partial<Record<DcAction, string>> = {
  Activate: 'dbs_activate',
  Deactivate: 'dbs_deactivate',
  Favorite: 'dbs_favorite',
  Unfavorite: 'dbs_unfavorite',
};

const DSP_EVENTS: Record<DspAction, string> = {
  Activate: 'dbs_activate',
  Deactivate: 'dbs_deactivate',
  Hide: 'dbs_hide',
  Unhide: 'dbs_unhide',
};

const DC_DSP_CONTEXTS: (ProductListContextType | undefined)[] = [
  'DcDetails',
  'DcDetailsProducts',
  'DcAllProducts',
  'DspDetails',
  'DspDetailsProducts',
  'DspAllProducts',
];

export const dcEventNameFromAction = (action: DcAction) => DC_EVENTS[action];

export const dspEventNameFromAction = (action: DspAction): string | undefined => DSP_EVENTS[action];

export const interactionParametersDcDsp = (type: string) => ({ dbs_interaction: 1, dbs_interaction_type: type });

export const interactionParametersDcDspFromContext = (context: ProductListContext | undefined, type: string) =>
  DC_DSP_CONTEXTS.includes(context?.type) && interactionParametersDcDsp(type);

export const dcItemParameters = (dc: Dc, id: string) => ({
  dbs_type: 'bon',
  dbs_id: id,
  dbs_title: dc.trackingName,
  dbs_is_sammelbon: Boolean(dc.group),
});

export const dspItemParameters = (title: string | undefined, id: string) => ({
  dbs_type: 'sammelpass',
  dbs_id: id,
  dbs_title: title,
  dbs_is_sammelbon: true,
});
