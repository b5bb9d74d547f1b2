import type { Dc, DcTransaction } from '@app/coupons/coupons.model';
import { isValidReward } from '../../stamp-pass-rules';
import { type DspReward, DspRewardType } from '../../stamp-passes.model';

/** A reward that is a coupon is shown as that coupon, or as its redemption. */
interface RewardRow {
  reward: DspReward;
  coupon?: Dc;
  redemption?: DcTransaction;
}

/** By character codes, as the server's values are meant to be compared. A missing value counts as the highest. */
function ascending(a?: string, b?: string): number {
  if (a === b) return 0;
  if (!a || !b) return a ? -1 : 1;
  return a < b ? -1 : 1;
}

/** Valid ones first, then by kind, then the newest first. */
const inListOrder = (a: DspReward, b: DspReward) =>
  ascending(b.validityStatus, a.validityStatus) ||
  ascending(a.type, b.type) ||
  ascending(b.receivedDate, a.receivedDate);

export const buildList = (rewards: DspReward[], hideFinished: boolean) =>
  rewards.filter((reward) => !hideFinished || isValidReward(reward)).sort(inListOrder);

/** A coupon reward whose coupon is not known has no row. */
export function rowsOf(rewards: DspReward[], coupons: Dc[], redemptions: DcTransaction[]): RewardRow[] {
  return rewards.flatMap((reward): RewardRow[] => {
    if (reward.type !== DspRewardType.Dc) return [{ reward }];
    const isMeant = ({ code }: { code: string }) => code === reward.referenceCode;
    if (isValidReward(reward)) {
      const coupon = coupons.findLast(isMeant);
      return coupon ? [{ reward, coupon }] : [];
    }
    const redemption = redemptions.findLast(isMeant);
    return redemption ? [{ reward, redemption }] : [];
  });
}
