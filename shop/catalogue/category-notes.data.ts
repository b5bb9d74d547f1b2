import { type Localized, say } from '../core/language';

/** Markup that stands above a category's list. */
export const CATEGORY_NOTES = new Map<string, Localized>([
  [
    'm_2520',
    say(
      'Spirituosen verkaufen wir nur an Personen <b>ab 18 Jahren</b>.',
      'Nous ne vendons des spiritueux qu’aux personnes de <b>18 ans et plus</b>.',
      'Vendiamo superalcolici solo a chi ha <b>almeno 18 anni</b>.',
      'We only sell spirits to people aged <b>18 or over</b>.',
    ),
  ],
  [
    'm_0225',
    say(
      'Messeweine gibt es <b>nur im Karton</b>. Wir liefern sie getrennt von deinem übrigen Einkauf.',
      'Les vins de la foire sont vendus <b>par carton</b> et livrés séparément de vos autres achats.',
      'I vini della fiera si vendono <b>solo a cartoni</b> e arrivano separatamente dal resto della spesa.',
      'Fair wines come <b>by the case only</b> and are delivered separately from the rest of your shopping.',
    ),
  ],
  [
    'm_0215',
    say(
      'Wir schneiden alles <b>frisch für dich</b> zu. Das Gewicht kann darum leicht abweichen.',
      'Nous coupons tout <b>à la commande</b>. Le poids peut donc varier légèrement.',
      'Tagliamo tutto <b>al momento</b>: il peso può quindi variare leggermente.',
      'We cut everything <b>fresh for you</b>, so the weight may vary slightly.',
    ),
  ],
]);
