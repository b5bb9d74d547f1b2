import { type DspLevel, DspLevelDisplayType, DspLevelStatus, type DspSublevel } from '../stamp-passes.model';

const { Points, PointsWithSublevels, ProgressBar, ProgressBarWithSublevels } = DspLevelDisplayType;

export const showsPoints = ({ displayType }: DspLevel) => displayType === Points || displayType === PointsWithSublevels;
export const showsBar = ({ displayType }: DspLevel) =>
  displayType === ProgressBar || displayType === ProgressBarWithSublevels;

/** The sublevels that stand as cups among a level's points. */
export const cupsOf = ({ displayType, sublevels = [] }: DspLevel) =>
  displayType === PointsWithSublevels ? sublevels : [];

/** Each is numbered from 1. */
export function pointsOf(progressMax: number, progressValue: number, sublevels: DspSublevel[]) {
  return Array.from({ length: progressMax }, (_, position) => ({
    index: position + 1,
    completed: position < progressValue,
    cup: sublevels.some(({ value }) => value === position + 1),
  }));
}

/** The fill of a bar, from 0 to 100. Sublevels divide the bar evenly, however far apart their values are. */
export function progressInPourcentage(progressMax: number, progressValue: number, sublevels: DspSublevel[]): number {
  const plainShare = progressMax > 0 ? progressValue / progressMax : 0;
  const share = shareBySublevels(progressValue, sublevels) ?? plainShare;
  return 100 * Math.min(Math.max(share, 0), 1);
}

/** Nothing unless the progress lies on the way from one sublevel to a higher one. */
function shareBySublevels(progressValue: number, sublevels: DspSublevel[]): number | undefined {
  const active = sublevels.findIndex(({ status }) => status === DspLevelStatus.Active);
  const from = sublevels[active - 1];
  const to = sublevels[active];
  if (progressValue <= 0 || !from || !to || to.value <= from.value) return undefined;

  // The first sublevel is the start of the scale, whatever its value.
  const within = active > 1 ? progressValue - from.value : progressValue;
  const stretchesDone = active - 1 + within / (to.value - from.value);
  return stretchesDone / (sublevels.length - 1);
}

/** One for each sublevel between the two ends of the bar; `left` is in per cent. */
export function marksOf(sublevels: DspSublevel[], fill: number) {
  return sublevels.slice(1, -1).map((_, position) => {
    const left = 100 * ((position + 1) / (sublevels.length - 1));
    return { left, isReached: left < fill };
  });
}
