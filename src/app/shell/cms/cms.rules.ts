import { type AlertModal, CmsDisplayCondition, type PromotionBanner, type ScheduledContent } from './cms.model';

/** What is due now and has its pictures. Null stays null: it means that nothing has arrived yet. */
export function filterEntriesByDate<T extends ScheduledContent>(entries?: T[] | null): T[] | null {
  if (!entries) return null;
  if (!Array.isArray(entries)) return [];
  const now = Date.now();
  return entries.filter(
    ({ displayFrom, displayTo, images }) =>
      (!displayFrom || Date.parse(displayFrom) <= now) &&
      (!displayTo || Date.parse(displayTo) >= now) &&
      images?.every(({ url }) => url),
  );
}

export function isForAudience({ displayCondition }: PromotionBanner, isLoggedIn: boolean): boolean {
  return displayCondition !== (isLoggedIn ? CmsDisplayCondition.USERLOGGEDOUT : CmsDisplayCondition.USERLOGGEDIN);
}

/** Versions are compared as far as all three are numbers, so a modal for "1.5" to "1.7" covers 1.7.3. */
export function appliesToVersion({ versionFrom, versionTo }: AlertModal, appVersion: string): boolean {
  if (!versionFrom || !versionTo) return true;
  const [from, version, to] = [numbersOf(versionFrom), numbersOf(appVersion), numbersOf(versionTo)];
  const depth = Math.min(from.length, version.length, to.length);
  const compareWith = (bound: number[]) =>
    version
      .slice(0, depth)
      .map((part, index) => part - (bound[index] ?? 0))
      .find((difference) => difference !== 0) ?? 0;
  return compareWith(from) >= 0 && compareWith(to) <= 0;
}

const numbersOf = (version: string) => /^\d+(\.\d+){0,2}/.exec(version)?.[0].split('.').map(Number) ?? [];
