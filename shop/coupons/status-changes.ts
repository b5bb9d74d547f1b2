import {
  DcAction,
  type DcError,
  DcErrorType,
  DcStatus,
  DEFAULT_ACTIVE_COUNT_MAX,
  REMAINING_ACTIVATIONS_KEY,
} from '@app/coupons/coupons.model';
import { ShopError } from '../core/errors';
import type { Mark, Offer, Wallet } from './coupons.model';
import { activeCount, activePartsOf, findOffer, markOf, partsOf, setMark, unusedPartsOf } from './wallets';

const { OPEN, ACTIVE, NOTICE } = DcStatus;

/** What each action does to a coupon with one of these statuses. It leaves the others as they are. */
const CHANGES: Record<DcAction, { from: DcStatus[]; change: Partial<Mark> }> = {
  Activate: { from: [OPEN, NOTICE], change: { status: ACTIVE, isHidden: false } },
  Deactivate: { from: [ACTIVE], change: { status: OPEN } },
  Favorite: { from: [OPEN], change: { status: NOTICE } },
  Unfavorite: { from: [NOTICE], change: { status: OPEN } },
  Hide: { from: [OPEN, NOTICE], change: { isHidden: true } },
  Unhide: { from: [OPEN, NOTICE, ACTIVE], change: { isHidden: false } },
};

export const noSuchCoupon = () => new ShopError(404, DcErrorType.NotFound, 'app.dc.error.dcnotfounderror');

/** Changes all that it can, or nothing when the limit is in the way. A used-up coupon is an error inside the answer. */
export function changeStatus(
  wallet: Wallet,
  action: DcAction,
  codes: string[],
): { changed: Offer[]; errors: DcError[] } {
  const named = codes.map((code) => {
    const offer = findOffer(wallet, code);
    if (!offer) throw noSuchCoupon();
    return { code, offer };
  });
  const usable = named.filter(({ offer }) => unusedPartsOf(wallet, offer).length);

  const { from, change } = CHANGES[action];
  const meant = new Set(usable.flatMap(({ code, offer }) => codesMeant(wallet, action, code, offer)));
  const changing = [...meant].filter((code) => from.includes(markOf(wallet, code).status));
  if (action === DcAction.Activate && changing.length > freePlaces(wallet)) throw limitReached(freePlaces(wallet));
  for (const code of changing) setMark(wallet, code, change);

  const usedUp: DcError = { errorType: DcErrorType.NotFound, message: 'app.dc.error.dcnotfounderror' };
  return {
    changed: [...new Map(usable.map(({ offer }) => [offer.code, offer])).values()],
    errors: usable.length < named.length ? [usedUp] : [],
  };
}

/** A group is a favourite by itself. In everything else its own code stands for its children. */
function codesMeant(wallet: Wallet, action: DcAction, code: string, offer: Offer): string[] {
  const namesGroup = offer.children && code === offer.code;
  if (!namesGroup || action === DcAction.Favorite || action === DcAction.Unfavorite) return [code];
  if (action !== DcAction.Activate) return partsOf(offer);

  // As many as there are places for: the app, which knows only the group's code, could not ask again for fewer. With no
  // place left, one is tried all the same, and refused like any other coupon.
  const active = activePartsOf(wallet, offer);
  const waiting = unusedPartsOf(wallet, offer).filter(
    (part) => !active.includes(part) && !markOf(wallet, part).isHidden,
  );
  return waiting.slice(0, Math.max(freePlaces(wallet), 1));
}

const freePlaces = (wallet: Wallet) => DEFAULT_ACTIVE_COUNT_MAX - activeCount(wallet);

const limitReached = (remaining: number) =>
  new ShopError(400, DcErrorType.MaxActivationsReached, 'app.dc.error.maxActivationsReached.message', {
    additionalProperties: [{ key: REMAINING_ACTIVATIONS_KEY, value: String(remaining) }],
  });
