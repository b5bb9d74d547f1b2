import { hasAppChannels, hasAppObjectives } from '../coupons/coupon-rules';
import {
  type Dsp,
  DspDisplayStatus,
  DspLevelStatus,
  type DspReward,
  DspRewardValidityStatus,
  DspStatus,
  DspValidityStatus,
} from './stamp-passes.model';

export const isAppPass = (dsp: Dsp) => hasAppChannels(dsp) && hasAppObjectives(dsp);

/** It counts only in the group's other stores. */
export const isOtherPass = (dsp: Dsp) => !hasAppChannels(dsp) && hasAppObjectives(dsp);

export const isActive = ({ status }: Dsp) => status === DspStatus.Active;
export const isPaused = ({ status }: Dsp) => status === DspStatus.Closed;
export const canBeJoined = (dsp: Dsp) => dsp.status === DspStatus.Open || isPaused(dsp);
export const isFinished = ({ status }: Dsp) => status === DspStatus.Complete || status === DspStatus.Stopp;

export const isVisible = ({ displayStatus }: Dsp) => displayStatus === DspDisplayStatus.Visible;
export const isHidden = ({ displayStatus }: Dsp) => displayStatus === DspDisplayStatus.Invisible;

export const hasEnded = ({ validityStatus }: Dsp) => validityStatus === DspValidityStatus.Ended;

export const activeLevelOf = ({ levels }: Dsp) => levels?.find(({ status }) => status === DspLevelStatus.Active);

/**
 * In milliseconds, or NaN. Without the date library, which would join the start-up script; the standard parser needs a
 * colon in the offset.
 */
export const endOf = ({ endDate = '' }: Dsp) => Date.parse(endDate.replace(/([+-]\d\d)(\d\d)$/, '$1:$2'));

export const isValidReward = ({ validityStatus }: DspReward) => validityStatus === DspRewardValidityStatus.Valid;
