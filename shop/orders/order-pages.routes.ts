import type { FastifyInstance } from 'fastify';
import { notFound } from '../core/errors';
import { say } from '../core/language';
import { html } from '../core/markup';
import { field } from '../core/request';
import { dotted } from '../core/time';
import { Form } from '../forms/form';
import { type Call, serveFormPages } from '../forms/form-pages';
import type { Field } from '../forms/form.model';
import { BACK_TO_APP, cancelLink, note, type Page } from '../pages/layout';
import { RATING_PAGE, TRACKING_PAGE } from './order-record';
import type { StoredOrder } from './orders.model';
import { canBeRated, progressOf } from './progress';
import { CANCELED, dateAndTime } from './wording';

const RATING_COMPLETED = 'app://app/survey-completed';
const RATING_DONE = 'app://app/survey-done';

const TRACKING = say('Deine Lieferung', 'Votre livraison', 'La tua consegna', 'Your delivery');
const ORDER = say('Bestellung', 'Commande', 'Ordine', 'Order');
const ORDERED = say('Bestellt', 'Commandée', 'Ordinato', 'Ordered');
const STATUS = say('Status', 'Statut', 'Stato', 'Status');
const SLOT = say('Liefertermin', 'Créneau de livraison', 'Fascia di consegna', 'Delivery slot');
const PROGRESS = {
  received: say('Eingegangen', 'Reçue', 'Ricevuto', 'Received'),
  packed: say('Gepackt', 'Préparée', 'Preparato', 'Packed'),
  completed: say('Geliefert', 'Livrée', 'Consegnato', 'Delivered'),
  canceled: CANCELED,
};

const RATING = say(
  'Wie war dein Einkauf?',
  'Votre avis sur vos achats',
  'Com’è andata la spesa?',
  'How was your shopping?',
);
const SEND = say('Bewertung senden', 'Envoyer l’évaluation', 'Invia la valutazione', 'Send rating');
const THANKS = say('Danke vielmals', 'Merci beaucoup', 'Grazie mille', 'Thank you very much');
const HELPS = say(
  'Deine Bewertung hilft uns, noch besser zu werden.',
  'Votre évaluation nous aide à faire encore mieux.',
  'La tua valutazione ci aiuta a fare ancora meglio.',
  'Your rating helps us to do even better.',
);
const CLOSED = say(
  'Diese Bestellung kann nicht mehr bewertet werden.',
  'Cette commande ne peut plus être évaluée.',
  'Questo ordine non può più essere valutato.',
  'This order can no longer be rated.',
);
const STARS: Field = {
  name: 'stars',
  label: say('Dein Eindruck', 'Votre impression', 'La tua impressione', 'Your impression'),
  options: [
    { value: '5', label: say('Ausgezeichnet', 'Excellent', 'Eccellente', 'Excellent') },
    { value: '4', label: say('Gut', 'Bien', 'Buona', 'Good') },
    { value: '3', label: say('In Ordnung', 'Correct', 'Discreta', 'All right') },
    { value: '2', label: say('Mässig', 'Médiocre', 'Mediocre', 'Poor') },
    { value: '1', label: say('Schlecht', 'Mauvais', 'Pessima', 'Bad') },
  ],
};

export const trackingPageRoutes = (web: FastifyInstance) => serveFormPages(web, TRACKING_PAGE, ['key'], trackingPage);
export const ratingPageRoutes = (web: FastifyInstance) => serveFormPages(web, RATING_PAGE, ['key'], ratingPage);

function orderOf({ store, request }: Call): StoredOrder {
  const order = store.orders.find(({ linkKey }) => linkKey === field(request.query, 'key'));
  if (!order) throw notFound('There is no such order.');
  return order;
}

function trackingPage(call: Call): Page {
  const { language, store } = call;
  const order = orderOf(call);
  const { date, from, to } = order.slot;
  const rows = [
    [ORDER, order.orderId],
    [ORDERED, dateAndTime(order.createdAt)],
    [STATUS, PROGRESS[progressOf(order, store.now())][language]],
    [SLOT, `${dotted(date)}, ${from} – ${to}`],
  ] as const;
  const content = html`<ul class="sheet">
    ${rows.map(([label, value]) => html`<li class="row">${label[language]} <b>${value}</b></li>`)}
  </ul>`;
  return { language, emoji: '🚚', title: TRACKING[language], content };
}

function ratingPage(call: Call): Page {
  const { language, store } = call;
  const order = orderOf(call);
  const form = new Form(call, 'rating', [STARS]);
  if (form.isAccepted && canBeRated(order, store.now())) order.stars = Number(form.value(STARS));

  const page = { language, emoji: '⭐', title: RATING[language] };
  if (canBeRated(order, store.now())) return { ...page, content: form.draw(SEND), links: [cancelLink(RATING_DONE)] };

  const links = [{ ...BACK_TO_APP, href: RATING_DONE, isMain: true }];
  if (!order.stars) return { ...page, content: note(CLOSED[language]), links };

  // The app hears of the rating at once, however the browser is closed afterwards. The page stays where it is.
  const tellApp = html`<a id="completed" href="${RATING_COMPLETED}" hidden></a>
    <script>
      addEventListener('load', () => document.getElementById('completed').click());
    </script>`;
  return { ...page, title: THANKS[language], content: html`${note(HELPS[language])} ${tellApp}`, links };
}
