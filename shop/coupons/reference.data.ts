import { ChannelCode, ObjectiveCode } from '@app/coupons/coupons.model';
import { type Localized, say } from '../core/language';

/** A store format, a brand of the group or a club. Its logo is its name in its colour. */
export interface Brand {
  code: string;
  name: Localized;
  colour: string;
  /** What the logo says, where that is not the name. */
  mark?: string;
}

const INK = '#222428';

const everywhere = (name: string) => say(name, name, name, name);
const vemo = (de: string, fr: string, it: string, en: string) =>
  say(`Vemo ${de}`, `Vemo ${fr}`, `Vemo ${it}`, `Vemo ${en}`);

export const CHANNELS: Brand[] = [
  {
    code: ChannelCode.Supermarket,
    name: vemo('Supermarkt', 'Supermarché', 'Supermercato', 'Supermarket'),
    colour: INK,
    mark: 'Vemo',
  },
  { code: 'SUBITO', name: everywhere('Vemo Subito'), colour: '#a84e00' },
  { code: 'WARENHAUS', name: vemo('Warenhaus', 'Grand magasin', 'Grande magazzino', 'Department Store'), colour: INK },
  { code: 'RESTAURANT', name: vemo('Restaurant', 'Restaurant', 'Ristorante', 'Restaurant'), colour: '#a84e00' },
  { code: 'TAKEAWAY', name: vemo('Take-away', 'À l’emporter', 'Take-away', 'Takeaway'), colour: '#a84e00' },
  { code: 'APOTHEKE', name: vemo('Apotheke', 'Pharmacie', 'Farmacia', 'Pharmacy'), colour: '#21702a' },
  {
    code: 'TANKSTELLE',
    name: vemo('Tankstelle', 'Station-service', 'Stazione di servizio', 'Fuel'),
    colour: '#c4261d',
  },
  { code: 'GARTEN', name: vemo('Garten', 'Jardin', 'Giardino', 'Garden'), colour: '#21702a' },
  { code: 'REISEN', name: vemo('Reisen', 'Voyages', 'Viaggi', 'Travel'), colour: '#1a6fb0' },
  { code: 'BAURELLO', name: everywhere('Baurello'), colour: '#c4261d' },
  { code: 'TESSALO', name: everywhere('Tessalo'), colour: '#0b3b6f' },
  { code: 'MEALBO', name: everywhere('Mealbo'), colour: '#21702a' },
  { code: 'VOLTARIO', name: everywhere('Voltario'), colour: '#0a5ca8' },
  { code: 'NIDORA', name: everywhere('Nidora'), colour: '#40535e' },
  { code: 'LUMELLA', name: everywhere('Lumella'), colour: '#8a6100' },
  {
    code: 'PARFUMERIE',
    name: say('Tavrel Parfümerie', 'Parfumerie Tavrel', 'Profumeria Tavrel', 'Tavrel Perfumery'),
    colour: '#9c2f66',
  },
  { code: 'ORAVELLE', name: everywhere('Oravelle'), colour: '#6f2c5c' },
  { code: ChannelCode.Online, name: everywhere('vemo@home'), colour: '#a84e00' },
];

export const OBJECTIVES: Brand[] = [
  { code: ObjectiveCode.ZKFL, name: everywhere('Kinfolio'), colour: '#21702a' },
  { code: ObjectiveCode.ZTAV, name: everywhere('Tavrel'), colour: '#9c2f66' },
  { code: ObjectiveCode.ZUA, name: everywhere('Uvalia'), colour: '#6f2c5c' },
  { code: ObjectiveCode.ZZL, name: everywhere('Zelvo'), colour: '#0a5ca8' },
];

// prettier-ignore
export const PRODUCT_TYPES: [code: string, name: Localized][] = [
  ['01', say('Bio, Nachhaltigkeit', 'Bio, durabilité', 'Bio, sostenibilità', 'Bio, Sustainability')],
  ['02', say('Milchprodukte, Eier', 'Produits laitiers, œufs', 'Latticini, uova', 'Dairy Products, Eggs')],
  ['03', say('Früchte, Gemüse', 'Fruits, légumes', 'Frutta, verdura', 'Fruit, Vegetables')],
  ['04', say('Fleisch, Fisch', 'Viande, poisson', 'Carne, pesce', 'Meat, Fish')],
  ['05', say('Getränke, nicht alkoholisch', 'Boissons sans alcool', 'Bevande analcoliche', 'Beverages, non-alcoholic')],
  ['06', say('Getränke, alkoholisch', 'Boissons alcoolisées', 'Bevande alcoliche', 'Beverages, alcoholic')],
  ['07', say('Brot, Backwaren', 'Pain, boulangerie', 'Pane, prodotti da forno', 'Bread, Baked Goods')],
  ['08', say('Snacks, Süsses', 'Snacks, douceurs', 'Snack, dolci', 'Snacks, Sweets')],
  ['09', say('Fertiggerichte, Tiefkühlprodukte', 'Plats cuisinés, surgelés', 'Piatti pronti, surgelati', 'Frozen Food, Ready-Made Meals')],
  ['11', say('Beauty', 'Beauté', 'Bellezza', 'Beauty')],
  ['12', say('Drogerie', 'Droguerie', 'Drogheria', 'Drugstore')],
  ['14', say('Haushalt, Küche, Wohnen', 'Ménage, cuisine, habitat', 'Casa, cucina, arredo', 'Household, Kitchen, Living')],
  ['16', say('Garten, Handwerk', 'Jardin, bricolage', 'Giardino, fai da te', 'Garden, Craft')],
  ['17', say('Blumen, Pflanzen', 'Fleurs, plantes', 'Fiori, piante', 'Flowers, Plants')],
  ['18', say('Elektronik, Büro', 'Bureau, électronique', 'Elettronica, ufficio', 'Electronics, Office')],
  ['19', say('Freizeit, Sport', 'Loisirs, sport', 'Tempo libero, sport', 'Leisure time, Sport')],
  ['20', say('Baby, Kind', 'Bébé, enfant', 'Bebè, bambini', 'Baby, Children')],
  ['21', say('Tierwelt', 'Animaux', 'Animali', 'Pet World')],
  ['23', say('Bijouterie, Bekleidung', 'Bijoux, vêtements', 'Gioielli, abbigliamento', 'Jewelry, Clothing')],
  ['30', say('Zelvopunkteangebote', 'Offres avec points Zelvo', 'Offerte con punti Zelvo', 'Zelvopoint offers')],
  ['31', say('Treibstoff, Fahrzeugbedarf', 'Carburant, accessoires auto', 'Carburante, accessori auto', 'Fuel, Vehicle requirements')],
  ['36', say('Vorräte', 'Épicerie', 'Dispensa', 'Inventories')],
  ['37', say('Spezielle Ernährungsformen', 'Régimes particuliers', 'Diete speciali', 'Specific Diets')],
  ['38', say('Take-Away, Menüs', 'Plats à l’emporter, menus', 'Take-away, menù', 'Take-away, Menus')],
  ['39', say('Aktuelles Bonheft', 'Carnet de bons actuel', 'Libretto di buoni attuale', 'Current coupon booklet')],
];
