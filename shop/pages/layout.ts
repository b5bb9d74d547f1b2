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

export interface Page {
  language: Language;
  emoji: string;
  title: string;
  content: Markup;
  /** The main way on; the way back to the app is always there. */
  action?: AppLink;
}

export const TO_OFFERS: AppLink = {
  path: '/promotions/offers',
  label: say('Zu den Aktionen', 'Voir les actions', 'Vai alle azioni', 'To the offers'),
};

const BACK: AppLink = {
  path: '/cancel',
  label: say('Zurück zur App', 'Retour à l’app', 'Torna all’app', 'Back to the app'),
};

export const note = (text: string) => html`<div class="sheet"><p>${text}</p></div>`;

export function sendPage(reply: FastifyReply, { language, emoji, title, content, action }: Page): FastifyReply {
  const links = action ? [action, BACK] : [BACK];
  const page = html`<!doctype html>
    <html lang="${language}">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title} – Vemo</title>
        <link rel="icon" href="${emojiUrl(emoji)}" />
        <link rel="stylesheet" href="/web/pages.css" />
      </head>
      <body>
        <header>Vemo</header>
        <main>
          <img class="art" src="${emojiUrl(emoji)}" alt="" width="72" height="72" />
          <h1>${title}</h1>
          ${content}
          <nav>${links.map(({ path, label }) => html`<a href="${APP_LINK + path}">${label[language]}</a>`)}</nav>
        </main>
      </body>
    </html>`;
  return reply.type('text/html; charset=utf-8').send(page.text);
}
