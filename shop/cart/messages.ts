import type { Rappen } from '../catalogue/catalogue.model';
import { francs } from '../catalogue/pricing';
import { type Localized, say } from '../core/language';

const chf = (amount: Rappen) => `CHF\u00a0${francs(amount)}`;

/** One line for each language, in the order of `say`. */
// prettier-ignore
export const MESSAGES = {
  unavailableHeading: say('Nicht verfügbar', 'Non disponible', 'Non disponibile', 'Not available'),
  recentHeading: say('Zuletzt hinzugefügt', 'Ajoutés récemment', 'Aggiunti di recente', 'Recently added'),
  otherHeading: say('Weiteres', 'Divers', 'Altro', 'Other products'),
  noDiscount: say('Kein Rabatt möglich', 'Aucun rabais possible', 'Nessuno sconto possibile', 'No discount possible'),

  oneUnavailable: say('Ein Produkt ist nicht mehr verfügbar.', 'Un produit n’est plus disponible.', 'Un prodotto non è più disponibile.', 'One product is no longer available.'),
  manyUnavailable: say('Einige Produkte sind nicht mehr verfügbar.', 'Certains produits ne sont plus disponibles.', 'Alcuni prodotti non sono più disponibili.', 'Some products are no longer available.'),
  notForPickup: say('Tiefgekühltes liefern wir nur nach Hause.', 'Les surgelés sont uniquement livrés à domicile.', 'I surgelati vengono consegnati solo a domicilio.', 'Frozen food is only delivered to your home.'),
  deleteUnavailable: say('Nicht verfügbare Produkte löschen', 'Supprimer les produits non disponibles', 'Elimina i prodotti non disponibili', 'Delete unavailable products'),
  changeAddress: say('Lieferadresse ändern', 'Changer d’adresse de livraison', 'Cambia l’indirizzo di consegna', 'Change delivery address'),
  noAddress: say('Sag uns noch, wohin dein Einkauf soll.', 'Dites-nous aussi où livrer vos achats.', 'Dicci anche dove consegnare la spesa.', 'Tell us where your shopping should go.'),
  chooseAddress: say('Lieferung oder Abholung wählen', 'Choisir la livraison ou le retrait', 'Scegli consegna o ritiro', 'Choose delivery or pick-up'),
  noSlot: say('Sag uns noch, wann es dir passt.', 'Dites-nous aussi quand cela vous convient.', 'Dicci anche quando ti fa comodo.', 'Tell us when it suits you.'),
  chooseSlot: say('Liefertermin wählen', 'Choisir un créneau de livraison', 'Scegli la fascia di consegna', 'Choose a delivery slot'),
  adultsOnly: say('Spirituosen verkaufen wir nur an Personen ab 18 Jahren.', 'Nous ne vendons de spiritueux qu’aux personnes de 18 ans et plus.', 'Vendiamo superalcolici solo a chi ha compiuto 18 anni.', 'We only sell spirits to people aged 18 or over.'),

  slotFull: say('Dieser Termin ist inzwischen ausgebucht. Bitte wähle einen anderen.', 'Ce créneau est désormais complet. Veuillez en choisir un autre.', 'Questa fascia è ormai al completo. Scegline un’altra.', 'This slot is now fully booked. Please choose another.'),
  paymentFailed: say('Die Zahlung hat nicht geklappt. Es wurde nichts belastet.', 'Le paiement n’a pas abouti. Rien n’a été débité.', 'Il pagamento non è riuscito. Non è stato addebitato nulla.', 'The payment didn’t go through. Nothing has been charged.'),
  cartChanged: say('Dein Warenkorb hat sich geändert. Bitte prüfe ihn noch einmal.', 'Votre panier a changé. Veuillez le vérifier à nouveau.', 'Il tuo carrello è cambiato. Controllalo di nuovo.', 'Your basket has changed. Please check it again.'),
  membersOnly: say('Diesen Wein gibt es nur für Mitglieder von Uvalia.', 'Ce vin est réservé aux membres d’Uvalia.', 'Questo vino è riservato ai membri di Uvalia.', 'This wine is for Uvalia members only.'),
  winefairAtHome: say('Weine der Weinmesse liefern wir nur nach Hause.', 'Les vins de la foire aux vins sont uniquement livrés à domicile.', 'I vini della fiera del vino vengono consegnati solo a domicilio.', 'Wine fair wines are only delivered to your home.'),
  separateOrder: say('Separate Bestellung nötig', 'Commande séparée nécessaire', 'Serve un ordine separato', 'Separate order needed'),
  winefairApart: say('Weine der Weinmesse liefern wir getrennt von allem anderen.', 'Les vins de la foire aux vins sont livrés séparément du reste.', 'I vini della fiera del vino vengono consegnati separatamente dal resto.', 'Wine fair wines are delivered separately from everything else.'),
  whatOfTheCart: say('Was soll mit deinem bisherigen Warenkorb geschehen?', 'Que faire de votre panier actuel\u00a0?', 'Che cosa facciamo del tuo carrello attuale?', 'What shall we do with your current basket?'),
  productsRemoved: say('Produkte entfernt', 'Produits retirés', 'Prodotti rimossi', 'Products removed'),
  notInApp: say('Diese Produkte lassen sich in der App nicht bestellen:', 'Ces produits ne peuvent pas être commandés dans l’app\u00a0:', 'Questi prodotti non si possono ordinare nell’app:', 'These products can’t be ordered in the app:'),
};

