import type { Category } from './catalogue.model';
import { translated } from './rows';

type Row = [id: string, emoji: string, name: string, children?: Row[]];

function flatten(rows: Row[], parentId?: string): Category[] {
  return rows.flatMap(([id, emoji, name, children = []]) => [
    { id, parentId, emoji, name: translated(name) },
    ...flatten(children, id),
  ]);
}

// prettier-ignore
const TREE: Row[] = [
  ['m_9769', '🧡', 'Mein Vemo | Mon Vemo | Il mio Vemo | My Vemo'],
  ['supermarket', '🛒', 'Supermarkt | Supermarché | Supermercato | Supermarket', [
    ['m_0100', '🍎', 'Früchte & Gemüse | Fruits et légumes | Frutta e verdura | Fruit & vegetables', [
      ['m_0101', '🍓', 'Früchte | Fruits | Frutta | Fruit', [
        ['m_0103', '🍏', 'Äpfel & Birnen | Pommes et poires | Mele e pere | Apples & pears'],
        ['m_0104', '🫐', 'Beeren & Trauben | Baies et raisins | Frutti di bosco e uva | Berries & grapes'],
        ['m_0105', '🍊', 'Zitrusfrüchte | Agrumes | Agrumi | Citrus fruit'],
        ['m_0106', '🍑', 'Steinobst & Melonen | Fruits à noyau et melons | Frutta a nocciolo e meloni | Stone fruit & melons'],
        ['m_0107', '🍍', 'Exotische Früchte | Fruits exotiques | Frutta esotica | Exotic fruit'],
      ]],
      ['m_0102', '🥕', 'Gemüse | Légumes | Verdura | Vegetables'],
      ['m_0108', '🥬', 'Salate & Kräuter | Salades et herbes | Insalate ed erbe | Salads & herbs'],
    ]],
    ['m_0110', '🥛', 'Milch & Eier | Lait et œufs | Latte e uova | Dairy & eggs', [
      ['m_0111', '🥛', 'Milch & Rahm | Lait et crème | Latte e panna | Milk & cream'],
      ['m_0112', '🥣', 'Joghurt & Quark | Yogourts et séré | Yogurt e quark | Yoghurt & quark'],
      ['m_0113', '🧈', 'Butter & Eier | Beurre et œufs | Burro e uova | Butter & eggs'],
    ]],
    ['m_0120', '🥐', 'Brot & Gebäck | Boulangerie | Panetteria | Bakery', [
      ['m_0121', '🍞', 'Brote | Pains | Pane | Bread'],
      ['m_0122', '🥐', 'Gipfeli & Brötchen | Croissants et petits pains | Cornetti e panini | Croissants & rolls'],
      ['m_0123', '🍰', 'Kuchen & Torten | Gâteaux et tourtes | Dolci e torte | Cakes & tarts'],
    ]],
    ['m_0130', '🥩', 'Fleisch & Fisch | Viande et poisson | Carne e pesce | Meat & fish', [
      ['m_0131', '🍗', 'Fleisch & Geflügel | Viande et volaille | Carne e pollame | Meat & poultry'],
      ['m_0132', '🥓', 'Wurst & Aufschnitt | Charcuterie | Salumi | Sausages & cold cuts'],
      ['m_0133', '🐟', 'Fisch & Meeresfrüchte | Poisson et fruits de mer | Pesce e frutti di mare | Fish & seafood'],
    ]],
    ['m_0170', '🧀', 'Käse & Fondue | Fromages et fondues | Formaggi e fondue | Cheese & fondue'],
    ['m_0215', '🔪', 'Frischetheken | Comptoirs frais | Banchi del fresco | Fresh-food counters', [
      ['m_0216', '🥩', 'Metzgerei | Boucherie | Macelleria | Butcher’s counter'],
      ['m_0217', '🧀', 'Käsetheke | Fromagerie | Banco dei formaggi | Cheese counter'],
      ['m_0218', '🐟', 'Fischtheke | Poissonnerie | Pescheria | Fish counter'],
    ]],
    ['m_0180', '🍨', 'Tiefkühlprodukte | Surgelés | Surgelati | Frozen food'],
    ['m_0140', '🍝', 'Vorräte | Épicerie | Dispensa | Pantry', [
      ['m_0141', '🍝', 'Teigwaren & Reis | Pâtes et riz | Pasta e riso | Pasta & rice'],
      ['m_0142', '🥫', 'Konserven & Saucen | Conserves et sauces | Conserve e salse | Tins & sauces'],
      ['m_0143', '🫒', 'Öl, Essig & Gewürze | Huiles, vinaigres et épices | Olio, aceto e spezie | Oil, vinegar & spices'],
      ['m_0144', '🍯', 'Frühstück | Petit-déjeuner | Colazione | Breakfast'],
      ['m_0145', '🌾', 'Backzutaten | Ingrédients de pâtisserie | Ingredienti per dolci | Home baking'],
    ]],
    ['m_0150', '🍫', 'Süsses & Snacks | Douceurs et snacks | Dolci e snack | Sweets & snacks', [
      ['m_0151', '🍫', 'Schokolade | Chocolat | Cioccolato | Chocolate'],
      ['m_0152', '🍪', 'Guetzli & Bonbons | Biscuits et bonbons | Biscotti e caramelle | Biscuits & sweets'],
      ['m_0153', '🥨', 'Apéro & Nüsse | Apéritif et noix | Aperitivo e frutta secca | Nibbles & nuts'],
    ]],
    ['m_0160', '🧃', 'Getränke | Boissons | Bevande | Drinks', [
      ['m_0161', '💧', 'Wasser & Süssgetränke | Eaux et sodas | Acqua e bibite | Water & soft drinks'],
      ['m_0162', '🧃', 'Säfte & Sirup | Jus et sirops | Succhi e sciroppi | Juices & cordials'],
      ['m_0163', '🍺', 'Bier & Most | Bières et cidres | Birra e sidro | Beer & cider'],
    ]],
    ['m_0190', '🥦', 'Vegetarisch & vegan | Végétarien et végane | Vegetariano e vegano | Vegetarian & vegan'],
    ['m_0200', '☕', 'Kaffee & Tee | Café et thé | Caffè e tè | Coffee & tea'],
    ['m_0210', '🥪', 'Fertiggerichte | Plats cuisinés | Piatti pronti | Ready meals'],
  ]],
  ['m_0222', '🍷', 'Wein | Vins | Vini | Wine', [
    ['m_2508', '🍷', 'Uvalia Weinshop | Cave Uvalia | Enoteca Uvalia | Uvalia wine shop', [
      ['m_2501', '🍷', 'Rotwein | Vin rouge | Vino rosso | Red wine'],
      ['m_2503', '🥂', 'Weisswein & Rosé | Vin blanc et rosé | Vino bianco e rosato | White & rosé wine'],
      ['m_2502', '🍾', 'Schaumwein | Vin mousseux | Spumante | Sparkling wine'],
    ]],
    ['m_2511', '💎', 'Raritäten | Raretés | Rarità | Rarities'],
    ['m_2510', '🍇', 'Kleine Weingüter | Petits domaines | Piccole cantine | Small estates'],
    ['m_2509', '🗝️', 'Clubweine | Vins du club | Vini del club | Club wines'],
    ['m_0225', '🎪', 'Weinmesse | Foire aux vins | Fiera del vino | Wine fair'],
    ['m_2520', '🥃', 'Spirituosen | Spiritueux | Superalcolici | Spirits'],
    ['m_2530', '🫗', 'Gläser & Zubehör | Verres et accessoires | Bicchieri e accessori | Glasses & accessories'],
  ]],
  ['m_1000', '🏷️', 'Aktionen | Actions | Promozioni | Offers', [
    ['m_1011', '🏷️', 'Alle Aktionen | Toutes les actions | Tutte le promozioni | All offers'],
    ['m_1012', '🔥', 'Hits der Woche | Hits de la semaine | Hit della settimana | Deals of the week'],
    ['m_1013', '💻', 'Nur online | Uniquement en ligne | Solo online | Online only'],
    ['m_1014', '⭐', 'Extra Zelvo-Punkte | Points Zelvo en plus | Punti Zelvo extra | Extra Zelvo points'],
    ['m_1062', '🎁', 'Gratis-Produkte | Produits gratuits | Prodotti gratuiti | Free products'],
    ['m_1061', '✨', 'Neuheiten | Nouveautés | Novità | New in'],
  ]],
  ['m_0277', '🧽', 'Haushalt & Tier | Ménage et animaux | Casa e animali | Household & pets', [
    ['m_0278', '🧽', 'Putzen & Abwaschen | Nettoyage et vaisselle | Pulizia e stoviglie | Cleaning & washing-up'],
    ['m_0279', '🧺', 'Waschen | Lessive | Bucato | Laundry'],
    ['m_0280', '🧻', 'Papier & Folien | Papier et films | Carta e pellicole | Paper & foil'],
    ['m_0281', '🍳', 'Küche | Cuisine | Cucina | Kitchen'],
    ['m_0282', '🔌', 'Elektrogeräte | Appareils électriques | Elettrodomestici | Appliances'],
    ['m_0283', '💡', 'Licht & Batterien | Éclairage et piles | Luce e batterie | Lighting & batteries'],
    ['m_0284', '🪴', 'Garten & Grill | Jardin et gril | Giardino e grill | Garden & barbecue'],
    ['m_0285', '🐕', 'Hund | Chien | Cane | Dog'],
    ['m_0286', '🐈', 'Katze | Chat | Gatto | Cat'],
  ]],
  ['m_0333', '🧴', 'Kosmetik & Gesundheit | Beauté et santé | Cosmetica e salute | Beauty & health', [
    ['m_0334', '🧼', 'Dusche & Bad | Douche et bain | Doccia e bagno | Shower & bath'],
    ['m_0335', '🪮', 'Haarpflege | Soins capillaires | Cura dei capelli | Hair care'],
    ['m_0336', '🪥', 'Zahnpflege | Soins dentaires | Igiene orale | Dental care'],
    ['m_0337', '💄', 'Gesicht & Make-up | Visage et maquillage | Viso e trucco | Face & make-up'],
    ['m_0338', '🪒', 'Rasur & Deo | Rasage et déodorants | Rasatura e deodoranti | Shaving & deodorant'],
    ['m_0339', '☀️', 'Sonnenschutz | Protection solaire | Protezione solare | Sun care'],
    ['m_0340', '🩹', 'Hausapotheke | Pharmacie de ménage | Farmacia domestica | First aid & vitamins'],
  ]],
  ['m_0368', '🧸', 'Baby & Kind | Bébés et enfants | Bebè e bambini | Baby & child', [
    ['m_0369', '🧷', 'Windeln | Couches | Pannolini | Nappies'],
    ['m_0370', '🍼', 'Babynahrung | Alimentation pour bébé | Alimenti per bebè | Baby food'],
    ['m_0371', '🛁', 'Babypflege | Soins pour bébé | Cura del bebè | Baby care'],
    ['m_0372', '🧸', 'Spielwaren | Jouets | Giocattoli | Toys'],
    ['m_0373', '🖍️', 'Schule & Basteln | École et bricolage | Scuola e bricolage | School & crafts'],
    ['m_0374', '🧦', 'Kinderkleider | Vêtements pour enfants | Abbigliamento per bambini | Children’s clothes'],
  ]],
  ['m_0927', '🎁', 'Inspiration & Geschenke | Idées et cadeaux | Idee e regali | Ideas & gifts', [
    ['m_0928', '💐', 'Blumen | Fleurs | Fiori | Flowers'],
    ['m_0929', '🎁', 'Geschenke | Cadeaux | Regali | Gifts'],
    ['m_0930', '🧑‍🌾', 'Direkt vom Hof | Directement de la ferme | Direttamente dalla fattoria | Straight from the farm'],
    ['m_0931', '🍱', 'Partyplatten | Plateaux traiteur | Vassoi per feste | Party platters'],
    ['m_0932', '🎈', 'Feste feiern | Faire la fête | Per le feste | Party supplies'],
    ['m_0933', '🏆', 'Sammelprämien | Primes de collecte | Premi della raccolta | Collector’s rewards'],
  ]],
];

// prettier-ignore
const OUTSIDE_THE_TREE: Row[] = [
  // Stays empty: a link to it opens the web page instead of the app.
  ['m_0999', '🎃', 'Saisonmarkt | Marché de saison | Mercato di stagione | Seasonal market'],
  // The labels and diets on a product's page lead to these.
  ['m_0940', '🌱', 'Bio | Bio | Bio | Organic'],
  ['m_9072', '🥛', 'Laktosefrei | Sans lactose | Senza lattosio | Lactose-free'],
  ['m_0937', '🌾', 'Glutenfrei | Sans gluten | Senza glutine | Gluten-free'],
  ['m_2183', '🌿', 'Vegan | Végane | Vegano | Vegan'],
  ['m_0942', '🥕', 'Vegetarisch | Végétarien | Vegetariano | Vegetarian'],
];

export const TOP_CATEGORY_IDS = TREE.map(([id]) => id);
export const CATEGORIES = flatten([...TREE, ...OUTSIDE_THE_TREE]);
