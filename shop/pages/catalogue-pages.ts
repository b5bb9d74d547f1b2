import type { Language } from '@app/shell/i18n/i18n.model';
import { articlesIn } from '../catalogue/catalogue';
import type { Article, Category } from '../catalogue/catalogue.model';
import { francs } from '../catalogue/pricing';
import { contentText } from '../catalogue/product-record';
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

export function articleRows(articles: Article[], language: Language) {
  const rows = articles.map(
    ({ code, emoji, title, price }) =>
      html`<li>
        <a class="row" href="/${language}/p/${code}">
          <img src="${emojiUrl(emoji)}" alt="" width="44" height="44" />
          ${title[language]}
          <b>CHF ${francs(price)}</b>
        </a>
      </li>`,
  );
  return html`<ul class="sheet">
    ${rows}
  </ul>`;
}

export function categoryPage(store: Store, category: Category, language: Language): Page {
  const articles = articlesIn(store, category.id);
  const content = articles.length ? articleRows(articles, language) : note(EMPTY[language]);
  return { language, emoji: '🛒', title: category.name[language], content, action: TO_OFFERS };
}

export function productPage(article: Article, language: Language): Page {
  const { emoji, title, origin, price } = article;
  const facts = html`<div class="sheet">
    <p class="row">${contentText(article, language)} <b>CHF ${francs(price)}</b></p>
    <p class="row">${ORIGIN[language]} <b>${origin[language]}</b></p>
  </div>`;
  return { language, emoji, title: title[language], content: facts, action: TO_OFFERS };
}
