import type { Language } from '@app/shell/i18n/i18n.model';
import type { FastifyReply } from 'fastify';
import { type Localized, say } from '../core/language';
import { html, type Markup } from '../core/markup';
import { emojiUrl } from '../pictures/art';

/** The in-app browser does not load what begins like this, but hands it to the app. */
export const APP_LINK = '/apps/vemo-app';

export interface AppLink {
  path: string;
  label: Localized;
}

export interface Link {
  href: string;
  label: Localized;
  isMain?: boolean;
}

const BRANDS = { vemo: 'Vemo', zelvo: 'Zelvo', uvalia: 'Uvalia' };

export interface Page {
  language: Language;
  brand?: keyof typeof BRANDS;
  emoji: string;
  title: string;
  content: Markup;
  /** The main way on; the way back to the app is always there. */
  action?: AppLink;
  /** In place of both, for a page whose main way on is a form. */
  links?: Link[];
  aside?: Markup;
}

export const TO_OFFERS: AppLink = {
  path: '/promotions/offers',
  label: say('Zu den Aktionen', 'Voir les actions', 'Vai alle promozioni', 'Go to the offers'),
};

export const BACK_TO_APP: Link = {
  href: `${APP_LINK}/cancel`,
  label: say('Zurück zur App', 'Retour à l’app', 'Torna all’app', 'Back to the app'),
};

export const cancelLink = (href = BACK_TO_APP.href): Link => ({
  href,
  label: say('Abbrechen', 'Annuler', 'Annulla', 'Cancel'),
});

const usualLinks = (action?: AppLink): Link[] =>
  action
    ? [{ href: APP_LINK + action.path, label: action.label, isMain: true }, BACK_TO_APP]
    : [{ ...BACK_TO_APP, isMain: true }];

export const note = (text: string) => html`<div class="sheet"><p>${text}</p></div>`;

export function sendPage(reply: FastifyReply, page: Page): FastifyReply {
  const { language, brand = 'vemo', emoji, title, content, action, links = usualLinks(action), aside } = page;
  const anchors = links.map(
    ({ href, label, isMain }) => html`<a class="${isMain ? 'button' : 'quiet'}" href="${href}">${label[language]}</a>`,
  );
  const { text } = html`<!doctype html>
    <html lang="${language}">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title} – ${BRANDS[brand]}</title>
        <link rel="icon" href="${emojiUrl(emoji)}" />
        <link rel="stylesheet" href="/web/pages.css" />
      </head>
      <body class="${brand}">
        <header>${BRANDS[brand]}</header>
        <main>
          <img class="art" src="${emojiUrl(emoji)}" alt="" width="72" height="72" />
          <h1>${title}</h1>
          ${content}
          <nav>${anchors}</nav>
        </main>
        ${aside}
      </body>
    </html>`;
  return reply.type('text/html; charset=utf-8').send(text);
}
