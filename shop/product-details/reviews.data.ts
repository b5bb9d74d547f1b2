/**
 * Supplies the words for the invented reviews that sampleReviews lists beside those of customers.
 * It adds the position of a rating to the article code and takes the remainder by the length of
 * each list, so a product keeps the same names and texts from one request to the next. For the
 * first rating of article 123 the sum is 123: 123 % 11 picks the name at index 2, 'Céline', and
 * with five stars 123 % 7 picks the comment at index 4, the one about the neighbour. Changing the
 * length of a list therefore reshuffles its picks for other products too.
 */
export const ALIASES = [
  'Regula',
  'Marco B.',
  'Céline',
  '',
  'Urs aus Thun',
  'Giada',
  'Familie Meier',
  'Yann',
  'Livia',
  'Tom',
  'Nadja K.',
];

/** By stars. Each fits any product, and is served in the reader's language. */
// prettier-ignore
export const COMMENTS: Record<number, string[]> = {
  5: [
    'Kommt bei uns jede Woche in den Warenkorb. | Dans notre panier chaque semaine. | Finisce nel nostro carrello ogni settimana. | Goes into our basket every week.',
    'Genau wie beschrieben und sorgfältig verpackt. | Conforme à la description et emballé avec soin. | Proprio come descritto e imballato con cura. | Just as described, and carefully packed.',
    'Ich habe einiges ausprobiert und bleibe jetzt dabei. | J’ai essayé pas mal de choses, et je m’arrête là. | Ho provato un po’ di tutto e ora mi fermo qui. | I have tried quite a few and am sticking with this one.',
    'Top Qualität, gerne wieder! | Excellente qualité, j’en reprendrai\u00a0! | Qualità ottima, lo ricomprerò! | Top quality, will buy again!',
    'Eine Nachbarin hat es mir empfohlen, und sie hatte recht. | Une voisine me l’a conseillé, et elle avait raison. | Me l’ha consigliato una vicina, e aveva ragione. | A neighbour recommended it, and she was right.',
    'Für diesen Preis kaum zu schlagen. | Difficile de faire mieux à ce prix. | A questo prezzo è difficile fare di meglio. | Hard to beat at this price.',
    'Bitte nie aus dem Sortiment nehmen. | Ne le retirez jamais de l’assortiment\u00a0! | Per favore non toglietelo mai dall’assortimento. | Please never stop selling this.',
  ],
  4: [
    'Sehr gut. Etwas weniger Verpackung wäre schön. | Très bien. Un peu moins d’emballage serait bienvenu. | Molto bene. Un po’ meno imballaggio non guasterebbe. | Very good. A little less packaging would be nice.',
    'Gute Qualität, in Aktion kaufe ich gleich mehr. | Bonne qualité, j’en prends davantage en action. | Buona qualità, in promozione ne prendo di più. | Good quality; I stock up when it is on offer.',
    'Hält, was es verspricht. | Tient ses promesses. | Mantiene le promesse. | Does what it promises.',
  ],
  3: [
    'In Ordnung, aber nichts Besonderes. | Correct, sans plus. | Va bene, ma niente di speciale. | Fine, but nothing special.',
    'Mal sehr gut, mal mittelmässig. | Tantôt très bien, tantôt moyen. | A volte ottimo, a volte così così. | Sometimes very good, sometimes middling.',
  ],
  2: ['Für den Preis habe ich mehr erwartet. | J’attendais mieux pour ce prix. | Per questo prezzo mi aspettavo di più. | I expected more for the price.'],
  1: ['Kam leider beschädigt an. | Malheureusement abîmé à l’arrivée. | Purtroppo è arrivato danneggiato. | Sadly it arrived damaged.'],
};

export const APOLOGY =
  'Das tut uns leid. Reklamiere den Artikel bitte in der App unter <b>Einkäufe</b>, dann schreiben wir dir den Betrag gut und geben deine Rückmeldung weiter. | Nous en sommes désolés. Faites une réclamation dans l’app, sous <b>Achats</b>\u00a0: nous vous créditerons le montant et transmettrons votre remarque. | Ci dispiace. Invia un reclamo nell’app alla voce <b>Acquisti</b>: ti accrediteremo l’importo e inoltreremo la tua segnalazione. | We are sorry. Please make a complaint in the app under <b>Purchases</b>, and we will credit the amount and pass your feedback on.';
