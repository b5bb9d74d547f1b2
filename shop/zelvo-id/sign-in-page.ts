import { LoginType } from '@app/auth/auth.model';
import { authenticate } from '../auth/customers';
import { say } from '../core/language';
import { html } from '../core/markup';
import { PASSWORD, USERNAME } from '../forms/fields';
import { Form } from '../forms/form';
import type { Answer, Call } from '../forms/form-pages';
import { addressOf, brandOf, type Errand } from './errands';
import { sampleCustomers } from './sample-customers';
import { giveUp, refuse } from './ways-back';
import { admit } from './wine-club-page';

const TITLE = say('Mit Zelvo-ID anmelden', 'Connexion avec Zelvo ID', 'Accedi con Zelvo ID', 'Sign in with Zelvo ID');
const INTRO = say(
  'Ein Login für Einkauf, Punkte und Bons.',
  'Un seul login pour vos achats, vos points et vos bons.',
  'Un solo login per spesa, punti e buoni.',
  'One login for shopping, points and coupons.',
);
const WINE_INTRO = say(
  'Deine Zelvo-ID ist dein Schlüssel zum Weinclub.',
  'Votre Zelvo ID vous ouvre les portes du club de vin.',
  'Il tuo Zelvo ID è la chiave del club del vino.',
  'Your Zelvo ID is your key to the wine club.',
);
const SIGN_IN = say('Anmelden', 'Se connecter', 'Accedi', 'Sign in');
const NO_ID_YET = say('Noch keine Zelvo-ID?', 'Pas encore de Zelvo ID ?', 'Non hai uno Zelvo ID?', 'No Zelvo ID yet?');

export const NO_SUCH_ID = say(
  'E-Mail oder Passwort stimmt nicht.',
  'L’e-mail ou le mot de passe est incorrect.',
  'E-mail o password non corrette.',
  'That email or password isn’t right.',
);

/** Also asks someone who is signed in: an access token alone must never buy a new session. */
export function signInPage(call: Call, errand: Errand): Answer {
  const { store, language, visit } = call;
  const form = new Form(call, 'sign-in', [USERNAME, PASSWORD], { email: visit?.customer.logins.ZelvoId?.email });
  if (form.isAccepted) {
    const customer = authenticate(store, LoginType.ZelvoId, form.value(USERNAME), form.value(PASSWORD));
    if (customer) return customer.blocked ? refuse(call, 'blocked') : admit(call, errand, customer);
    form.refuse(PASSWORD, NO_SUCH_ID);
  }
  return {
    language,
    brand: brandOf(errand),
    emoji: errand.wineClub ? '🍷' : '💳',
    title: TITLE[language],
    content: html`<p>${(errand.wineClub ? WINE_INTRO : INTRO)[language]}</p>
      ${form.draw(SIGN_IN)}`,
    links: [{ href: addressOf(call, 'createId'), label: NO_ID_YET }, giveUp(call)],
    aside: sampleCustomers(call, form),
  };
}
