import { ChannelCode, ObjectiveCode } from '@app/coupons/coupons.model';
import { translated } from '../catalogue/rows';
import type { Benefit, Offer } from './coupons.model';

type Row = [
  code: string,
  emoji: string,
  benefit: Benefit,
  description: string,
  categoryIds: string[],
  productTypes: string[],
  priority: number,
  days: [sinceStart: number, left: number],
  details?: Partial<Offer>,
];

const { Supermarket, Online } = ChannelCode;
const RECOMMENDED = { isRecommendation: true };
const FAMILY_CLUB = { objective: ObjectiveCode.ZKFL };
const WINE_CLUB = { objective: ObjectiveCode.ZUA };
const PRIZE: Partial<Offer> = { isPrize: true, iconType: 'trophy' };

// prettier-ignore
const ROWS: Row[] = [
  ['BREAD', '🥐', { percent: 20 }, 'auf das ganze Sortiment Brot und Backwaren | sur tout l’assortiment de boulangerie | su tutto l’assortimento di panetteria | on all bread and baked goods', ['m_0120'], ['07'], 5, [12, 2], { ...RECOMMENDED, minimumSpend: 1500, iconType: 'trophy' }],
  ['CHOCOLATE', '🍫', { times: 20 }, 'auf das ganze Schokoladensortiment | sur tout l’assortiment de chocolat | su tutto l’assortimento di cioccolato | on all chocolate', ['m_0151'], ['08', '30'], 8, [1, 16], { ...RECOMMENDED, uses: 3 }],
  ['RED-WINE', '🍷', { amount: 1000 }, 'auf Rotweine aus dem Uvalia Weinshop | sur les vins rouges de la cave Uvalia | sui vini rossi dell’enoteca Uvalia | on red wines from the Uvalia wine shop', ['m_2501'], ['06'], 12, [9, 6], { ...RECOMMENDED, ...WINE_CLUB, minimumSpend: 6000, iconType: 'gift' }],

  ['FRUIT', '🍓', { percent: 10 }, 'auf Früchte und Gemüse, für sechs Einkäufe | sur les fruits et légumes, pour six achats | su frutta e verdura, per sei acquisti | on fruit and vegetables, for six shops', ['m_0100'], ['03', '39'], 15, [20, 40], { children: 6, iconType: 'trophy' }],
  ['BOOSTER', '⭐', { times: 5 }, 'auf den ganzen Einkauf, für vier Einkäufe | sur tous vos achats, à quatre reprises | su tutta la spesa, per quattro acquisti | on your whole shop, four times over', [], ['30', '39'], 33, [2, 28], { children: 4, minimumSpend: 5000, iconType: 'trophy' }],
  ['NAPPIES', '🧷', { percent: 25 }, 'auf Windeln, für drei Einkäufe | sur les couches, pour trois achats | sui pannolini, per tre acquisti | on nappies, for three shops', ['m_0369'], ['20'], 120, [15, 45], { ...FAMILY_CLUB, children: 3 }],

  ['CHEESE', '🧀', { percent: 15 }, 'auf Käse und Fondue | sur les fromages et les fondues | su formaggi e fondue | on cheese and fondue', ['m_0170'], ['02'], 20, [6, 0]],
  ['COFFEE', '☕', { amount: 300 }, 'auf Kaffee und Tee | sur le café et le thé | su caffè e tè | on coffee and tea', ['m_0200'], ['05', '36'], 25, [2, 19], { minimumSpend: 1200 }],
  ['ORGANIC', '🌱', { times: 10 }, 'auf alle Bio-Produkte | sur tous les produits bio | su tutti i prodotti bio | on all organic products', [], ['01', '30'], 36, [10, 11], { trait: 'organic', brand: 'Bio', uses: 2 }],
  ['ONLINE', '📦', { amount: 2000 }, 'auf deinen Online-Einkauf | sur vos achats en ligne | sulla tua spesa online | on your online order', [], ['39'], 42, [5, 23], { channels: [Online], minimumSpend: 15_000, iconType: 'gift' }],
  ['MILK', '🥛', { percent: 10 }, 'auf Milch, Joghurt, Butter und Eier | sur le lait, les yogourts, le beurre et les œufs | su latte, yogurt, burro e uova | on milk, yoghurt, butter and eggs', ['m_0110'], ['02'], 47, [8, 13]],
  ['PASTA', '🍝', { percent: 30 }, 'auf Teigwaren und Reis | sur les pâtes et le riz | su pasta e riso | on pasta and rice', ['m_0141'], ['36'], 55, [0, 9]],
  ['FISH', '🐟', { percent: 20 }, 'auf Fisch und Meeresfrüchte | sur le poisson et les fruits de mer | su pesce e frutti di mare | on fish and seafood', ['m_0133'], ['04'], 60, [4, 0]],
  ['JUICE', '🧃', { points: 100 }, 'beim Kauf von Säften und Sirup | à l’achat de jus et de sirops | acquistando succhi e sciroppi | when you buy juices and cordials', ['m_0162'], ['05', '30'], 70, [14, 14], { minimumSpend: 500 }],
  ['MEAT', '🍗', { amount: 500 }, 'auf Fleisch und Geflügel | sur la viande et la volaille | su carne e pollame | on meat and poultry', ['m_0131'], ['04'], 80, [7, 3], { minimumSpend: 3000 }],
  ['FROZEN', '🍨', { percent: 20 }, 'auf alle Tiefkühlprodukte | sur tous les surgelés | su tutti i surgelati | on all frozen food', ['m_0180'], ['09'], 90, [11, 17]],
  ['VEGGIE', '🥦', { percent: 25 }, 'auf vegetarische und vegane Alternativen | sur les alternatives végétariennes et véganes | sulle alternative vegetariane e vegane | on vegetarian and vegan alternatives', ['m_0190'], ['37', '01'], 100, [1, 26]],
  ['BREAKFAST', '🍯', { times: 10 }, 'auf alles fürs Frühstück | sur tout le rayon petit-déjeuner | su tutti i prodotti per la colazione | on everything for breakfast', ['m_0144'], ['36', '30'], 110, [18, 10]],
  ['TOYS', '🧸', { percent: 20 }, 'auf Spielwaren | sur les jouets | sui giocattoli | on toys', ['m_0372'], ['20', '19'], 130, [9, 21], FAMILY_CLUB],
  ['BABY-FOOD', '🍼', { times: 15 }, 'auf Babynahrung | sur l’alimentation pour bébé | sugli alimenti per bebè | on baby food', ['m_0370'], ['20', '30'], 140, [3, 31], { ...FAMILY_CLUB, uses: 5 }],
  ['SPARKLING', '🍾', { percent: 15 }, 'auf Schaumweine | sur les vins mousseux | sugli spumanti | on sparkling wines', ['m_2502'], ['06'], 150, [21, 34], WINE_CLUB],
  ['WHITE-WINE', '🥂', { times: 10 }, 'auf Weisswein und Rosé | sur les vins blancs et rosés | su vini bianchi e rosati | on white and rosé wines', ['m_2503'], ['06', '30'], 160, [13, 8], WINE_CLUB],
  ['NIBBLES', '🥨', { amount: 200 }, 'auf Apérogebäck und Nüsse | sur les biscuits apéritifs et les noix | su salatini e frutta secca | on nibbles and nuts', ['m_0153'], ['08'], 170, [16, 5], { minimumSpend: 800 }],
  ['WATER', '💧', { percent: 25 }, 'auf Wasser und Süssgetränke | sur les eaux et les sodas | su acqua e bibite | on water and soft drinks', ['m_0161'], ['05'], 180, [5, 12]],
  ['LAUNDRY', '🧺', { percent: 30 }, 'auf Waschmittel und Weichspüler | sur les lessives et les assouplissants | su detersivi e ammorbidenti | on detergents and fabric softeners', ['m_0279'], ['14'], 200, [22, 18]],
  ['KITCHEN', '🍳', { amount: 1000 }, 'auf Pfannen und Küchenhelfer | sur les poêles et les ustensiles de cuisine | su padelle e utensili da cucina | on pans and kitchen tools', ['m_0281'], ['14'], 220, [25, 36], { minimumSpend: 5000 }],
  ['PETS', '🐈', { percent: 15 }, 'auf alles für Hund und Katze | sur tout le rayon chiens et chats | su tutti i prodotti per cani e gatti | on everything for cats and dogs', ['m_0285', 'm_0286'], ['21'], 240, [8, 22]],
  ['SHOWER', '🧼', { percent: 20 }, 'auf Dusch- und Haarpflege | sur les soins pour la douche et les cheveux | su prodotti per doccia e capelli | on shower and hair care', ['m_0334', 'm_0335'], ['11', '12'], 260, [17, 15]],
  ['TEETH', '🪥', { points: 200 }, 'beim Kauf von Zahnpflege | à l’achat de soins dentaires | acquistando prodotti per l’igiene orale | when you buy dental care', ['m_0336'], ['12', '30'], 280, [19, 27], { minimumSpend: 1000 }],
  ['FLOWERS', '💐', { amount: 500 }, 'auf Blumensträusse | sur les bouquets de fleurs | sui mazzi di fiori | on bouquets', ['m_0928'], ['17'], 300, [2, 1], { minimumSpend: 2000, iconType: 'gift' }],
  ['READY-MEALS', '🥪', { percent: 10 }, 'auf Fertiggerichte | sur les plats cuisinés | sui piatti pronti | on ready meals', ['m_0210'], ['09', '38'], 350, [24, 7], { channels: [Supermarket, Online, 'SUBITO'] }],
  ['GARDEN', '🪴', { percent: 20 }, 'auf alles für Garten und Grill | sur tout le rayon jardin et gril | su tutti i prodotti per giardino e grill | on everything for garden and barbecue', ['m_0284'], ['16', '17'], 400, [28, 50], { channels: ['GARTEN', Supermarket, Online] }],
  ['GLUTEN-FREE', '🌽', { times: 10 }, 'auf glutenfreie Produkte | sur les produits sans gluten | sui prodotti senza glutine | on gluten-free products', [], ['37', '30'], 750, [26, 29], { trait: 'glutenFree' }],
  ['BISCUITS', '🍪', { percent: 25 }, 'auf Guetzli und Bonbons | sur les biscuits et les bonbons | su biscotti e caramelle | on biscuits and sweets', ['m_0152'], ['08'], 190, [27, 4]],
  ['BEER', '🍺', { percent: 20 }, 'auf Bier und Most | sur les bières et les cidres | su birra e sidro | on beer and cider', ['m_0163'], ['06'], 210, [23, 20]],

  ['LUNCH', '🍲', { amount: 300 }, 'auf ein Mittagsmenü | sur un menu de midi | su un menù di mezzogiorno | on a lunch menu', [], ['38'], 500, [6, 24], { channels: ['RESTAURANT', 'TAKEAWAY'] }],
  ['FUEL', '⛽', { times: 5 }, 'auf eine Tankfüllung | sur un plein de carburant | su un pieno di carburante | on a tank of fuel', [], ['31'], 510, [10, 30], { channels: ['TANKSTELLE'] }],
  ['TOOLS', '🔨', { percent: 10 }, 'auf Werkzeug und Farben | sur l’outillage et les peintures | su attrezzi e vernici | on tools and paint', [], ['16'], 520, [12, 33], { channels: ['BAURELLO'] }],
  ['PERFUME', '🌸', { percent: 20 }, 'auf einen Duft deiner Wahl | sur le parfum de votre choix | su un profumo a tua scelta | on a fragrance of your choice', [], ['11'], 530, [4, 25], { channels: ['PARFUMERIE'], objective: ObjectiveCode.ZTAV }],

  ['PRIZE-SHOP', '🛍️', { amount: 500 }, 'auf deinen nächsten Einkauf | sur vos prochains achats | sulla tua prossima spesa | on your next shop', [], ['39'], 1, [0, 30], { ...PRIZE, minimumSpend: 3000 }],
  ['PRIZE-POINTS', '🌟', { points: 500 }, 'bei deinem nächsten Einkauf | lors de vos prochains achats | con la tua prossima spesa | with your next shop', [], ['30'], 2, [0, 30], PRIZE],
  ['PRIZE-CAKE', '🍰', { percent: 50 }, 'auf Kuchen und Torten | sur les gâteaux et les tourtes | su dolci e torte | on cakes and tarts', ['m_0123'], ['07'], 3, [0, 30], PRIZE],
];

export const OFFERS: Offer[] = ROWS.map(
  ([code, emoji, benefit, description, categoryIds, productTypes, priority, [daysSinceStart, daysLeft], details]) => ({
    code,
    emoji,
    benefit,
    description: translated(description),
    categoryIds,
    productTypes,
    priority,
    daysSinceStart,
    daysLeft,
    objective: ObjectiveCode.ZZL,
    channels: [Supermarket, Online],
    uses: 1,
    ...details,
  }),
);
