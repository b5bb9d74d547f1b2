import type { Language } from '@app/shell/i18n/i18n.model';
import { type Localized, say } from '../core/language';
import { html, type Markup } from '../core/markup';
import { type AppLink, type Page, TO_OFFERS } from './layout';

interface Edition {
  path: string;
  title: string;
  /** The text under each heading. */
  sections: Record<string, string>;
}

/** A page of plain reading. Where a language is missing, its readers are sent to the German one. */
export interface Information extends Partial<Record<Language, Edition>> {
  emoji: string;
  brand?: Page['brand'];
  action?: AppLink;
  de: Edition;
}

export const pathsOf = ({ de, fr = de, it = de, en = de }: Information): Localized =>
  say(de.path, fr.path, it.path, en.path);

export function informationPage(
  { emoji, brand, action = TO_OFFERS }: Information,
  edition: Edition,
  language: Language,
): Page {
  return { language, emoji, brand, action, title: edition.title, content: sheetOf(edition) };
}

export function sheetOf(edition: Edition): Markup {
  const sections = Object.entries(edition.sections).map(
    ([heading, text]) =>
      html`<section>
        <h2>${heading}</h2>
        <p>${text}</p>
      </section>`,
  );
  return html`<div class="sheet">${sections}</div>`;
}

const READ_TERMS = say('Bedingungen lesen', 'Lire les conditions', 'Leggi le condizioni', 'Read the terms');
const IN_GERMAN = say('', '(en allemand)', '(in tedesco)', '(in German)');

/** For reading inside a form: the in-app browser has no way back from a link. */
export function foldedTerms(terms: Information, language: Language): Markup {
  const edition = terms[language];
  return html`<details>
    <summary>${READ_TERMS[language]} ${edition ? '' : IN_GERMAN[language]}</summary>
    <div lang="${edition ? language : 'de'}">${sheetOf(edition ?? terms.de)}</div>
  </details>`;
}
