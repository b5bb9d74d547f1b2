import type { Localized } from '../core/language';
import type { Prize } from '../stamp-passes/stamp-passes.model';

/** A game as the shop offers it to everybody. The app gets a `Game` made from it and from the customer's plays. */
export interface Contest {
  code: string;
  title: Localized;
  /** The ground and the art of its header picture. */
  colour: string;
  art: [main: string, left: string, right: string];
  /** From one play to the next. */
  waitMs: number;
  /** What a customer's lucky picks draw, one after the other and then from the start again. `null` is a blank. */
  draws: (Prize | null)[];
  hasEnded?: boolean;
}

export interface Play {
  customerId: string;
  gameCode: string;
  at: number;
  /** Whether the web game asked for the prize, which takes the next draw. */
  hasDrawn: boolean;
  prize?: Prize;
  /** The code of the customer's copy of the coupon. */
  couponCode?: string;
}
