/*
 * Shows the registration form and creates a customer from it. registrationPage builds the form and
 * hands it to registerFrom, which returns either the new customer or undefined. With a customer,
 * the answer is a link into the app that carries a temporary code; without one, the form is drawn,
 * including any refusals. registerFrom is exported and takes the login type as a parameter, so
 * other sign-up pages can share it.
 */
import { LoginType } from '@app/auth/auth.model';
import type { Customer } from '../auth/auth.model';
import { findByEmail, register } from '../auth/customers';
import { issueTemporaryToken } from '../auth/sessions';
import { say } from '../core/language';
import { html } from '../core/markup';
import { ANY_TITLE, FIRST_NAME, LAST_NAME, NEW_PASSWORD, NEWSLETTER, USERNAME } from '../forms/fields';
import { Form } from '../forms/form';
import type { Answer, Call } from '../forms/form-pages';
import type { Field } from '../forms/form.model';
import { foldedTerms } from '../pages/information';
import { APP_LINK, cancelLink } from '../pages/layout';
import { TERMS } from '../pages/legal.data';

const TITLE = say('Vemo-Login erstellen', 'Créer un login Vemo', 'Crea un login Vemo', 'Create a Vemo login');
const INTRO = say(
  'Ein paar Angaben, und schon kannst du einkaufen.',
  'Quelques informations, et vous pourrez faire vos courses.',
  'Bastano pochi dati e puoi fare la spesa.',
  'A few details, and you are ready to shop.',
);
const REGISTER = say('Registrieren', 'S’inscrire', 'Registrati', 'Register');
const KNOWN_ADDRESS = say(
  'Mit dieser Adresse gibt es schon ein Konto.',
  'Un compte existe déjà pour cette adresse.',
  'Esiste già un account con questo indirizzo.',
  'There’s already an account with this address.',
);

/**
 * Not optional, so a form without the tick is refused.
 */
const CONSENT: Field = {
  name: 'terms',
  label: say(
    'Ich akzeptiere die AGB.',
    'J’accepte les conditions générales.',
    'Accetto le condizioni generali.',
    'I accept the terms and conditions.',
  ),
  type: 'checkbox',
};

export function registrationPage(call: Call): Answer {
  const { store, language } = call;
  const form = new Form(call, 'register', [
    ANY_TITLE,
    FIRST_NAME,
    LAST_NAME,
    USERNAME,
    NEW_PASSWORD,
    NEWSLETTER,
    CONSENT,
  ]);
  // Has to run before the form is drawn, because it may mark the address as taken.
  const customer = registerFrom(call, form, LoginType.Shop);
  if (customer) {
    // The app exchanges this code for its session, so the link itself holds no access token.
    return `${APP_LINK}/register/success?code=${issueTemporaryToken(store, customer.account.customerId, 'mobile')}`;
  }
  return {
    language,
    emoji: '🧺',
    title: TITLE[language],
    content: html`<p>${INTRO[language]}</p>
      ${form.draw(REGISTER, foldedTerms(TERMS, language))}`,
    links: [cancelLink()],
  };
}

/** @returns The new customer, unless the form has to be shown. */
export function registerFrom({ store, language }: Call, form: Form, door: LoginType): Customer | undefined {
  // The form passed in has to contain each of the fields read in this function, or their values
  // would be missing from the new account.
  const email = form.value(USERNAME);
  // This comes before the look at isAccepted, because refusing a field makes the form unaccepted.
  // In the other order, a taken address would be registered a second time.
  if (findByEmail(store, email)) form.refuse(USERNAME, KNOWN_ADDRESS);
  if (!form.isAccepted) return undefined;

  // The consent is not among the details: it has to be given for the form to be accepted, but it
  // is not recorded here.
  const details = {
    email,
    titleCode: form.value(ANY_TITLE),
    firstName: form.value(FIRST_NAME),
    lastName: form.value(LAST_NAME),
    language: { isocode: language },
    newsletters: [{ isSubscribed: Boolean(form.value(NEWSLETTER)) }],
    previouslyLinkedWithZvid: false,
  };
  // The password travels apart from the details, so it does not end up among the account's data.
  return register(store, door, details, form.value(NEW_PASSWORD));
}
