/*
 * Defines the prizes that passes hand out, each with its texts and the way in which it is
 * redeemed. That way follows from two optional fields: `coupon` puts a coupon into the customer's
 * wallet when the prize is earned, `isShopCode` makes the reward show a code for a web shop, and
 * with neither the reward is explained in words. The passes and the sample books take the prizes
 * from here by key, and `toReward` later turns an earned one into what the app shows.
 */
import { translated } from '../catalogue/rows';
import type { Prize } from './stamp-passes.model';

/**
 * `kind` carries the field that decides how the prize is redeemed. Leaving it out is fine, as
 * spreading `undefined` adds nothing: `coffee` thus ends up with neither field and becomes a text
 * reward. Set one of the two fields at most, because `toReward` looks for a coupon first and would
 * then ignore the shop code.
 */
const prize = (emoji: string, title: string, description: string, kind?: Partial<Prize>): Prize => ({
  emoji,
  title: translated(title),
  description: translated(description),
  ...kind,
});

/**
 * Shared by `pan` and `knife`. Its field is copied into each prize, so the prizes don't depend on
 * this object afterwards.
 */
const SHOP_CODE = { isShopCode: true };

// prettier-ignore
export const PRIZES = {
  fiveFrancs: prize('🛍️', 'Bon über CHF\u00a05.– | Bon de CHF\u00a05.– | Buono da CHF\u00a05.– | CHF\u00a05 coupon', 'Für deinen nächsten Einkauf | Pour vos prochains achats | Per la tua prossima spesa | For your next shop', { coupon: 'PRIZE-SHOP' }),
  points: prize('🌟', '500 Zelvo-Punkte | 500 points Zelvo | 500 punti Zelvo | 500 Zelvo points', 'Als Bon für deinen nächsten Einkauf | Sous forme de bon pour vos prochains achats | Come buono per la tua prossima spesa | As a coupon for your next shop', { coupon: 'PRIZE-POINTS' }),
  cake: prize('🍰', 'Kuchen zum halben Preis | Gâteau à moitié prix | Torta a metà prezzo | Half-price cake', '50% auf Kuchen und Torten | 50% sur les gâteaux et les tourtes | 50% su dolci e torte | 50% off cakes and tarts', { coupon: 'PRIZE-CAKE' }),

  coffee: prize('☕', 'Gratiskaffee | Café offert | Caffè in omaggio | Free coffee', 'Ein Kaffee deiner Wahl in jedem Vemo-Restaurant | Le café de votre choix dans tous les restaurants Vemo | Un caffè a scelta in ogni ristorante Vemo | A coffee of your choice in any Vemo restaurant'),
  croissant: prize('🥐', 'Gratisgipfeli | Croissant offert | Cornetto in omaggio | Free croissant', 'Ofenfrisch aus der Hausbäckerei deiner Filiale | Tout juste sorti du four de votre magasin | Appena sfornato nel tuo negozio | Fresh from your store’s bakery'),
  herbs: prize('🪴', 'Bio-Kräutertopf | Pot d’herbes bio | Vaso di erbe bio | Pot of organic herbs', 'Basilikum, Minze oder Thymian für dein Fensterbrett | Basilic, menthe ou thym pour votre rebord de fenêtre | Basilico, menta o timo per il tuo davanzale | Basil, mint or thyme for your windowsill'),
  picnic: prize('🧺', 'Picknickkorb | Panier de pique-nique | Cestino da picnic | Picnic basket', 'Gefüllt mit Spezialitäten aus deiner Region | Garni de spécialités de votre région | Pieno di specialità della tua regione | Filled with specialities from your region'),
  teddy: prize('🧸', 'Plüschbär | Ours en peluche | Orsetto di peluche | Teddy bear', 'Weich, waschbar und bereit zum Kuscheln | Doux, lavable et prêt pour les câlins | Morbido, lavabile e pronto per le coccole | Soft, washable and ready for a cuddle'),
  tasting: prize('🥂', 'Degustation für zwei | Dégustation pour deux | Degustazione per due | Tasting for two', 'Ein Abend mit den Weinprofis von Uvalia | Une soirée avec les spécialistes d’Uvalia | Una serata con gli esperti di Uvalia | An evening with Uvalia’s experts'),

  pan: prize('🍳', 'Bratpfanne zum halben Preis | Poêle à moitié prix | Padella a metà prezzo | Half-price frying pan', 'Aus der Kollektion von Cucinetta | De la collection Cucinetta | Dalla collezione Cucinetta | From the Cucinetta collection', SHOP_CODE),
  knife: prize('🔪', 'Gratis-Küchenmesser | Couteau de cuisine offert | Coltello da cucina in omaggio | Free kitchen knife', 'Aus der Kollektion von Cucinetta | De la collection Cucinetta | Dalla collezione Cucinetta | From the Cucinetta collection', SHOP_CODE),
};
