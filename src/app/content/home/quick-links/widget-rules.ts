import { LoginType } from '@app/auth/auth.model';
import type { UserStateModel } from '@app/auth/user/user.selectors';
import { defaultWidgetItems } from './default-widgets';
import type { WidgetItem } from './widgets.model';

const find = (items: WidgetItem[], { labelKey }: WidgetItem) => items.find((item) => item.labelKey === labelKey);

/** The customer's choice and order, with the links that this version of the app knows. Active ones come first. */
export function mergedWithDefaults(stored?: WidgetItem[] | null): WidgetItem[] {
  if (!Array.isArray(stored)) return defaultWidgetItems;

  const kept = stored.filter((item) => find(stored, item) === item).flatMap(updatedFromDefaults);
  const added = defaultWidgetItems.filter((item) => !find(stored, item));
  const inFront = added.filter((item) => item.displayOnFirstPositionAfterMerge).reverse();
  const behind = added.filter((item) => !item.displayOnFirstPositionAfterMerge);
  return [...inFront, ...kept, ...behind].sort((a, b) => Number(b.active) - Number(a.active));
}

/** Empty for a link that no longer exists. */
function updatedFromDefaults(item: WidgetItem): WidgetItem[] {
  const current = find(defaultWidgetItems, item);
  if (!current) return [];
  const { active, showInHome, longLabelKey, icon } = item;
  return [{ ...current, active, showInHome, longLabelKey, icon }];
}

export function filteredFor({ isLoggedIn, loginType }: UserStateModel, items: WidgetItem[]): WidgetItem[] {
  function isAllowed(item: WidgetItem): boolean {
    if (!isLoggedIn) return item.displayConditionsLogout;
    if (loginType === LoginType.Shop) return item.displayConditionsLoginShop;
    if (loginType === LoginType.ZelvoId) return item.displayConditionsLoginZelvo;
    return item.showInHome;
  }
  // The same list when nothing changes: a new one would undo what somebody has chosen in the open settings.
  if (items.every((item) => item.showInHome === isAllowed(item))) return items;
  return items.map((item) => ({ ...item, showInHome: isAllowed(item) }));
}

/** `from` and `to` count the active links only. The others keep their places in between. */
export function withActiveMoved(items: WidgetItem[], from: number, to: number): WidgetItem[] {
  const active = items.filter((item) => item.active);
  active.splice(to, 0, ...active.splice(from, 1));
  return items.map((item) => (item.active ? (active.shift() ?? item) : item));
}
