import type { Language } from '@app/shell/i18n/i18n.model';
import { type Localized, say } from '../core/language';
import { html } from '../core/markup';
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
  action?: AppLink;
  de: Edition;
}

export const pathsOf = ({ de, fr = de, it = de, en = de }: Information): Localized =>
  say(de.path, fr.path, it.path, en.path);

export function informationPage(
  { emoji, action = TO_OFFERS }: Information,
  edition: Edition,
  language: Language,
): Page {
  const sections = Object.entries(edition.sections).map(
    ([heading, text]) =>
      html`<section>
        <h2>${heading}</h2>
        <p>${text}</p>
      </section>`,
  );
  return { language, emoji, action, title: edition.title, content: html`<div class="sheet">${sections}</div>` };
}
