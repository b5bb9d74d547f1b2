import type { LoadPhase } from '@app/shared/loading/load-status';
import { createPropertySelectors, createSelector, Selector, StateToken } from '@ngxs/store';
import { ChannelCode } from '../coupons/coupons.model';
import {
  canBeJoined,
  endOf,
  hasEnded,
  isActive,
  isAppPass,
  isFinished,
  isHidden,
  isOtherPass,
  isVisible,
} from './stamp-pass-rules';
import {
  type Dsp,
  type DspChannel,
  type DspObjective,
  type DspReward,
  DspStatus,
  DspTileType,
} from './stamp-passes.model';

export interface DspStateModel {
  /** The active passes of every channel. */
  activeCountCurrent: number;
  /** In the server's order, which every list keeps. */
  dsp: Dsp[];
  dspLoad: LoadPhase;
  rewards: DspReward[];
  rewardsLoad: LoadPhase;
  channels: DspChannel[];
  objectives: DspObjective[];
}

export const DSP = new StateToken<DspStateModel>('dsp');

const passes = createPropertySelectors<DspStateModel>(DSP);

const appPasses = (belongs: (dsp: Dsp) => boolean) =>
  createSelector([passes.dsp], (all) => all.filter(isAppPass).filter(belongs));

const withCode = <Row extends { code: string }>(rows: Row[], code?: string) => rows.find((row) => row.code === code);

export class DspSelectors {
  static readonly activeCountCurrent = passes.activeCountCurrent;
  static readonly dsp = passes.dsp;
  static readonly dspLoad = passes.dspLoad;
  static readonly rewards = passes.rewards;
  static readonly rewardsLoad = passes.rewardsLoad;
  static readonly channels = passes.channels;
  static readonly objectives = passes.objectives;

  static readonly dspNew = appPasses((dsp) => canBeJoined(dsp) && isVisible(dsp));
  static readonly dspNewHidden = appPasses((dsp) => canBeJoined(dsp) && isHidden(dsp));
  /** A full pass stays among these until it ends. */
  static readonly dspActive = appPasses(
    (dsp) => !hasEnded(dsp) && (isActive(dsp) || dsp.status === DspStatus.Complete),
  );
  static readonly dspActiveHidden = appPasses((dsp) => isActive(dsp) && isHidden(dsp));
  static readonly dspComplete = appPasses(isFinished);
  static readonly dspExpired = appPasses((dsp) => hasEnded(dsp) && !canBeJoined(dsp));

  @Selector([passes.dsp])
  static dspActiveOther(all: Dsp[]) {
    return all.filter((dsp) => isOtherPass(dsp) && isActive(dsp) && endOf(dsp) >= Date.now());
  }

  static getDsp(code: string) {
    return createSelector([passes.dsp], (all) => withCode(all, code));
  }

  static getDspReward(code: string) {
    return createSelector([passes.rewards], (rewards) => withCode(rewards, code));
  }

  static getDspChannel(code: string) {
    return createSelector([passes.channels], (channels) => withCode(channels, code));
  }

  static getDspObjective(code?: string) {
    return createSelector([passes.objectives], (objectives) => withCode(objectives, code));
  }

  /** In a list, the supermarket's logo stands for all of a pass's channels. */
  static getDspChannels(codes: string[] = [], tileType: DspTileType = DspTileType.New) {
    return createSelector([passes.channels], (channels): (DspChannel | undefined)[] =>
      tileType === DspTileType.Detail
        ? channels.filter(({ code }) => codes.includes(code))
        : [withCode(channels, ChannelCode.Supermarket)],
    );
  }
}
