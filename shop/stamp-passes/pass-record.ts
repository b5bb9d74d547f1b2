/*
 * Builds the record of a stamp pass that the app shows, from the pass's fixed data and one
 * customer's book. `toPass` takes the collected total from the book and hands it to `toLevel` for
 * each level, which converts it to progress within that level and passes this on to the sublevels.
 * Levels and sublevels get their status from the same rule in `stageOf`. Nothing is stored here.
 */
import type { ProductImage } from '@app/product/product.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import {
  type Dsp,
  DspDisplayStatus,
  DspIconType,
  type DspLevel,
  DspLevelDisplayType,
  DspLevelStatus,
  type DspSublevel,
  DspValidityStatus,
} from '@app/stamp-passes/stamp-passes.model';
import type { FastifyRequest } from 'fastify';
import { languageOf, originOf } from '../core/request';
import { endDateOf } from '../coupons/wording';
import { emojiUrl } from '../pictures/art';
import { PASSES } from './passes.data';
import { cardOf, goalsOf, hasEnded, lengthOf, startOf, statusOf } from './stamp-books';
import type { Level, Pass, StampBook } from './stamp-passes.model';
import { CONDITIONS, goalText, levelTitle, ONLY_LEVEL, progressText, rewardsText, START } from './wording';

/**
 * Inclusive: a pass with five days left ends soon, one with six is still plainly valid.
 */
const ENDS_SOON_DAYS = 5;
/**
 * Looked up by `pass.counts`, so each way of counting needs an entry.
 */
const UPDATE_MINUTES = { stamps: 5, francs: 4320 };

/** With both a format and a size, since some screens choose by the one and some by the other. */
export const picturesOf = (emoji: string, request: FastifyRequest): ProductImage[] => [
  { format: 'default', usedFor: 'medium', url: originOf(request) + emojiUrl(emoji) },
];

/** The pass as one customer has it. Without a book, as a guest sees it. */
export function toPass(pass: Pass, book: StampBook | undefined, request: FastifyRequest): Dsp {
  const language = languageOf(request);
  const { code, type, iconType, channels, objective } = pass;
  const card = cardOf(book, pass);
  // Every level gets the same running total and works out its own share of it.
  const levels = pass.levels.map((level) => toLevel(pass, level, card.collected, language));
  // Undefined when no level is active, for instance once all are complete; the score is then 0 and
  // the progress text is left out.
  const current = levels.find(({ status }) => status === DspLevelStatus.Active);
  return {
    code,
    type,
    iconType,
    channels,
    objective,
    levels,
    title: pass.title[language],
    description: pass.description[language],
    trackingName: pass.title.de,
    status: statusOf(book, pass),
    displayStatus: card.isHidden ? DspDisplayStatus.Invisible : DspDisplayStatus.Visible,
    isUnread: Boolean(pass.isNew && !card.isRead),
    validityStatus: validityOf(pass),
    endDate: endDateOf(pass, request.server.store.now()),
    priority: PASSES.indexOf(pass) + 1,
    progressScore: current ? current.progressMax - current.progressValue : 0,
    progressText: current?.progressText,
    imageMain: picturesOf(pass.emoji, request),
    images: picturesOf(pass.emoji, request),
    textConditions: CONDITIONS[language],
    textRewards: rewardsText(pass, goalsOf(pass), language),
    updateDuration: UPDATE_MINUTES[pass.counts],
  };
}

function validityOf(pass: Pass): DspValidityStatus {
  // The order matters: zero days left would also pass the `ENDS_SOON_DAYS` test, so today has to
  // be asked first.
  if (hasEnded(pass)) return DspValidityStatus.Ended;
  if (pass.daysLeft === 0) return DspValidityStatus.EndsToday;
  return pass.daysLeft <= ENDS_SOON_DAYS ? DspValidityStatus.EndsSoon : DspValidityStatus.Valid;
}

/** Of a stretch that begins at `from` and is reached at `to`. */
function stageOf(collected: number, from: number, to: number): DspLevelStatus {
  // Checked first, so a stretch of no length is never active: it is complete once reached and open
  // before.
  if (collected >= to) return DspLevelStatus.Complete;
  return collected >= from ? DspLevelStatus.Active : DspLevelStatus.Open;
}

function toLevel(pass: Pass, level: Level, collected: number, language: Language): DspLevel {
  // Found by identity, so `level` must be the very object from `pass.levels`; a copy would give
  // -1.
  const position = pass.levels.indexOf(level);
  const progressMax = lengthOf(level);
  // Negative before the level begins and beyond `progressMax` after it ends. If the level starts
  // at 10 and is 5 long, totals of 7, 12 and 20 give -3, 2 and 10, shown as progress 0, 2 and 5.
  // The status uses the unclamped number, to tell a level not yet reached from one just begun.
  const withinLevel = collected - startOf(pass, position);
  const progressValue = Math.min(Math.max(withinLevel, 0), progressMax);
  const lastGoal = level.goals.at(-1);
  return {
    code: `${pass.code}-${position + 1}`,
    title: (pass.levels.length > 1 ? levelTitle(position + 1) : ONLY_LEVEL)[language],
    description: lastGoal && goalText(pass, lastGoal, language),
    status: stageOf(withinLevel, 0, progressMax),
    displayType: level.displayType,
    iconType: DspIconType.Trophy,
    progressMax,
    progressValue,
    progressText: progressText(pass, level.goals, progressValue, language),
    sublevels: sublevelsOf(pass, level, withinLevel, language),
  };
}

function sublevelsOf(pass: Pass, { displayType, goals }: Level, withinLevel: number, language: Language) {
  const sublevels = goals.map((goal, position): DspSublevel => {
    const [value] = goal;
    // Each goal's stretch begins at the goal before it, the first at 0, so goals must be in
    // ascending order. With goals 5 and 10 and 7 collected, the first is complete and the second
    // active.
    const status = stageOf(withinLevel, goals[position - 1]?.[0] ?? 0, value);
    return { code: `at-${value}`, title: goalText(pass, goal, language), value, status };
  });
  if (displayType === DspLevelDisplayType.PointsWithSublevels) return sublevels;
  if (displayType !== DspLevelDisplayType.ProgressBarWithSublevels) return [];
  // The bar needs a mark at its left end. With both bounds 0 it is complete as soon as the level
  // is reached, even with nothing collected in it.
  const startOfScale = { code: 'at-0', title: START[language], value: 0, status: stageOf(withinLevel, 0, 0) };
  return [startOfScale, ...sublevels];
}
