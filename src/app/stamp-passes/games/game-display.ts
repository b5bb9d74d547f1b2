import { URLS } from '@app/core/environment/urls';
import type { Language } from '@app/shell/i18n/i18n.model';
import { appDate } from '@common/utils/app-date';
import { type Game, type GameImage, type GameReward, GameRewardType } from './games.model';

const DATE_PATTERNS: Record<Language, string> = {
  de: 'DD.MM.YYYY',
  fr: 'DD/MM/YYYY',
  it: 'DD.MM.YYYY',
  en: 'DD/MM/YYYY',
};

/** The server's title, or the key of the general one. */
export const titleOf = (game?: Game) => game?.menuTitle || 'app.games.menu.title';

/** Without the blanks, which are no prizes. */
export const getRewards = (rewards: GameReward[] = []) => rewards.filter(({ type }) => type !== GameRewardType.Blank);

export const getLatestReward = (game?: Game): GameReward | undefined => getRewards(game?.rewards)[0];

export function gameDetailImage(images: GameImage[] | undefined, format = 'default'): string {
  const image = images?.find((candidate) => candidate.format === format) ?? images?.[0];
  return image?.url ?? URLS.ASSETS.DEFAULT_IMAGE;
}

export function formatDate(date: string | undefined, language: Language): string {
  const moment = appDate(date ?? '');
  return moment.isValid() ? moment.format(DATE_PATTERNS[language]) : '';
}

/** In hours, rounded up. The wait may be over, and the game not loaded since. */
export function getCountdownValue(waitUntil?: string): string {
  const hours = appDate(waitUntil).diff(appDate(), 'hour', true);
  return `${Math.max(0, Math.ceil(hours))}\u00a0h`;
}
