import type { StoreLocation } from '@app/locations/locations.model';
import type { Facet } from './facet.model';
import type { FilterConfig } from './filter.model';

/** Makes a configuration the working copy, which the filter modal edits. */
export class SetCurrentConfig {
  static readonly type = '[FilterState] set current config';
  constructor(readonly filterConfig: FilterConfig) {}
}

/** Stores what a list shows now. */
export class SetConfig {
  static readonly type = '[FilterState] set filter config';
  constructor(
    readonly id: string,
    readonly filterConfig: FilterConfig,
  ) {}
}

export class ResetConfig {
  static readonly type = '[FilterState] reset current filter and filter config with id';
  constructor(readonly id: string) {}
}

export class UpdateAvailableOnline {
  static readonly type = '[FilterState] update availableOnline';
  constructor(readonly availableOnline: boolean) {}
}

export class UpdateSort {
  static readonly type = '[FilterState] update current filter sort';
  constructor(readonly code: string) {}
}

/** Asks for the working copy's counts. When that fails, the working copy returns to the rollback point. */
export class FetchCurrentFilter {
  static readonly type = '[FilterState] fetch current filter';
  constructor(readonly id: string) {}
}

export class ResetFacets {
  static readonly type = '[FilterState] reset Facets';
  constructor(readonly id: string) {}
}

export class ResetSort {
  static readonly type = '[FilterState] reset sort';
  constructor(readonly id: string) {}
}

export class UpdateFacet {
  static readonly type = '[FilterState] update current filter facet';
  constructor(readonly facet: Facet) {}
}

export class SetVst {
  static readonly type = '[FilterState] set Vst';
  constructor(readonly vst: StoreLocation | null) {}
}

/** Chooses the store of the offers magazine, which is kept between runs. */
export class SetVstActionsMagazin {
  static readonly type = '[FilterState] set Vst actions magazin';
  constructor(readonly vst: StoreLocation | null) {}
}

export class SetRollbackPoint {
  static readonly type = '[FilterState] set rollback point';
}
