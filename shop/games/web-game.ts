import { LANGUAGE_CODES, type Language } from '@app/shell/i18n/i18n.model';
import type { FastifyInstance } from 'fastify';
import { notFound } from '../core/errors';
import { say } from '../core/language';
import { html, type Markup, svg } from '../core/markup';
import { cancelLink, type Link, note, type Page, sendPage } from '../pages/layout';
import { drawEmoji, emojiUrl, picture, sendPicture } from '../pictures/art';
import { requireContest } from './game-record';
import type { Contest } from './games.model';

/** The in-app browser hands these to the app. */
const RETURN = {
  prize: 'app://app/game-retrieve-prize',
  noPrize: 'app://app/game-no-prize',
  close: 'app://app/game-close',
  cancel: 'app://app/game-cancel',
};

/** Always the lemon, so that whoever tries the app can reach every ending on purpose. */
const FRUITS = [
  { id: 'strawberry', emoji: '🍓', isLucky: true, name: say('Erdbeere', 'Fraise', 'Fragola', 'Strawberry') },
  { id: 'lemon', emoji: '🍋', isLucky: false, name: say('Zitrone', 'Citron', 'Limone', 'Lemon') },
  { id: 'pear', emoji: '🍐', isLucky: true, name: say('Birne', 'Poire', 'Pera', 'Pear') },
];
type Fruit = (typeof FRUITS)[number];

const PICK_ONE = say(
  'Wähle eine Frucht. Hinter den süssen steckt ein Los.',
  'Choisissez un fruit. Les plus sucrés cachent un billet de tombola.',
  'Scegli un frutto. Quelli dolci nascondono un biglietto della lotteria.',
  'Pick a fruit. The sweet ones hide a raffle ticket.',
);
const SWEET = say('Süss getroffen!', 'Bien choisi\u00a0!', 'Che dolce scelta!', 'A sweet choice!');
const SOUR = say('Oh, sauer!', 'Oh, c’est acide\u00a0!', 'Oh, che aspro!', 'Oh, that’s sour!');
const TICKET = say(
  'Du hast ein Los gefunden. Schau nach, was darin steckt.',
  'Vous avez trouvé un billet. Découvrez ce qu’il contient.',
  'Hai trovato un biglietto. Scopri cosa contiene.',
  'You’ve found a ticket. See what it holds.',
);
const NO_TICKET = say(
  'Hier steckt leider kein Los. Komm bald wieder!',
  'Pas de billet ici, hélas. Revenez bientôt\u00a0!',
  'Purtroppo qui non c’è nessun biglietto. Torna presto!',
  'No ticket here, sadly. Come back soon!',
);
const JUST_FOR_FUN = say(
  'Diese Runde war nur zum Spass.',
  'Cette partie était juste pour le plaisir.',
  'Questa partita era solo per divertimento.',
  'This round was just for fun.',
);
const OPEN_TICKET = say('Los öffnen', 'Ouvrir le billet', 'Apri il biglietto', 'Open the ticket');
const CLOSE: Link = { href: RETURN.close, label: say('Schliessen', 'Fermer', 'Chiudi', 'Close'), isMain: true };

export function webGameRoutes(web: FastifyInstance): void {
  web.get<{ Params: { code: string; name: string } }>('/game-images/:code/:name.svg', ({ params }, reply) =>
    sendPicture(reply, drawHeader(requireContest(params.code), params.name === 'ended')),
  );

  for (const language of LANGUAGE_CODES) {
    for (const mode of ['to-win', 'for-fun']) {
      const path = `/${language}/games/:code/${mode}`;
      web.get<{ Params: { code: string } }>(path, ({ params }, reply) => {
        const contest = requireContest(params.code);
        return sendPage(reply, choicePage(contest, path.replace(':code', contest.code), language));
      });
      web.get<{ Params: { id: string } }>(`${path}/:id`, ({ params }, reply) => {
        const fruit = FRUITS.find(({ id }) => id === params.id);
        if (!fruit) throw notFound('There is no such fruit.');
        return sendPage(reply, endingPage(fruit, mode === 'to-win', language));
      });
    }
  }
}

function choicePage({ title, art: [emoji] }: Contest, path: string, language: Language): Page {
  const choices = FRUITS.map(
    (fruit) =>
      html`<a href="${path}/${fruit.id}"><img src="${emojiUrl(fruit.emoji)}" alt="" />${fruit.name[language]}</a>`,
  );
  const content = html`<p>${PICK_ONE[language]}</p>
    <div class="fruits">${choices}</div>`;
  return { language, brand: 'zelvo', emoji, title: title[language], content, links: [cancelLink(RETURN.cancel)] };
}

function endingPage({ emoji, isLucky }: Fruit, canWin: boolean, language: Language): Page {
  const page = { language, brand: 'zelvo', emoji, title: (isLucky ? SWEET : SOUR)[language] } as const;
  if (!canWin) return { ...page, content: note(JUST_FOR_FUN[language]), links: [CLOSE] };
  if (isLucky) {
    const links = [{ href: RETURN.prize, label: OPEN_TICKET, isMain: true }];
    return { ...page, content: note(TICKET[language]), links };
  }
  // The app holds this navigation back and reports the lost play, so the page stays on the screen.
  const tellTheApp = html`<meta http-equiv="refresh" content="0; url=${RETURN.noPrize}" />`;
  return { ...page, content: html`${note(NO_TICKET[language])}${tellTheApp}`, links: [CLOSE] };
}

/** The app lays the game's status over the lower left corner. */
function drawHeader({ colour, art: [main, left, right] }: Contest, hasEnded: boolean): Markup {
  const content = svg`<g style="filter: grayscale(${hasEnded ? 0.85 : 0})">
    <rect width="100%" height="100%" fill="${colour}"/>
    ${[330, 240, 150].map((radius) => svg`<circle cx="320" cy="220" r="${radius}" fill="#fff" opacity="0.07"/>`)}
    ${drawEmoji('⭐', 120, 84, 48, -14)}
    ${drawEmoji('✨', 530, 90, 64, 8)}
    ${drawEmoji(left, 142, 256, 150, -16)}
    ${drawEmoji(right, 502, 268, 150, 14)}
    ${drawEmoji(main, 320, 216, 240, -4)}
  </g>`;
  return picture(640, 480, content);
}
