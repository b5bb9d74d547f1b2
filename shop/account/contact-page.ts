/*
 * Shows a contact form to guests and customers alike and, once it is complete, a page of thanks.
 * Customers find their names and email address filled in, while guests start with empty fields.
 * The message goes nowhere: nothing here stores or sends it, and the page of thanks says so.
 */
import { say } from '../core/language';
import { html } from '../core/markup';
import { EMAIL, FIRST_NAME, LAST_NAME } from '../forms/fields';
import { Form } from '../forms/form';
import type { Call } from '../forms/form-pages';
import type { Field } from '../forms/form.model';
import { cancelLink, note, type Page } from '../pages/layout';

const TITLE = say('Schreib uns', 'Écrivez-nous', 'Scrivici', 'Write to us');
const INTRO = say(
  'Eine Frage, ein Lob oder etwas, das nicht gepasst hat?',
  'Une question, un compliment ou un souci ?',
  'Una domanda, un complimento o qualcosa che non va?',
  'A question, a compliment or something that wasn’t right?',
);
const SEND = say('Nachricht senden', 'Envoyer le message', 'Invia il messaggio', 'Send message');
const THANKS = say(
  'Danke für deine Nachricht',
  'Merci pour votre message',
  'Grazie per il tuo messaggio',
  'Thank you for your message',
);
const NOT_FORWARDED = say(
  'Deine Angaben sind vollständig. Dieser lokale Shop leitet sie aber an niemanden weiter, du erhältst also keine Antwort.',
  'Votre message est complet. Cette boutique locale ne le transmet toutefois à personne : vous ne recevrez donc pas de réponse.',
  'Il tuo messaggio è completo. Questo negozio locale però non lo inoltra a nessuno, quindi non riceverai risposta.',
  'Your message is complete. This local shop passes it on to nobody, though, so there will be no reply.',
);

const MESSAGE: Field = {
  name: 'message',
  label: say('Deine Nachricht', 'Votre message', 'Il tuo messaggio', 'Your message'),
  type: 'textarea',
  maxLength: 2000,
};

/**
 * The return type is Page and not Answer, because both outcomes are drawn here and neither leads
 * elsewhere.
 */
export function contactPage(call: Call): Page {
  const { language, visit } = call;
  // A guest has no visit. The empty object then makes all three values undefined, where
  // destructuring undefined itself would throw.
  const { firstName, lastName, email } = visit?.customer.account ?? {};
  const form = new Form(call, 'contact', [FIRST_NAME, LAST_NAME, EMAIL, MESSAGE], { firstName, lastName, email });
  // This is the only use made of an accepted form. What was typed is dropped with the call, so any
  // forwarding would have to happen before this return.
  if (form.isAccepted)
    return { language, emoji: '💌', title: THANKS[language], content: note(NOT_FORWARDED[language]) };
  return {
    language,
    emoji: '💬',
    title: TITLE[language],
    content: html`<p>${INTRO[language]}</p>
      ${form.draw(SEND)}`,
    links: [cancelLink()],
  };
}
