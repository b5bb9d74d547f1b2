/*
 * Holds two groups of sliders, each a list in the order written here. A title carries its four
 * languages in one string, and localized passes it through translated once, while the module
 * loads. Users of SLIDERS therefore get the result of that call, not the raw string.
 */
import { translated } from './rows';

interface Slider {
  /** Four languages, as in the rows of articles. */
  title: string;
  /** The category that the products come from. */
  param: string;
  /** Where "show all" leads. */
  categoryCode?: string;
  quantity?: number;
  order?: string;
  filter?: string;
}

/**
 * Spread after title and param, so these three values would win over the same keys written before
 * it. Fruit, meat, wine and household share them and differ only in title and category.
 */
const ON_OFFER = { quantity: 12, order: 'highlightsKW', filter: 'specialOfferFacet:true' };

/**
 * The title has to follow the spread, or the raw four-language string would overwrite the
 * translated one. Each slider is copied, and its other fields pass through unchanged.
 */
const localized = (sliders: Slider[]) => sliders.map((slider) => ({ ...slider, title: translated(slider.title) }));

// prettier-ignore
export const SLIDERS = {
  'mein-vemo': localized([
    { title: 'Beliebt bei Vemo | Les favoris de Vemo | I preferiti di Vemo | Popular at Vemo', param: 'm_9769', quantity: 12, order: 'topRated' },
    { title: 'Frisch aus der Region | Fraîcheur de la région | Freschezza della regione | Fresh and local', param: 'supermarket', filter: 'label:regional' },
    { title: 'Aus der Backstube | Tout droit du fournil | Appena sfornati | From the bakery', param: 'm_0120', categoryCode: 'm_0120', quantity: 10 },
    { title: 'Extra Zelvo-Punkte | Points Zelvo en plus | Punti Zelvo extra | Extra Zelvo points', param: 'm_1014', categoryCode: 'm_1014' },
  ]),
  wochenaktionen: localized([
    { title: 'Hits der Woche | Hits de la semaine | Hit della settimana | Deals of the week', param: 'm_1012', categoryCode: 'm_1012', order: 'highlightsKW' },
    { title: 'Früchte & Gemüse | Fruits et légumes | Frutta e verdura | Fruit & vegetables', param: 'm_0100', ...ON_OFFER },
    { title: 'Fleisch & Fisch | Viande et poisson | Carne e pesce | Meat & fish', param: 'm_0130', ...ON_OFFER },
    { title: 'Wein | Vins | Vini | Wine', param: 'm_0222', ...ON_OFFER },
    { title: 'Haushalt & Tier | Ménage et animaux | Casa e animali | Household & pets', param: 'm_0277', ...ON_OFFER },
    { title: 'Nur online | Uniquement en ligne | Solo online | Online only', param: 'm_1013', categoryCode: 'm_1013' },
  ]),
};
