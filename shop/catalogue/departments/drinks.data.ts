import { called, shelf, translated } from '../rows';

const HEAVY = translated(
  'Schwere Getränke liefern wir nur mit dem eigenen Lieferwagen, nicht per Post. | Nous livrons les boissons lourdes uniquement avec nos camionnettes, pas par la poste. | Consegniamo le bevande pesanti solo con i nostri furgoni, non per posta. | We deliver heavy drinks by our own vans only, not by post.',
);

// prettier-ignore
export const DRINKS = [
  ...shelf('m_0161', ['vegan', { brand: 'Quellau' }], [
    ['2301', '💧', 'Mineralwasser mit Kohlensäure | Eau minérale gazeuse | Acqua minerale gassata | Sparkling mineral water', '1.5 l', 95, 'CH', { packSize: 6, quantityDiscounts: [{ from: 12, percent: 10 }, { from: 24, percent: 20 }, { from: 36, percent: 30 }] }, called('frizzante')],
    ['2302', '💧', 'Mineralwasser ohne Kohlensäure | Eau minérale plate | Acqua minerale naturale | Still mineral water', '1.5 l', 95, 'CH', { packSize: 6 }],
    ['2303', '🚰', 'Quellwasser im Kanister | Eau de source en bonbonne | Acqua di sorgente in tanica | Spring water canister', '10 l', 690, 'CH', { deliveryRestriction: HEAVY }],
    ['2304', '🥤', 'Cola', '1.5 l', 160, 'CH', { brand: 'Vemo' }],
    ['2305', '🍋', 'Zitronenlimonade | Limonade au citron | Gazzosa al limone | Lemonade', '50 cl', 140, 'CH'],
    ['2306', '🧋', 'Eistee Pfirsich | Thé froid à la pêche | Tè freddo alla pesca | Peach iced tea', '1 l', 110, 'CH', { brand: 'Vemo' }, called('Ice Tea')],
    ['2307', '🥤', 'Tonic Water | Eau tonique | Acqua tonica | Tonic water', '50 cl', 170, 'CH'],
  ]),
  ...shelf('m_0162', ['vegan', { brand: 'Mostello' }], [
    ['2011', '🧃', 'Apfelsaft, naturtrüb | Jus de pomme non filtré | Succo di mela non filtrato | Cloudy apple juice', '1 l', 245, 'CH'],
    ['2310', '🍊', 'Orangensaft | Jus d’orange | Succo d’arancia | Orange juice', '1 l', 260, 'BR', 'fairTrade'],
    ['2311', '🧃', 'Apfelschorle | Jus de pomme pétillant | Succo di mela frizzante | Apple spritzer', '50 cl', 150, 'CH'],
    ['2312', '🍹', 'Beeren-Smoothie | Smoothie aux baies | Smoothie ai frutti di bosco | Berry smoothie', '250 ml', 290, 'CH', 'chilled', 'isNew'],
    ['2313', '🌼', 'Bio-Holunderblütensirup | Sirop de fleurs de sureau bio | Sciroppo di sambuco bio | Organic elderflower cordial', '50 cl', 490, 'CH', 'organic', { brand: 'Vemo Bio' }],
  ]),
  ...shelf('m_0163', [{ brand: 'Brauerei Falkenried' }], [
    ['2320', '🍺', 'Lagerbier hell | Bière blonde | Birra lager chiara | Lager', '50 cl', 120, 'CH', { packSize: 6, originalPrice: 180, campaign: 'weekend' }],
    ['2321', '🍺', 'Amberbier | Bière ambrée | Birra ambrata | Amber ale', '33 cl', 210, 'CH', 'regional'],
    ['2322', '🍻', 'Weizenbier alkoholfrei | Bière blanche sans alcool | Birra di frumento analcolica | Alcohol-free wheat beer', '50 cl', 190, 'CH'],
    ['2323', '🍏', 'Thurgauer Apfelwein | Cidre de Thurgovie | Sidro turgoviese | Thurgau cider', '50 cl', 220, 'CH', 'glutenFree', { brand: 'Mostello' }],
  ]),
  ...shelf('m_0200', ['vegan', { brand: 'Bravona' }], [
    ['2009', '☕', 'Kaffeebohnen Crema | Café en grains Crema | Caffè in grani Crema | Crema coffee beans', '1 kg', 1395, 'PE', { originalPrice: 1995, campaign: 'weekend' }],
    ['2010', '🍵', 'Matcha-Grüntee | Thé vert matcha | Tè verde matcha | Matcha green tea', '50 g', 1190, 'JP', 'isNew', { brand: 'Teehaus Linde' }],
    ['2401', '☕', 'Espresso gemahlen | Espresso moulu | Espresso macinato | Ground espresso', '500 g', 890, 'BR'],
    ['2402', '☕', 'Kaffeekapseln Lungo | Capsules de café lungo | Capsule di caffè lungo | Lungo coffee capsules', '30 piece', 990, 'CH', { quantityDiscounts: [{ from: 2, percent: 15 }, { from: 4, percent: 25 }] }],
    ['2403', '☕', 'Bio-Kaffee koffeinfrei | Café décaféiné bio | Caffè decaffeinato bio | Organic decaffeinated coffee', '250 g', 620, 'PE', 'organic', 'fairTrade', { brand: 'Vemo Bio' }],
    ['2404', '🫖', 'Bio-Alpenkräutertee | Tisane des Alpes bio | Tisana alpina bio | Organic Alpine herb tea', '20 piece', 420, 'CH', 'organic', { brand: 'Teehaus Linde' }],
    ['2405', '🫖', 'Schwarztee Earl Grey | Thé noir Earl Grey | Tè nero Earl Grey | Earl Grey tea', '25 piece', 260, 'IN', { brand: 'Teehaus Linde' }],
    ['2406', '🌿', 'Pfefferminztee | Infusion de menthe | Infuso di menta | Peppermint tea', '25 piece', 140, 'DE', { brand: 'Vemo Basis' }],
  ]),
];
