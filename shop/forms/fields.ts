import { TitleCode } from '@app/auth/user/user.model';
import { say } from '../core/language';
import type { Field } from './form.model';

const PEOPLE = [
  { value: TitleCode.Woman, label: say('Frau', 'Madame', 'Signora', 'Ms') },
  { value: TitleCode.Man, label: say('Herr', 'Monsieur', 'Signor', 'Mr') },
];

export const PERSONAL_TITLE: Field = {
  name: 'titleCode',
  label: say('Anrede', 'Civilité', 'Appellativo', 'Title'),
  options: PEOPLE,
};

export const ANY_TITLE: Field = {
  ...PERSONAL_TITLE,
  options: [...PEOPLE, { value: TitleCode.Company, label: say('Firma', 'Société', 'Ditta', 'Company') }],
};

export const FIRST_NAME: Field = {
  name: 'firstName',
  label: say('Vorname', 'Prénom', 'Nome', 'First name'),
  autocomplete: 'given-name',
};

export const LAST_NAME: Field = {
  name: 'lastName',
  label: say('Nachname', 'Nom', 'Cognome', 'Surname'),
  autocomplete: 'family-name',
};

export const EMAIL: Field = {
  name: 'email',
  label: say('E-Mail', 'E-mail', 'E-mail', 'Email'),
  type: 'email',
  autocomplete: 'email',
  rule: {
    pattern: /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/,
    message: say(
      'Das ist keine gültige E-Mail-Adresse.',
      'Cette adresse e-mail n’est pas valable.',
      'Questo indirizzo e-mail non è valido.',
      'This isn’t a valid email address.',
    ),
  },
};

/** Lets a password manager file the password under this address. */
export const USERNAME: Field = { ...EMAIL, autocomplete: 'username' };

export const PASSWORD: Field = {
  name: 'password',
  label: say('Passwort', 'Mot de passe', 'Password', 'Password'),
  type: 'password',
  autocomplete: 'current-password',
};

export const NEW_PASSWORD: Field = {
  ...PASSWORD,
  name: 'newPassword',
  autocomplete: 'new-password',
  hint: say('Mindestens 8 Zeichen', 'Au moins 8 caractères', 'Almeno 8 caratteri', 'At least 8 characters'),
  rule: {
    pattern: /^.{8,}$/u,
    message: say(
      'Das Passwort braucht mindestens 8 Zeichen.',
      'Le mot de passe doit compter au moins 8 caractères.',
      'La password deve avere almeno 8 caratteri.',
      'The password needs at least 8 characters.',
    ),
  },
};

export const NEWSLETTER: Field = {
  name: 'newsletter',
  label: say(
    'Ich möchte den Newsletter erhalten.',
    'Je souhaite recevoir la newsletter.',
    'Desidero ricevere la newsletter.',
    'I would like to receive the newsletter.',
  ),
  type: 'checkbox',
  optional: true,
};

export const WRONG_PASSWORD = say(
  'Dieses Passwort stimmt nicht.',
  'Ce mot de passe est incorrect.',
  'Questa password non è corretta.',
  'This password isn’t right.',
);
