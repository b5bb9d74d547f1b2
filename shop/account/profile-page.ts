/*
 * Shows a customer's profile and handles the forms on it: the personal details, the age check and
 * the password. Each call looks first at the password form, then at the age check and last at the
 * details, and a form that was sent decides the answer. A sent password leads back into the app or
 * to that form alone, and a sent age check gets a page of its own; otherwise the whole profile is
 * drawn. Details and passwords are written directly to the customer of the visit.
 */
import { TitleCode } from '@app/auth/user/user.model';
import type { Visit } from '../auth/auth.model';
import { hashPassword, isPassword } from '../auth/passwords';
import { signOutOthers } from '../auth/visits';
import { ageCheckSection } from '../cart/age-check';
import { say } from '../core/language';
import { html } from '../core/markup';
import {
  FIRST_NAME,
  LAST_NAME,
  NEW_PASSWORD,
  NEWSLETTER,
  PASSWORD,
  PERSONAL_TITLE,
  WRONG_PASSWORD,
} from '../forms/fields';
import { Form } from '../forms/form';
import type { Answer, Call } from '../forms/form-pages';
import { APP_LINK, BACK_TO_APP } from '../pages/layout';

const TITLE = say('Mein Profil', 'Mon profil', 'Il mio profilo', 'My profile');
const SAVE = say('Speichern', 'Enregistrer', 'Salva', 'Save');
const SAVED = say(
  'Deine Angaben sind gespeichert.',
  'Vos données ont été enregistrées.',
  'I tuoi dati sono stati salvati.',
  'Your details have been saved.',
);
const CHANGE_PASSWORD = say('Passwort ändern', 'Changer le mot de passe', 'Cambia la password', 'Change password');

const CURRENT = {
  ...PASSWORD,
  label: say('Bisheriges Passwort', 'Mot de passe actuel', 'Password attuale', 'Current password'),
};
const NEXT = {
  ...NEW_PASSWORD,
  label: say('Neues Passwort', 'Nouveau mot de passe', 'Nuova password', 'New password'),
};

export function profilePage(call: Call, visit: Visit): Answer {
  const { language } = call;
  // This call already carries out the change. It has to come before the checks below, because a
  // wrong current password turns an accepted form into a refused one.
  const password = passwordForm(call, visit);
  if (password.isAccepted) return `${APP_LINK}/my-account/password-change/success`;
  const page = { language, emoji: '🪪', links: [BACK_TO_APP] };
  const email = html`<p>${visit.customer.account.email}</p>`;
  // Below the details, a small screen would hide what is wrong.
  if (password.isSent) {
    return { ...page, title: CHANGE_PASSWORD[language], content: html`${email} ${password.draw(CHANGE_PASSWORD)}` };
  }

  const age = ageCheckSection(call, visit.customer);
  if (age.isSent) return { ...page, title: age.title, content: age.content };

  // Saves the details as well, if they were accepted; reading isAccepted afterwards only decides
  // whether the confirmation appears.
  const details = detailsForm(call, visit);
  const saved = details.isAccepted ? html`<p class="notice success" role="status">${SAVED[language]}</p>` : undefined;
  return {
    ...page,
    title: TITLE[language],
    content: html`${email} ${saved} ${details.draw(SAVE)}
      <section class="secondary">
        <h2>${age.title}</h2>
        ${age.content}
      </section>
      <section class="secondary">
        <h2>${CHANGE_PASSWORD[language]}</h2>
        ${password.draw(CHANGE_PASSWORD)}
      </section>`,
  };
}

/**
 * Builds the form from the account and, if it was accepted, writes its values back. The form is
 * returned in either case, because the page draws it again.
 */
function detailsForm(call: Call, { customer: { account } }: Visit): Form {
  const { titleCode, firstName, lastName, newsletters } = account;
  // What an account may do depends on whether it is a company's, so that is settled at registration.
  const isCompany = titleCode === TitleCode.Company;
  // A company's form lacks the title field, and the title is not written back below either, so a
  // company stays one.
  const fields = [...(isCompany ? [] : [PERSONAL_TITLE]), FIRST_NAME, LAST_NAME, NEWSLETTER];
  // The one checkbox stands for the whole list: it is ticked as soon as one newsletter is
  // subscribed to.
  const newsletter = newsletters?.some(({ isSubscribed }) => isSubscribed) ? 'on' : '';
  const form = new Form(call, 'details', fields, { titleCode, firstName, lastName, newsletter });
  if (form.isAccepted) {
    if (!isCompany) account.titleCode = form.value(PERSONAL_TITLE);
    account.firstName = form.value(FIRST_NAME);
    account.lastName = form.value(LAST_NAME);
    // Replaces the whole list by a single entry. An unticked box has an empty value, which Boolean
    // turns into false.
    account.newsletters = [{ isSubscribed: Boolean(form.value(NEWSLETTER)) }];
  }
  return form;
}

/**
 * Changes the password when the form is accepted and the current password is right. The caller can
 * tell success from the returned form still being accepted.
 */
function passwordForm(call: Call, visit: Visit): Form {
  const form = new Form(call, 'password', [CURRENT, NEXT]);
  if (!form.isAccepted) return form;

  // The ZelvoId login comes first, and the Shop login counts only if there is none. This is the
  // stored object, so the assignment below changes the customer's login itself.
  const login = visit.customer.logins.ZelvoId ?? visit.customer.logins.Shop;
  // A customer without either login ends up in the else branch too, as there is nothing to compare
  // with.
  if (login && isPassword(form.value(CURRENT), login.password)) {
    login.password = hashPassword(form.value(NEXT));
    // Ends the customer's other sessions, while the one that made the change stays signed in.
    signOutOthers(call.store, visit);
  } else {
    form.refuse(CURRENT, WRONG_PASSWORD);
  }
  return form;
}
