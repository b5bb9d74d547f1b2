import type { Language } from '@app/shell/i18n/i18n.model';
import { articlesIn } from '../catalogue/catalogue';
import type { Article, Category } from '../catalogue/catalogue.model';
import { say } from '../core/language';
import { html } from '../core/markup';
import { emojiUrl } from '../pictures/art';
import type { Store } from '../store';
import { note, type Page, TO_OFFERS } from './layout';

const ORIGIN = say('Herkunft', 'Provenance', 'Provenienza', 'Origin');
const EMPTY = say(
  'Hier ist gerade nichts im Regal. Schau bald wieder vorbei.',
  'Ce rayon est vide pour le moment. Revenez bientôt.',
  'Al momento questo scaffale è vuoto. Torna presto a trovarci.',
  'This shelf is empty at the moment. Do come back soon.',
);

export function categoryPage(store: Store, category: Category, language: Language): Page {
  const rows = articlesIn(store, category).map(
    ({ code, emoji, title, price }) =>
      html`<li>
        <a class="row" href="/${language}/p/${code}">
          <img src="${emojiUrl(emoji)}" alt="" width="44" height="44" />
          ${title[language]}
          <b>CHF ${price.toFixed(2)}</b>
        </a>
      </li>`,
  );
  const content = rows.length
    ? html`<ul class="sheet">
        ${rows}
      </ul>`
    : note(EMPTY[language]);
  return { language, emoji: '🛒', title: category.name[language], content, action: TO_OFFERS };
}

export function productPage({ emoji, title, origin, price, content }: Article, language: Language): Page {
  const facts = html`<div class="sheet">
    <p class="row">${content.join(' ')} <b>CHF ${price.toFixed(2)}</b></p>
    <p class="row">${ORIGIN[language]} <b>${origin[language]}</b></p>
  </div>`;
  return { language, emoji, title: title[language], content: facts, action: TO_OFFERS };
}
