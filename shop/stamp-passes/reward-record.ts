/*
 * Turns a reward from a customer's stamp book into the record that the app shows. Texts, pictures
 * and links depend on the request, while validity is worked out anew on each call from the time of
 * earning, the shop's clock and the customer's wallet. Nothing is written back.
 */
import { createHash } from 'node:crypto';
import { DcStatus } from '@app/coupons/coupons.model';
import {
  DspIconType,
  type DspReward,
  DspRewardType,
  DspRewardValidityStatus,
} from '@app/stamp-passes/stamp-passes.model';
import type { FastifyRequest } from 'fastify';
import { languageOf, originOf } from '../core/request';
import { DAY } from '../core/time';
import { markOf, walletOf } from '../coupons/wallets';
import type { Store } from '../store';
import { picturesOf } from './pass-record';
import type { EarnedReward, Prize } from './stamp-passes.model';
import { HOW_TO_COLLECT, HOW_TO_USE_THE_CODE, TO_THE_SHOP } from './wording';

/**
 * In milliseconds, like `at` and the shop's clock.
 */
const VALID_FOR = 60 * DAY;

/** The category of the collector's rewards, whose web page stands in for a shop of its own. */
export const REWARDS_SHOP = 'm_0933';

/**
 * Rewards without a coupon code stop at the first check, so the wallet isn't consulted for them.
 */
export const isRedeemed = (store: Store, customerId: string, couponCode?: string) =>
  !!couponCode && markOf(walletOf(store, customerId), couponCode).status === DcStatus.COMPLETE;

/** What the reward of a pass and the prize of a game both show. */
export function faceOf({ emoji, title, description }: Prize, request: FastifyRequest) {
  const language = languageOf(request);
  return { title: title[language], description: description[language], imageMain: picturesOf(emoji, request) };
}

export function toReward(earned: EarnedReward, customerId: string, request: FastifyRequest): DspReward {
  const { code, prize, at, couponCode, isRead } = earned;
  const language = languageOf(request);
  const common = {
    ...faceOf(prize, request),
    code,
    iconType: DspIconType.Gift,
    isUnread: !isRead,
    receivedDate: new Date(at).toISOString(),
    validityEndDate: new Date(at + VALID_FOR).toISOString(),
    validityStatus: validityOf(request.server.store, customerId, earned),
  };
  // This is the code of the customer's own copy, not the `coupon` of the prize. The check comes
  // first, so a coupon wins over the other two kinds.
  if (couponCode) return { ...common, type: DspRewardType.Dc, referenceCode: couponCode };
  if (!prize.isShopCode) return { ...common, type: DspRewardType.Text, textNote: HOW_TO_COLLECT[language] };

  const shopCode = {
    codeText: shopCodeOf(customerId, code),
    buttonText: TO_THE_SHOP[language],
    buttonUrl: `${originOf(request)}/${language}/c/${REWARDS_SHOP}`,
  };
  return { ...common, type: DspRewardType.ShopCode, textNote: HOW_TO_USE_THE_CODE[language], shopCode };
}

/**
 * Redeemed comes before any look at the dates. Without a coupon, a reward is still valid at
 * exactly `at + VALID_FOR` and expires a millisecond later.
 */
function validityOf(store: Store, customerId: string, { at, couponCode }: EarnedReward): DspRewardValidityStatus {
  if (isRedeemed(store, customerId, couponCode)) return DspRewardValidityStatus.Redeemed;
  // The sample coupons never run out.
  const hasExpired = !couponCode && store.now() > at + VALID_FOR;
  return hasExpired ? DspRewardValidityStatus.Expired : DspRewardValidityStatus.Valid;
}

/**
 * The code is derived, not stored, so the same customer and reward give the same code on every
 * request. The customer id has to be part of it because reward codes such as `R1` repeat from one
 * customer to the next.
 */
function shopCodeOf(customerId: string, rewardCode: string): string {
  const digits = createHash('sha256').update(`${customerId} ${rewardCode}`).digest('hex').toUpperCase();
  return `VEMO-${digits.slice(0, 4)}-${digits.slice(4, 8)}`;
}
