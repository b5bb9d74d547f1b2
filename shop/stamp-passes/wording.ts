import type { Language } from '@app/shell/i18n/i18n.model';
import { say } from '../core/language';
import { html } from '../core/markup';
import { money } from '../coupons/wording';
import type { Goal, Pass } from './stamp-passes.model';

export const CONDITIONS = say(
  'Es zählen die Einkäufe ab deiner Teilnahme, online und mit der Zelvo-Karte in der Filiale.\nLieferkosten zählen nicht. Prämien werden nicht bar ausbezahlt.',
  'Les achats comptent dès votre inscription, en ligne et en magasin avec la carte Zelvo.\nLes frais de livraison ne comptent pas. Les primes ne sont pas versées en espèces.',
  'Contano gli acquisti a partire dalla tua adesione, online e in negozio con la carta Zelvo.\nLe spese di consegna non contano. I premi non sono convertibili in contanti.',
  'Purchases count from the moment you join, online and in store with your Zelvo card.\nDelivery costs don’t count. There is no cash alternative to rewards.',
);

export const HOW_TO_COLLECT = say(
  'Zeig diese Seite mit deiner Zelvo-Karte am Kundendienst oder an der Kasse.',
  'Présentez cette page avec votre carte Zelvo au service clientèle ou à la caisse.',
  'Mostra questa pagina con la tua carta Zelvo al servizio clienti o alla cassa.',
  'Show this page with your Zelvo card at the service desk or at the till.',
);

export const HOW_TO_USE_THE_CODE = say(
  'Gib den Code im Prämienshop bei der Bestellung ein.',
  'Saisissez le code lors de votre commande dans la boutique des primes.',
  'Inserisci il codice al momento dell’ordine nel negozio dei premi.',
  'Enter the code when you order in the rewards shop.',
);

export const TO_THE_SHOP = say(
  'Zum Prämienshop',
  'Ouvrir la boutique des primes',
  'Vai al negozio dei premi',
  'Go to the rewards shop',
);

const STAMP = say('Marke', 'timbre', 'bollino', 'stamp');
const STAMPS = say('Marken', 'timbres', 'bollini', 'stamps');

/** "3 Marken" or "CHF 30.–". */
function amountOf({ counts }: Pass, amount: number, language: Language): string {
  return counts === 'francs' ? money(amount * 100, language) : `${amount} ${(amount === 1 ? STAMP : STAMPS)[language]}`;
}

export const levelTitle = (number: number) =>
  say(`Stufe ${number}`, `Niveau ${number}`, `Livello ${number}`, `Level ${number}`);

export const ONLY_LEVEL = say('Dein Ziel', 'Votre objectif', 'Il tuo traguardo', 'Your goal');
export const START = say('Start', 'Départ', 'Partenza', 'Start');

export const goalText = (pass: Pass, [at, prize]: Goal, language: Language) =>
  `${amountOf(pass, at, language)} · ${prize.title[language]}`;

export const rewardsText = (pass: Pass, goals: Goal[], language: Language) =>
  // On one line, since the app shows the line breaks of this text.
  // prettier-ignore
  html`<ul>${goals.map(([at, { title }]) => html`<li><b>${title[language]}</b><br>${amountOf(pass, at, language)}</li>`)}</ul>`.text;

/** How far it is within a level: what has been spent, or the stamps that are missing for the next prize. */
export function progressText(pass: Pass, goals: Goal[], value: number, language: Language): string | undefined {
  const next = goals.find(([at]) => at > value);
  const last = goals.at(-1);
  if (!next || !last) return undefined;

  if (pass.counts === 'francs') {
    const [spent, all] = [value, last[0]].map((amount) => amountOf(pass, amount, language));
    return say(
      `${spent} von ${all} gesammelt`,
      `${spent} collectés sur ${all}`,
      `${spent} raccolti su ${all}`,
      `${spent} of ${all} collected`,
    )[language];
  }
  const missing = amountOf(pass, next[0] - value, language);
  return say(
    `Noch ${missing} bis zur nächsten Prämie`,
    `Encore ${missing} jusqu’à la prochaine prime`,
    `Ancora ${missing} al prossimo premio`,
    `${missing} to go until your next reward`,
  )[language];
}
