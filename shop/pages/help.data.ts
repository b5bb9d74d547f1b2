import type { Information } from './information';

/* The pages that the last slides of the tutorials lead to. */

export const COUPON_HELP: Information = {
  emoji: '🎟️',
  brand: 'zelvo',
  de: {
    path: '/de/hilfe/digitale-bons.html',
    title: 'So funktionieren digitale Bons',
    sections: {
      Aktivieren: 'Aktiviere einen Bon vor dem Einkauf. Dafür brauchst du deine Zelvo-ID.',
      Einlösen: 'Online wird er im Warenkorb verrechnet. In der Filiale zeigst du deine Zelvo-Karte.',
    },
  },
  fr: {
    path: '/fr/aide/bons-numeriques.html',
    title: 'Comment fonctionnent les bons numériques',
    sections: {
      Activer: 'Activez un bon avant vos achats. Il vous faut pour cela votre Zelvo ID.',
      Utiliser: 'En ligne, il est déduit dans le panier. En magasin, présentez votre carte Zelvo.',
    },
  },
  it: {
    path: '/it/aiuto/buoni-digitali.html',
    title: 'Come funzionano i buoni digitali',
    sections: {
      Attivare: 'Attiva un buono prima di fare la spesa. Ti serve il tuo Zelvo ID.',
      Utilizzare: 'Online viene applicato nel carrello. In negozio mostra la tua carta Zelvo.',
    },
  },
};

export const PAYMENT_CARD_HELP: Information = {
  emoji: '💳',
  de: {
    path: '/de/services/digitale-zahlkarte.html',
    title: 'Die digitale Zahlkarte',
    sections: {
      Aufladen: 'Mit Zelvo-Punkten, an der Kasse oder mit dem Guthaben einer Geschenkkarte.',
      Bezahlen: 'Zeig an der Kasse den Strichcode in der App. Die Karte kostet nichts.',
    },
  },
  fr: {
    path: '/fr/services/carte-de-paiement.html',
    title: 'La carte de paiement numérique',
    sections: {
      Recharger: 'Avec des points Zelvo, à la caisse ou avec le solde d’une carte cadeau.',
      Payer: 'Présentez le code-barres de l’app à la caisse. La carte est gratuite.',
    },
  },
  it: {
    path: '/it/servizi/carta-di-pagamento.html',
    title: 'La carta di pagamento digitale',
    sections: {
      Ricaricare: 'Con i punti Zelvo, alla cassa o con il saldo di una carta regalo.',
      Pagare: 'Mostra alla cassa il codice a barre nell’app. La carta è gratuita.',
    },
  },
};

export const GIFT_CARD_HELP: Information = {
  emoji: '🎁',
  de: {
    path: '/de/services/geschenkkarte.html',
    title: 'Die Geschenkkarte',
    sections: {
      Kaufen: 'Geschenkkarten gibt es an jeder Kasse, mit dem Betrag deiner Wahl.',
      Gültigkeit: 'Eine Karte gilt fünf Jahre ab der letzten Verwendung.',
    },
  },
  fr: {
    path: '/fr/services/carte-cadeau.html',
    title: 'La carte cadeau',
    sections: {
      Acheter: 'Les cartes cadeaux sont en vente à toutes les caisses, au montant de votre choix.',
      Validité: 'Une carte est valable cinq ans à compter de sa dernière utilisation.',
    },
  },
  it: {
    path: '/it/servizi/carta-regalo.html',
    title: 'La carta regalo',
    sections: {
      Acquistare: 'Le carte regalo sono in vendita a ogni cassa, con l’importo che preferisci.',
      Validità: 'Una carta vale cinque anni dall’ultimo utilizzo.',
    },
  },
};

/* Two pages for the app's developer page to open. */

export const START: Information = {
  emoji: '🧺',
  de: {
    path: '/de/',
    title: 'Willkommen bei Vemo',
    sections: { 'Frisch vom Markt': 'Bestelle heute, und morgen steht dein Einkauf vor der Tür.' },
  },
};

export const PARTNER_APP: Information = {
  emoji: '🍲',
  de: {
    path: '/partner/mealbo.html',
    title: 'Mealbo',
    sections: { 'Was kochst du heute?': 'Rezepte für jeden Tag, mit Zutaten von Vemo.' },
  },
};
