import { LoginType } from '@app/auth/auth.model';
import { TitleCode } from '@app/auth/user/user.model';
import type { Customer, Visit } from '../auth/auth.model';
import { authenticate, linkToZelvoId } from '../auth/customers';
import { say } from '../core/language';
import { html } from '../core/markup';
import { EMAIL, PASSWORD, WRONG_PASSWORD } from '../forms/fields';
import { Form } from '../forms/form';
import type { Answer, Call } from '../forms/form-pages';
import type { Field } from '../forms/form.model';
import { foldedTerms } from '../pages/information';
import { note, type Page } from '../pages/layout';
import { LOYALTY_TERMS } from '../pages/loyalty.data';
import { HAS_ID, LOYALTY_CONSENT } from './create-id-page';
import { brandOf, type Errand } from './errands';
import { NO_SUCH_ID } from './sign-in-page';
import { backToApp, decline, refuse } from './ways-back';
import { admit } from './wine-club-page';

const TITLE = say('Mit Zelvo-ID verknüpfen', 'Associer à un Zelvo ID', 'Collega a uno Zelvo ID', 'Link to a Zelvo ID');
const INTRO = say(
  'Dein Vemo-Login wird zur Zelvo-ID.',
  'Votre login Vemo devient un Zelvo ID.',
  'Il tuo login Vemo diventa uno Zelvo ID.',
  'Your Vemo login becomes a Zelvo ID.',
);
const ALL_STAYS = say(
  'Dein Konto und deine Adressen bleiben erhalten.',
  'Vous gardez votre compte et vos adresses.',
  'Il tuo account e i tuoi indirizzi restano.',
  'You keep your account and your addresses.',
);
const MEMBERSHIP_MOVES = say(
  'Deine Uvalia-Mitgliedschaft zieht mit um.',
  'Votre adhésion à Uvalia vous suit.',
  'La tua iscrizione a Uvalia ti segue.',
  'Your Uvalia membership moves with you.',
);
const LINK = say('Verknüpfen', 'Associer', 'Collega', 'Link');
const TAKEN = say(
  'Diese Zelvo-ID ist schon mit einem anderen Vemo-Login verknüpft.',
  'Ce Zelvo ID est déjà associé à un autre login Vemo.',
  'Questo Zelvo ID è già collegato a un altro login Vemo.',
  'This Zelvo ID is already linked to another Vemo login.',
);
const NOT_FOR_COMPANIES = say(
  'Die Zelvo-ID gibt es nur für Privatpersonen. Ein Firmenkonto lässt sich nicht verknüpfen.',
  'Le Zelvo ID est réservé aux particuliers. Un compte d’entreprise ne peut pas y être associé.',
  'Lo Zelvo ID è riservato ai privati. Un account aziendale non può essere collegato.',
  'The Zelvo ID is for private customers only. A business account can’t be linked.',
);

const SHOP_PASSWORD: Field = {
  ...PASSWORD,
  hint: say(
    'Bestätige mit deinem Vemo-Passwort.',
    'Confirmez avec votre mot de passe Vemo.',
    'Conferma con la tua password Vemo.',
    'Confirm with your Vemo password.',
  ),
};
const ID_EMAIL: Field = {
  ...EMAIL,
  name: 'idEmail',
  label: say('E-Mail der Zelvo-ID', 'E-mail du Zelvo ID', 'E-mail dello Zelvo ID', 'Email of the Zelvo ID'),
  autocomplete: 'section-zelvo username',
  hint: say(
    'Damit meldest du dich künftig an.',
    'C’est avec lui que vous vous connecterez désormais.',
    'D’ora in poi accederai con questo.',
    'You will sign in with it from now on.',
  ),
  optional: true,
};
const ID_PASSWORD: Field = {
  ...PASSWORD,
  name: 'idPassword',
  label: say(
    'Passwort der Zelvo-ID',
    'Mot de passe du Zelvo ID',
    'Password dello Zelvo ID',
    'Password of the Zelvo ID',
  ),
  autocomplete: 'section-zelvo current-password',
  optional: true,
};

/** Asks for the shop password although the token names the account: linking hands the account to another login. */
export function linkPage(call: Call, errand: Errand, { customer }: Visit): Answer {
  const { store, language } = call;
  const { email, titleCode, uvaliaWithShopLogin } = customer.account;
  const page = { language, brand: brandOf(errand), emoji: '🤝', title: TITLE[language] } satisfies Partial<Page>;
  if (titleCode === TitleCode.Company) {
    return { ...page, content: note(NOT_FOR_COMPANIES[language]), links: [backToApp(call)] };
  }

  const form = new Form(call, 'link', [SHOP_PASSWORD, LOYALTY_CONSENT]);
  const bringsId = Boolean(form.value(ID_EMAIL) || form.value(ID_PASSWORD));
  if (form.isAccepted && !authenticate(store, LoginType.Shop, email ?? '', form.value(SHOP_PASSWORD))) {
    form.refuse(SHOP_PASSWORD, WRONG_PASSWORD);
  }
  const holder = form.isAccepted && bringsId ? holderOfId(call, form) : undefined;
  if (holder?.blocked) return refuse(call, 'blocked');
  if (holder?.logins.Shop) form.refuse(ID_EMAIL, TAKEN);
  if (form.isAccepted) {
    linkToZelvoId(store, customer, holder);
    return admit(call, errand, customer);
  }

  const more = html`${foldedTerms(LOYALTY_TERMS, language)}
    <details ${bringsId ? 'open' : ''}>
      <summary>${HAS_ID[language]}</summary>
      ${form.drawFields([ID_EMAIL, ID_PASSWORD])}
    </details>`;
  return {
    ...page,
    content: html`<p>${INTRO[language]}</p>
      <div class="sheet">
        <section>
          <h2>${email}</h2>
          <p>${ALL_STAYS[language]} ${uvaliaWithShopLogin ? MEMBERSHIP_MOVES[language] : ''}</p>
        </section>
      </div>
      ${form.draw(LINK, more)}`,
    links: [decline(call)],
  };
}

function holderOfId({ store }: Call, form: Form): Customer | undefined {
  const holder = authenticate(store, LoginType.ZelvoId, form.value(ID_EMAIL), form.value(ID_PASSWORD));
  if (!holder) form.refuse(ID_PASSWORD, NO_SUCH_ID);
  return holder;
}
