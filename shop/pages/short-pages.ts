import type { Language } from '@app/shell/i18n/i18n.model';
import { say } from '../core/language';
import { note, type Page, TO_OFFERS } from './layout';

export const sharedRecipePage = (id: string, language: Language): Page => ({
  language,
  emoji: '🍲',
  title: say('Ein Rezept für dich', 'Une recette pour vous', 'Una ricetta per te', 'A recipe for you')[language],
  content: note(
    say(
      'Öffne das Rezept in der App und leg die Zutaten gleich in den Warenkorb.',
      'Ouvrez la recette dans l’app et ajoutez les ingrédients à votre panier.',
      'Apri la ricetta nell’app e metti subito gli ingredienti nel carrello.',
      'Open the recipe in the app and put the ingredients straight into your basket.',
    )[language],
  ),
  action: {
    path: `/r/${encodeURIComponent(id)}`,
    label: say('Rezept öffnen', 'Ouvrir la recette', 'Apri la ricetta', 'Open the recipe'),
  },
});

/** Where the web site sends someone whose session is over. On a phone the app closes the page before it shows. */
export const signedOutPage = (language: Language): Page => ({
  language,
  emoji: '🔑',
  title: say('Bitte melde dich an', 'Veuillez vous connecter', 'Effettua l’accesso', 'Please sign in')[language],
  content: note(
    say(
      'Für diese Seite brauchst du dein Konto. Melde dich in der App an.',
      'Cette page nécessite votre compte. Connectez-vous dans l’app.',
      'Per questa pagina serve il tuo account. Accedi nell’app.',
      'This page needs your account. Sign in from the app.',
    )[language],
  ),
});

export const emptyCartPage = (language: Language): Page => ({
  language,
  emoji: '🛒',
  title: say('Dein Warenkorb ist leer', 'Votre panier est vide', 'Il tuo carrello è vuoto', 'Your basket is empty')[
    language
  ],
  content: note(
    say(
      'Leg zuerst etwas Feines hinein, dann geht es hier zur Kasse.',
      'Ajoutez-y d’abord quelques bons produits, puis passez à la caisse.',
      'Aggiungi prima qualcosa di buono, poi passa alla cassa.',
      'Put something good in it first, then check out here.',
    )[language],
  ),
  action: { path: '/cart', label: say('Zum Warenkorb', 'Voir le panier', 'Vai al carrello', 'Go to the basket') },
});

export const missingPage = (language: Language): Page => ({
  language,
  emoji: '🔍',
  title: say('Nicht gefunden', 'Page introuvable', 'Pagina non trovata', 'Not found')[language],
  content: note(
    say(
      'Was du suchst, ist nicht oder nicht mehr in unserem Sortiment.',
      'Ce que vous cherchez ne fait pas ou plus partie de notre assortiment.',
      'Ciò che cerchi non è, o non è più, nel nostro assortimento.',
      'What you’re looking for isn’t, or is no longer, in our range.',
    )[language],
  ),
  action: TO_OFFERS,
});

/** Stands in for an outside service, whose address names no language. */
export const reputationPage = (address: string | undefined): Page => ({
  language: 'en',
  emoji: '🛡️',
  title: 'Address reputation',
  content: note(
    address
      ? `The address ${address} is on none of our lists. If you are still locked out, try another network.`
      : 'No address was given to look up.',
  ),
});
