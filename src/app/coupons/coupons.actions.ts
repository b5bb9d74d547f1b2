/*
 * Messages through which pages and services ask the NGXS store to load or change coupons. NGXS
 * matches an action to its handlers by the static `type`, so each string must stay unique. A
 * change carries a `DcSelection`, which names the coupon acted on and the codes to send.
 */
import type { CachedActionPayload } from '@common/cache/cache.model';
import type { DcFilterSortSettings, DcSelection, DcSetStatusPayload } from './coupons.model';

/** Loads all that the coupon screens show. They dispatch it at every entry. */
export class DcLoadFromBackend {
  static readonly type = '[DC] Laod data from Backend';
  /**
   * `injectLoadCoupons` passes false when the list is loaded but lacks a coupon that the page
   * needs.
   */
  constructor(readonly enableActionCaching: CachedActionPayload) {}
}

export class DcUpdate {
  static readonly type = '[DC] update dcs';
}

export class DcProductTypesUpdate {
  static readonly type = '[DC] update product-types';
}

/**
 * Also sent again after a refusal at the limit: with 5 codes and 3 places left, the customer may
 * agree to activate the first 3.
 */
export class DcActivate {
  static readonly type = '[DC] activate';
  constructor(readonly dcSelection: DcSelection) {}
}

/**
 * `DcChangesService.send` takes the class as a parameter and builds it from a selection alone, so
 * the six changes must keep the same constructor.
 */
export class DcDeactivate {
  static readonly type = '[DC] deactivate';
  constructor(readonly dcSelection: DcSelection) {}
}

export class DcFavorite {
  static readonly type = '[DC] favorite';
  constructor(readonly dcSelection: DcSelection) {}
}

export class DcUnfavorite {
  static readonly type = '[DC] unfavorite';
  constructor(readonly dcSelection: DcSelection) {}
}

export class DcHide {
  static readonly type = '[DC] hide';
  constructor(readonly dcSelection: DcSelection) {}
}

export class DcUnhide {
  static readonly type = '[DC] unhide';
  constructor(readonly dcSelection: DcSelection) {}
}

/** The request in which the six changes above end. */
export class DcApiSetStatus {
  static readonly type = '[DC] API set status';
  constructor(readonly payload: DcSetStatusPayload) {}
}

export class DcApplyFilterSortSettings {
  static readonly type = '[DC] Apply filter/sort settings';
  constructor(readonly filterSortSettings: DcFilterSortSettings) {}
}

export class DcTransactionsUpdate {
  static readonly type = '[DC] update dc transactions';
}

export class DcTransactionsRemove {
  static readonly type = '[DC] remove dc transactions';
}
