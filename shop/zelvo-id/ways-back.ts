import type { Customer } from '../auth/auth.model';
import { issueTemporaryToken } from '../auth/sessions';
import { say } from '../core/language';
import { field } from '../core/request';
import type { Answer, Call } from '../forms/form-pages';
import { APP_LINK, BACK_TO_APP, cancelLink, type Link, note } from '../pages/layout';
import { returnAddress } from '../pages/return-address';

const SUCCESS = '/zvid-login/success';
const ABANDONED = '/login-error/cancel';

const NOT_POSSIBLE = say(
  'Anmeldung nicht möglich',
  'Connexion impossible',
  'Accesso non riuscito',
  'Unable to sign in',
);
const SESSION_OVER = say(
  'Deine Sitzung ist abgelaufen. Bitte melde dich in der App neu an.',
  'Votre session a expiré. Veuillez vous reconnecter dans l’app.',
  'La tua sessione è scaduta. Accedi di nuovo nell’app.',
  'Your session has ended. Please sign in again from the app.',
);
const BLOCKED = say(
  'Dieses Konto ist gesperrt. Bitte wende dich an unseren Kundendienst.',
  'Ce compte est bloqué. Veuillez contacter notre service clientèle.',
  'Questo account è bloccato. Contatta il nostro servizio clienti.',
  'This account is blocked. Please contact our customer service team.',
);

const hasWholeWindow = ({ request }: Call) => field(request.query, 'deeplink') !== undefined;

/** Throws for a stranger's `deeplink`, before a password is typed or an account changed. */
export const checkWayBack = ({ request }: Call) => void returnAddress(request, SUCCESS);

export const signedIn = ({ request, store }: Call, { account }: Customer) =>
  returnAddress(request, `${SUCCESS}?code=${issueTemporaryToken(store, account.customerId, 'mobile-zelvo-id')}`);

/** Giving up a sign-in makes the app end its loyalty-id session, which someone who has one did not ask for. */
export const giveUp = (call: Call): Link =>
  call.visit?.session?.clientId === 'mobile-zelvo-id'
    ? decline(call)
    : cancelLink(returnAddress(call.request, ABANDONED));

/** Leaves everything as it was. In a desktop browser, the app knows only addresses of two segments. */
export const decline = (call: Call): Link =>
  hasWholeWindow(call) ? cancelLink(returnAddress(call.request, ABANDONED)) : cancelLink();

/** In a desktop browser the app would go home without a word, so there the page says it. */
export function refuse(call: Call, reason: 'blocked' | 'invalidToken' | 'signedOut'): Answer {
  const { language } = call;
  const { address, text } = {
    blocked: { address: `${APP_LINK}/login-error`, text: BLOCKED },
    invalidToken: { address: `${APP_LINK}/login-error/invalid_token`, text: SESSION_OVER },
    signedOut: { address: `/${language}/login`, text: SESSION_OVER },
  }[reason];
  if (!hasWholeWindow(call)) return address;
  return {
    language,
    brand: 'zelvo',
    emoji: '🔒',
    title: NOT_POSSIBLE[language],
    content: note(text[language]),
    links: [backToApp(call)],
  };
}

export const backToApp = (call: Call): Link => ({ ...decline(call), label: BACK_TO_APP.label, isMain: true });
