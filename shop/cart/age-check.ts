import { AgeVerification } from '@app/cart/cart.model';
import type { Customer } from '../auth/auth.model';
import { say } from '../core/language';
import { html, type Markup } from '../core/markup';
import { MINUTE } from '../core/time';
import { Form } from '../forms/form';
import type { Call } from '../forms/form-pages';
import type { Field } from '../forms/form.model';
import type { Store } from '../store';

const CHECK_BY_HAND = 2 * MINUTE;
const AGE_OF_MAJORITY = 18;

const TITLE = say('Altersprüfung', 'Vérification de l’âge', 'Verifica dell’età', 'Age check');
const SEND = say('Alter prüfen', 'Vérifier mon âge', 'Verifica l’età', 'Check my age');

const BIRTH_YEAR: Field = {
  name: 'birthYear',
  label: say('Geburtsjahr', 'Année de naissance', 'Anno di nascita', 'Year of birth'),
  autocomplete: 'bday-year',
  inputmode: 'numeric',
  rule: {
    pattern: /^(19|20)\d\d$/,
    message: say(
      'Vier Ziffern, bitte.',
      'Quatre chiffres, s’il vous plaît.',
      'Quattro cifre, per favore.',
      'Four digits, please.',
    ),
  },
};
const PROOF: Field = {
  name: 'proof',
  label: say('Ausweis', 'Pièce d’identité', 'Documento', 'Proof of age'),
  options: [
    {
      value: 'card',
      label: say('ID (sofort)', 'Carte d’identité (immédiat)', 'Carta d’identità (subito)', 'ID card (at once)'),
    },
    {
      value: 'passport',
      label: say('Pass (2 Minuten)', 'Passeport (2 minutes)', 'Passaporto (2 minuti)', 'Passport (2 minutes)'),
    },
  ],
};

// prettier-ignore
const OUTCOMES = {
  [AgeVerification.NotValidated]: say('Nötig, um Spirituosen zu kaufen.', 'Nécessaire pour acheter des spiritueux.', 'Necessaria per acquistare superalcolici.', 'Needed to buy spirits.'),
  [AgeVerification.InProgress]: say('Wir prüfen deinen Ausweis.', 'Nous vérifions votre pièce d’identité.', 'Stiamo verificando il tuo documento.', 'We’re checking your passport.'),
  [AgeVerification.Failed]: say('Wir konnten dein Alter nicht bestätigen.', 'Nous n’avons pas pu confirmer votre âge.', 'Non abbiamo potuto confermare la tua età.', 'We couldn’t confirm your age.'),
  [AgeVerification.Successful]: say('Dein Alter ist bestätigt.', 'Votre âge est confirmé.', 'La tua età è confermata.', 'Your age is confirmed.'),
};

export function ageVerificationOf(store: Store, { account }: Customer): AgeVerification {
  const check = store.ageChecks.get(account.customerId);
  if (!check) return AgeVerification.NotValidated;
  if (store.now() < check.decidedAt) return AgeVerification.InProgress;
  return check.isAdult ? AgeVerification.Successful : AgeVerification.Failed;
}

/** The part of the profile page that asks for the age. It believes what it is told. */
export function ageCheckSection(call: Call, customer: Customer) {
  const { store, language } = call;
  const form = new Form(call, 'age', [BIRTH_YEAR, PROOF], { proof: 'card' });
  if (form.isAccepted) {
    const age = new Date(store.now()).getUTCFullYear() - Number(form.value(BIRTH_YEAR));
    const decidedAt = store.now() + (form.value(PROOF) === 'passport' ? CHECK_BY_HAND : 0);
    store.ageChecks.set(customer.account.customerId, { isAdult: age >= AGE_OF_MAJORITY, decidedAt });
  }

  const outcome = ageVerificationOf(store, customer);
  const isOpen = outcome === AgeVerification.NotValidated || outcome === AgeVerification.Failed;
  const content: Markup = html`<p>${OUTCOMES[outcome][language]}</p>
    ${isOpen ? form.draw(SEND) : undefined}`;
  return { title: TITLE[language], content, isSent: form.isSent };
}
