import { isActive } from './coupon-rules';
import { type Dc, DcAction, DcDisplayStatus, type DcSetStatusPayload, DcStatus } from './coupons.model';

interface ShownAhead {
  field: 'status' | 'displayStatus';
  value: DcStatus | DcDisplayStatus;
}

/**
 * The one field that each change shows before the server has answered. Activating and deactivating show nothing:
 * a coupon must never look active when it would not count at the till.
 */
const SHOWN_AHEAD: Partial<Record<DcAction, ShownAhead>> = {
  [DcAction.Favorite]: { field: 'status', value: DcStatus.NOTICE },
  [DcAction.Unfavorite]: { field: 'status', value: DcStatus.OPEN },
  [DcAction.Hide]: { field: 'displayStatus', value: DcDisplayStatus.INVISIBLE },
  [DcAction.Unhide]: { field: 'displayStatus', value: DcDisplayStatus.VISIBLE },
};

export const withCode = (dcs: Dc[], code: string) => dcs.find((dc) => dc.code === code);

export const changeSameField = (a: DcAction, b: DcAction) => SHOWN_AHEAD[a]?.field === SHOWN_AHEAD[b]?.field;

/** An active coupon stays as it is: it is neither a favourite nor hidden. */
export function showAhead(dcs: Dc[], { action, dcSelection: { codes } }: DcSetStatusPayload): Dc[] {
  const shown = SHOWN_AHEAD[action];
  if (!shown) return dcs;
  return dcs.map((dc) => (codes.includes(dc.code) && !isActive(dc) ? { ...dc, [shown.field]: shown.value } : dc));
}

/**
 * Undoes `showAhead` for the coupons in `before`, and nothing else. Other fields stay as they are now, and so does a
 * value that somebody else has put into the field meanwhile.
 */
export function takeBack(dcs: Dc[], action: DcAction, before: Dc[]): Dc[] {
  const shown = SHOWN_AHEAD[action];
  if (!shown) return dcs;
  return dcs.map((dc) => {
    const former = withCode(before, dc.code);
    const stillShowsChange = dc[shown.field] === shown.value;
    return former && stillShowsChange ? { ...dc, [shown.field]: former[shown.field] } : dc;
  });
}

/** The server may send only some fields of a coupon; the others stay. */
export function mergeAnswer(dcs: Dc[], answered: Dc[]): Dc[] {
  return dcs.map((dc) => {
    const answer = withCode(answered, dc.code);
    return answer ? { ...dc, ...answer } : dc;
  });
}
