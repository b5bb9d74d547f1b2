import type { Customer, Visit } from '../auth/auth.model';
import { startVisit } from '../auth/visits';
import { say } from '../core/language';
import { html } from '../core/markup';
import { Form } from '../forms/form';
import type { Answer, Call } from '../forms/form-pages';
import type { Field } from '../forms/form.model';
import { sheetOf } from '../pages/information';
import { WINE_CLUB } from '../pages/wine.data';
import type { Errand } from './errands';
import { decline, signedIn } from './ways-back';

const TITLE = say('Komm zu Uvalia', 'Rejoignez Uvalia', 'Entra in Uvalia', 'Join Uvalia');
const INTRO = say(
  'Du bist noch nicht Mitglied. Der Beitritt ist kostenlos.',
  'Vous n’êtes pas encore membre. L’adhésion est gratuite.',
  'Non sei ancora membro. L’iscrizione è gratuita.',
  'You’re not a member yet. Joining is free.',
);
const JOIN = say('Mitglied werden', 'Devenir membre', 'Diventa membro', 'Become a member');
const GO_ON = say(
  'Ohne Mitgliedschaft weiter',
  'Continuer sans adhérer',
  'Continua senza iscriverti',
  'Continue without joining',
);

const OF_AGE: Field = {
  name: 'ofAge',
  label: say('Ich bin mindestens 18 Jahre alt.', 'J’ai au moins 18 ans.', 'Ho almeno 18 anni.', 'I am at least 18.'),
  type: 'checkbox',
};

/** What follows once a customer has proved the loyalty id to be theirs. */
export function admit(call: Call, errand: Errand, customer: Customer): Answer {
  if (!errand.wineClub || customer.account.uvalia) return signedIn(call, customer);
  const visit = startVisit(call.store, customer);
  return wineClubPage({ ...call, visit }, visit);
}

export function wineClubPage(call: Call, { customer, ticket }: Visit): Answer {
  const { store, language } = call;
  const join = new Form(call, 'join', [OF_AGE]);
  const goOn = new Form(call, 'go-on', []);
  if (join.isAccepted) customer.account.uvalia = true;
  if (join.isAccepted || goOn.isAccepted) {
    store.visits.delete(ticket);
    return signedIn(call, customer);
  }
  return {
    language,
    brand: 'uvalia',
    emoji: '🍇',
    title: TITLE[language],
    content: html`<p>${INTRO[language]}</p>
      ${sheetOf(WINE_CLUB[language] ?? WINE_CLUB.de)} ${join.draw(JOIN)}
      ${goOn.around(html`<button class="quiet">${GO_ON[language]}</button>`)}`,
    links: [decline(call)],
  };
}
