import { say } from '../core/language';
import type { Category } from './catalogue.model';

/** No article names these two: they collect what is reduced and what is new. */
export const OFFERS = 'm_1011';
export const NEW_PRODUCTS = 'm_1061';

export const CATEGORIES: Category[] = [
  { id: OFFERS, name: say('Aktionen', 'Actions', 'Azioni', 'Offers') },
  { id: NEW_PRODUCTS, name: say('Neuheiten', 'Nouveautés', 'Novità', 'New in') },

  { id: 'supermarket', name: say('Supermarkt', 'Supermarché', 'Supermercato', 'Supermarket') },
  {
    id: 'm_0100',
    parentId: 'supermarket',
    name: say('Früchte & Gemüse', 'Fruits et légumes', 'Frutta e verdura', 'Fruit & vegetables'),
  },
  { id: 'm_0101', parentId: 'm_0100', name: say('Früchte', 'Fruits', 'Frutta', 'Fruit') },
  { id: 'm_0102', parentId: 'm_0100', name: say('Gemüse', 'Légumes', 'Verdura', 'Vegetables') },
  { id: 'm_0110', parentId: 'supermarket', name: say('Milch & Eier', 'Lait et œufs', 'Latte e uova', 'Dairy & eggs') },
  { id: 'm_0120', parentId: 'supermarket', name: say('Brot & Gebäck', 'Boulangerie', 'Panetteria', 'Bakery') },
  {
    id: 'm_0130',
    parentId: 'supermarket',
    name: say('Fleisch & Fisch', 'Viande et poisson', 'Carne e pesce', 'Meat & fish'),
  },
  { id: 'm_0140', parentId: 'supermarket', name: say('Vorräte', 'Épicerie', 'Dispensa', 'Pantry') },
  {
    id: 'm_0150',
    parentId: 'supermarket',
    name: say('Süsses & Snacks', 'Douceurs et snacks', 'Dolci e snack', 'Sweets & snacks'),
  },
  { id: 'm_0160', parentId: 'supermarket', name: say('Getränke', 'Boissons', 'Bevande', 'Drinks') },

  { id: 'm_0222', name: say('Wein', 'Vins', 'Vini', 'Wine') },
  {
    id: 'm_2508',
    parentId: 'm_0222',
    name: say('Uvalia Weinshop', 'Cave Uvalia', 'Enoteca Uvalia', 'Uvalia wine shop'),
  },
  { id: 'm_2501', parentId: 'm_2508', name: say('Rotwein', 'Vin rouge', 'Vino rosso', 'Red wine') },
  { id: 'm_2502', parentId: 'm_2508', name: say('Schaumwein', 'Vin mousseux', 'Spumante', 'Sparkling wine') },
  { id: 'm_2511', parentId: 'm_2508', name: say('Raritäten', 'Raretés', 'Rarità', 'Rarities') },

  { id: 'm_0277', name: say('Haushalt & Tier', 'Ménage et animaux', 'Casa e animali', 'Household & pets') },

  // Stays empty: a link to it opens the web page instead of the app.
  { id: 'm_0999', name: say('Saisonmarkt', 'Marché de saison', 'Mercato di stagione', 'Seasonal market') },
];
