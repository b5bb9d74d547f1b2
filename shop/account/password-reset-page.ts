/*
 * Asks for the email address of a login and leads on to the app's success page, without changing a
 * password or sending a mail. The address is judged by the rules of the form alone and is not
 * looked up among the customers. Until the form is accepted, the page is drawn with a notice that
 * explains this.
 */
import { say } from '../core/language';
import { html } from '../core/markup';
import { EMAIL } from '../forms/fields';
import { Form } from '../forms/form';
import type { Answer, Call } from '../forms/form-pages';
import { APP_LINK, cancelLink } from '../pages/layout';

/**
 * Both ways out lie below this path: success after the form, abort through the cancel link.
 */
const RESET = `${APP_LINK}/my-account/password-reset`;

const TITLE = say('Passwort vergessen?', 'Mot de passe oublié ?', 'Password dimenticata?', 'Forgotten your password?');
const INTRO = say(
  'Das kann passieren. Gib die E-Mail-Adresse deines Vemo-Logins ein.',
  'Cela peut arriver. Saisissez l’adresse e-mail de votre login Vemo.',
  'Può capitare. Inserisci l’indirizzo e-mail del tuo login Vemo.',
  'It happens. Enter the email address of your Vemo login.',
);
/**
 * Drawn along with the form, so it can be read before anything is requested.
 */
const NO_MAIL = say(
  'Dieser lokale Shop verschickt keine E-Mails, dein Passwort bleibt also, wie es ist. Die Passwörter der Beispielkonten stehen auf der Anmeldeseite der Zelvo-ID.',
  'Cette boutique locale n’envoie pas d’e-mails : votre mot de passe reste donc inchangé. Ceux des comptes d’exemple figurent sur la page de connexion Zelvo ID.',
  'Questo negozio locale non invia e-mail, quindi la tua password resta invariata. Quelle degli account di esempio si trovano sulla pagina di accesso Zelvo ID.',
  'This local shop sends no emails, so your password stays as it is. Those of the sample accounts are on the Zelvo ID sign-in page.',
);
const REQUEST = say('Link anfordern', 'Demander un lien', 'Richiedi il link', 'Request a link');

/** Known and unknown addresses get the same answer, so that nobody can ask here who is a customer. */
export function passwordResetPage(call: Call): Answer {
  const { language } = call;
  const form = new Form(call, 'reset', [EMAIL]);
  if (form.isAccepted) return `${RESET}/e-mail/success?email=${encodeURIComponent(form.value(EMAIL))}`;
  return {
    language,
    emoji: '🔑',
    title: TITLE[language],
    content: html`<p>${INTRO[language]}</p>
      ${form.draw(REQUEST, html`<p class="notice">${NO_MAIL[language]}</p>`)}`,
    links: [cancelLink(`${RESET}/abort`)],
  };
}
