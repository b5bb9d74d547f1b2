import { called, shelf } from '../rows';

// prettier-ignore
export const SWEETS_AND_SNACKS = [
  ...shelf('m_0151', ['vegetarian', { brand: 'Chocolat Berlaz' }], [
    ['2005', '🍫', 'Milchschokolade | Chocolat au lait | Cioccolato al latte | Milk chocolate', '100 g', 175, 'CH', { originalPrice: 250, campaign: 'weekend' }],
    ['2201', '🍫', 'Dunkle Schokolade 72% | Chocolat noir 72% | Cioccolato fondente 72% | Dark chocolate 72%', '100 g', 280, 'CH', 'vegan', 'fairTrade'],
    ['2202', '🍫', 'Haselnussschokolade | Chocolat aux noisettes | Cioccolato alle nocciole | Hazelnut chocolate', '100 g', 260, 'CH'],
    ['2203', '🍫', 'Weisse Schokolade | Chocolat blanc | Cioccolato bianco | White chocolate', '100 g', 250, 'CH'],
    ['2204', '🍫', 'Schoggistängeli | Branches au chocolat | Bastoncini di cioccolato | Chocolate praline sticks', '10 piece', 520, 'CH', { brand: 'Vemo' }],
    ['2205', '💝', 'Pralinés assortiert | Pralinés assortis | Praline assortite | Assorted chocolates', '250 g', 1690, 'CH', 'gift', { points: { bonus: 200 } }],
    ['2206', '🍫', 'Pistazienschokolade | Chocolat à la pistache | Cioccolato al pistacchio | Pistachio chocolate', '120 g', 590, 'CH', 'isNew'],
  ]),
  ...shelf('m_0152', ['vegetarian', { brand: 'Confiserie Aeberli' }], [
    ['2006', '🍪', 'Schokoladenguetzli | Biscuits au chocolat | Biscotti al cioccolato | Chocolate biscuits', '200 g', 350, 'CH', called('Kekse Biscuits cookies')],
    ['2210', '🍪', 'Basler Läckerli | Läckerli de Bâle | Läckerli di Basilea | Basel honey biscuits', '300 g', 690, 'CH', 'regional'],
    ['2211', '🧇', 'Haselnusswaffeln | Gaufrettes aux noisettes | Wafer alle nocciole | Hazelnut wafers', '165 g', 240, 'CH', { brand: 'Vemo' }],
    ['2212', '🍪', 'Amaretti', '200 g', 460, 'IT', 'glutenFree', { brand: 'Casa Lunetti' }],
    ['2213', '🍥', 'Meringues | Meringues | Meringhe | Meringues', '120 g', 390, 'CH', 'glutenFree', 'lactoseFree'],
    ['2214', '🍬', 'Kräuterbonbons | Bonbons aux herbes | Caramelle alle erbe | Herbal drops', '125 g', 340, 'CH', { brand: 'Vemo' }],
    ['2215', '🍭', 'Fruchtgummi | Gommes aux fruits | Caramelle gommose alla frutta | Fruit gums', '200 g', 220, 'DE', 'vegan', { brand: 'Vemo Basis' }, called('Gummibärchen')],
  ]),
  ...shelf('m_0153', ['vegan', { brand: 'Knabbo' }], [
    ['2007', '🥜', 'Erdnüsse, geröstet | Cacahuètes grillées | Arachidi tostate | Roasted peanuts', '250 g', 220, 'ES', called('Nüsse noix noci')],
    ['2008', '🍿', 'Popcorn mit Meersalz | Pop-corn au sel marin | Popcorn al sale marino | Sea salt popcorn', '90 g', 210, 'CH', 'isNew'],
    ['2220', '🥔', 'Paprika-Chips | Chips au paprika | Patatine alla paprica | Paprika crisps', '175 g', 395, 'CH', 'glutenFree'],
    ['2221', '🥔', 'Chips nature | Chips nature | Patatine classiche | Ready salted crisps', '175 g', 395, 'CH', 'glutenFree'],
    ['2222', '🥨', 'Salzbrezeli | Bretzels salés | Salatini | Salted pretzels', '200 g', 160, 'CH', { brand: 'Vemo Basis' }],
    ['2223', '🌰', 'Studentenfutter | Mélange de fruits secs | Misto di frutta secca | Trail mix', '250 g', 390, 'CH'],
    ['2224', '🌽', 'Tortilla-Chips | Chips de maïs | Chips di mais | Tortilla chips', '60 g', 0, 'CH', 'onlineOnly', { originalPrice: 150, stock: 1 }],
  ]),
];
