/*
 * The messages to the wine list's store. NGXS finds handlers by the `type` strings, so each must
 * stay unique.
 */
import type { Tasting, WinelistItem } from './wine-list.model';

export class WinelistUpdate {
  static readonly type = '[Winelist] update';
}

/**
 * Carries no target value; the outcome depends on the stored item. True becomes false, and null
 * becomes true.
 */
export class WinelistToggleInMyCellar {
  static readonly type = '[Winelist] toggle inMyCellar';
  constructor(readonly productId: string) {}
}

/** A note or a rating of null leaves the stored one as it is. */
export class WinelistSetTastedProperties {
  static readonly type = '[Winelist] set tasted properties';
  constructor(readonly payload: Tasting & { productId: string }) {}
}

export class WinelistUpdateApiInMyCellar {
  static readonly type = '[Winelist] update api inMyCellar';
  constructor(readonly item: WinelistItem) {}
}

export class WinelistUpdateApiTasted {
  static readonly type = '[Winelist] update api tasted';
  constructor(readonly item: WinelistItem) {}
}
