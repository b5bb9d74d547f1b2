import type { Information } from './information';

export const PRIVACY: Information = {
  emoji: '🔒',
  de: {
    path: '/de/unternehmen/datenschutz.mobile.html',
    title: 'Datenschutz',
    sections: {
      'Was wir speichern': 'Deine Adresse, deine Bestellungen und deine Listen, damit wir dich beliefern können.',
      'Deine Rechte': 'Du kannst deine Daten jederzeit einsehen, berichtigen oder löschen lassen.',
    },
  },
  fr: {
    path: '/fr/entreprise/protection-des-donnees.mobile.html',
    title: 'Protection des données',
    sections: {
      'Ce que nous conservons': 'Votre adresse, vos commandes et vos listes, afin de pouvoir vous livrer.',
      'Vos droits': 'Vous pouvez à tout moment consulter, corriger ou faire effacer vos données.',
    },
  },
  it: {
    path: '/it/azienda/protezione-dei-dati.mobile.html',
    title: 'Protezione dei dati',
    sections: {
      'Cosa conserviamo': 'Il tuo indirizzo, i tuoi ordini e le tue liste, per poterti consegnare la spesa.',
      'I tuoi diritti': 'Puoi consultare, correggere o far cancellare i tuoi dati in ogni momento.',
    },
  },
  en: {
    path: '/en/company/privacy-policy.mobile.html',
    title: 'Privacy policy',
    sections: {
      'What we keep': 'Your address, your orders and your lists, so that we can deliver to you.',
      'Your rights': 'You can see your data, correct it or have it deleted at any time.',
    },
  },
};

export const TERMS: Information = {
  emoji: '📜',
  de: {
    path: '/de/agb.mobile.html',
    title: 'Allgemeine Geschäftsbedingungen',
    sections: {
      'Bestellung und Preise':
        'Deine Bestellung gilt, sobald wir sie bestätigen. Alle Preise enthalten die Mehrwertsteuer.',
      Rückgabe: 'Ist etwas nicht frisch oder beschädigt, erstatten wir dir den Kaufpreis.',
    },
  },
  fr: {
    path: '/fr/cgv.mobile.html',
    title: 'Conditions générales de vente',
    sections: {
      'Commande et prix': 'Votre commande est valable dès notre confirmation. Tous les prix incluent la TVA.',
      Retours: 'Si un article est abîmé ou manque de fraîcheur, nous vous le remboursons.',
    },
  },
  it: {
    path: '/it/condizioni-termini-generali.mobile.html',
    title: 'Condizioni generali',
    sections: {
      'Ordine e prezzi': 'Il tuo ordine è valido appena lo confermiamo. Tutti i prezzi includono l’IVA.',
      Resi: 'Se un articolo è danneggiato o non è fresco, te lo rimborsiamo.',
    },
  },
  en: {
    path: '/en/terms-condition.mobile.html',
    title: 'Terms and conditions',
    sections: {
      'Orders and prices': 'Your order stands as soon as we confirm it. All prices include VAT.',
      Returns: 'If anything is damaged or not fresh, we refund what you paid for it.',
    },
  },
};