export const belowLeastOrder = (least: Rappen) =>
  say(
    `Bestellen kannst du ab einem Warenwert von ${chf(least)}.`,
    `Vous pouvez commander à partir de ${chf(least)} d’achats.`,
    `Puoi ordinare a partire da ${chf(least)} di spesa.`,
    `The minimum order value is ${chf(least)}.`,
  );

export const missedGiveaway = (missing: Rappen) =>
  say(
    `Noch <b>${chf(missing)}</b>, und wir schenken dir eine Stofftasche.`,
    `Encore <b>${chf(missing)}</b> et nous vous offrons un sac en tissu.`,
    `Ancora <b>${chf(missing)}</b> e ti regaliamo una borsa di stoffa.`,
    `Spend another <b>${chf(missing)}</b> and we’ll give you a cloth bag.`,
  );

export const notAvailable = ({ de, fr, it, en }: Localized) =>
  say(
    `${de}: zurzeit nicht verfügbar.`,
    `${fr}\u00a0: actuellement indisponible.`,
    `${it}: al momento non disponibile.`,
    `${en}: currently not available.`,
  );

export const quantityLimited = ({ de, fr, it, en }: Localized, most: number) =>
  say(
    `${de}: Wir können dir höchstens ${most} Stück liefern.`,
    `${fr}\u00a0: nous pouvons vous en livrer ${most} au maximum.`,
    `${it}: possiamo consegnarne al massimo ${most}.`,
    `${en}: we can deliver no more than ${most}.`,
  );

export const soldInPacks = ({ de, fr, it, en }: Localized, size: number) =>
  say(
    `${de}: nur in Packungen zu ${size} Stück erhältlich.`,
    `${fr}\u00a0: uniquement par lots de ${size}.`,
    `${it}: solo in confezioni da ${size}.`,
    `${en}: only sold in packs of ${size}.`,
  );

export const portionsReset = ({ de, fr, it, en }: Localized) =>
  say(
    `${de}: Mit der neuen Anzahl ging verloren, was du für einzelne Portionen gewählt hast.`,
    `${fr}\u00a0: avec le nouveau nombre, vos choix pour chaque portion ont été perdus.`,
    `${it}: con il nuovo numero, le scelte per le singole porzioni sono andate perse.`,
    `${en}: with the new number, you’ve lost what you’d chosen for individual portions.`,
  );
