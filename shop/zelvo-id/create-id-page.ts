import { LoginType } from '@app/auth/auth.model';
import { registerFrom } from '../account/registration-page';
import { cardNumberOf } from '../auth/customer-numbers';
import { say } from '../core/language';
import { html } from '../core/markup';
import { FIRST_NAME, LAST_NAME, NEW_PASSWORD, PERSONAL_TITLE, USERNAME } from '../forms/fields';
import { Form } from '../forms/form';
import type { Answer, Call } from '../forms/form-pages';
import type { Field } from '../forms/form.model';
import { foldedTerms } from '../pages/information';
import { LOYALTY_TERMS } from '../pages/loyalty.data';
import { addressOf, brandOf, type Errand } from './errands';
import { giveUp } from './ways-back';
import { admit } from './wine-club-page';

const CREATE = say('Zelvo-ID erstellen', 'Créer un Zelvo ID', 'Crea uno Zelvo ID', 'Create a Zelvo ID');
const INTRO = say(
  'Deine digitale Zelvo-Karte bekommst du gleich dazu.',
  'Votre carte Zelvo numérique est comprise.',
  'Ricevi subito anche la tua carta Zelvo digitale.',
  'Your digital Zelvo card comes with it.',
);

export const HAS_ID = say(
  'Ich habe schon eine Zelvo-ID',
  'J’ai déjà un Zelvo ID',
  'Ho già uno Zelvo ID',
  'I already have a Zelvo ID',
);

export const LOYALTY_CONSENT: Field = {
  name: 'terms',
  label: say(
    'Ich akzeptiere die AGB der Zelvo-Karte.',
    'J’accepte les conditions générales de la carte Zelvo.',
    'Accetto le condizioni generali della carta Zelvo.',
    'I accept the Zelvo card terms and conditions.',
  ),
  type: 'checkbox',
};

export function createIdPage(call: Call, errand: Errand): Answer {
  const { language } = call;
  const fields = [PERSONAL_TITLE, FIRST_NAME, LAST_NAME, USERNAME, NEW_PASSWORD, LOYALTY_CONSENT];
  const form = new Form(call, 'create-id', fields);
  const customer = registerFrom(call, form, LoginType.ZelvoId);
  if (customer) {
    customer.account.zelvo = cardNumberOf(customer.account.customerId);
    return admit(call, errand, customer);
  }
  return {
    language,
    brand: brandOf(errand),
    emoji: '💳',
    title: CREATE[language],
    content: html`<p>${INTRO[language]}</p>
      ${form.draw(CREATE, foldedTerms(LOYALTY_TERMS, language))}`,
    links: [{ href: addressOf(call, 'signIn'), label: HAS_ID }, giveUp(call)],
  };
}
