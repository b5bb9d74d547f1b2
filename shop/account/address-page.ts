/*
 * Shows the form for a new delivery address and stores what was entered with the customer of the
 * visit. The name fields start out with the names of the account. As long as the form is not
 * accepted, the answer is the page with the form on it. Once it is, the address joins the
 * customer's own list, which the shipping address route reads, and the answer is a link back into
 * the app.
 */
import { randomUUID } from 'node:crypto';
import { AddressType } from '@app/auth/user/user.model';
import type { Visit } from '../auth/auth.model';
import { say } from '../core/language';
import { html } from '../core/markup';
import { FIRST_NAME, LAST_NAME } from '../forms/fields';
import { Form } from '../forms/form';
import type { Answer, Call } from '../forms/form-pages';
import type { Field } from '../forms/form.model';
import { APP_LINK, cancelLink } from '../pages/layout';

const TITLE = say(
  'Neue Lieferadresse',
  'Nouvelle adresse de livraison',
  'Nuovo indirizzo di consegna',
  'New delivery address',
);
const INTRO = say(
  'Wohin dürfen wir deinen Einkauf bringen?',
  'Où pouvons-nous livrer vos achats ?',
  'Dove possiamo portarti la spesa?',
  'Where shall we bring your shopping?',
);
const SAVE = say('Adresse speichern', 'Enregistrer l’adresse', 'Salva l’indirizzo', 'Save address');

/**
 * The names of these fields become the property names of the stored address, so renaming one
 * changes the data the app receives.
 */
const STREET: Field = {
  name: 'line1',
  label: say('Strasse und Nummer', 'Rue et numéro', 'Via e numero', 'Street and number'),
  autocomplete: 'address-line1',
};
const ADDITION: Field = {
  name: 'line2',
  label: say('Zusatz (freiwillig)', 'Complément (facultatif)', 'Complemento (facoltativo)', 'Second line (optional)'),
  autocomplete: 'address-line2',
  optional: true,
};
/**
 * The pattern covers the whole value and rules out a leading zero: 3011 passes, while 301, 0301
 * and 30111 are refused.
 */
const POSTAL_CODE: Field = {
  name: 'postalCode',
  label: say('Postleitzahl', 'NPA', 'NPA', 'Postcode'),
  autocomplete: 'postal-code',
  inputmode: 'numeric',
  rule: {
    pattern: /^[1-9]\d{3}$/,
    message: say(
      'Bitte gib eine vierstellige Schweizer Postleitzahl ein.',
      'Veuillez saisir un NPA suisse à quatre chiffres.',
      'Inserisci un NPA svizzero di quattro cifre.',
      'Please enter a four-digit Swiss postcode.',
    ),
  },
};
const TOWN: Field = { name: 'town', label: say('Ort', 'Localité', 'Località', 'Town'), autocomplete: 'address-level2' };

export function addressPage(call: Call, { customer: { account, addresses } }: Visit): Answer {
  const { language } = call;
  const { firstName, lastName } = account;
  const fields = [FIRST_NAME, LAST_NAME, STREET, ADDITION, POSTAL_CODE, TOWN];
  const form = new Form(call, 'address', fields, { firstName, lastName });
  if (form.isAccepted) {
    // Only the listed fields are taken over, whatever else was sent. An empty value, such as a
    // second line left blank, becomes undefined and so drops out of the JSON.
    const typed = Object.fromEntries(fields.map((field) => [field.name, form.value(field) || undefined]));
    // The id and the type come after the spread, so they are set here and not by what was typed.
    addresses.push({ ...typed, id: randomUUID(), addressType: AddressType.NORMAL });
    return `${APP_LINK}/my-account/new-delivery-address/success`;
  }
  return {
    language,
    emoji: '🏡',
    title: TITLE[language],
    content: html`<p>${INTRO[language]}</p>
      ${form.draw(SAVE)}`,
    links: [cancelLink()],
  };
}
