import type { Language } from '@app/shell/i18n/i18n.model';
import { say } from '../core/language';
import { articleRows } from '../pages/catalogue-pages';
import { note, type Page } from '../pages/layout';
import type { Store } from '../store';
import { articleOf } from './lists';

const EMPTY = say('Diese Liste ist leer.', 'Cette liste est vide.', 'Questa lista è vuota.', 'This list is empty.');

const TO_MY_LISTS = {
  path: '/lists/my-lists',
  label: say('Zu meinen Listen', 'Voir mes listes', 'Vai alle mie liste', 'Go to my lists'),
};

/** For whoever has the link. Only named lists can be shared. */
export function sharedListPage(store: Store, shareCode: string, language: Language): Page | undefined {
  const list = store.lists.find((known) => known.shareCode === shareCode);
  if (!list?.name) return undefined;
  const articles = list.entries.toReversed().flatMap((entry) => articleOf(store, entry) ?? []);
  const content = articles.length ? articleRows(articles, language) : note(EMPTY[language]);
  return { language, emoji: '📝', title: list.name, content, action: TO_MY_LISTS };
}
