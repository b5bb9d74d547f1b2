import { ShopInShopType } from '@app/product/product.model';
import { shelf, translated } from '../rows';

const box = (portions: number, contents: string) => ({ box: { portions, contents: translated(contents) } });

// prettier-ignore
export const GIFTS = [
  ...shelf('m_0928', ['gift', { shopInShop: ShopInShopType.CUTFLOWER }], [
    ['5001', '💐', 'Saisonstrauss | Bouquet de saison | Mazzo di stagione | Seasonal bouquet', '1 piece', 2990, 'CH'],
    ['5002', '🌹', 'Rote Rosen | Roses rouges | Rose rosse | Red roses', '10 piece', 1490, 'KE', 'fairTrade'],
    ['5003', '🌷', 'Tulpen | Tulipes | Tulipani | Tulips', '15 piece', 1190, 'NL'],
    ['5004', '🌻', 'Sonnenblumen | Tournesols | Girasoli | Sunflowers', '5 piece', 990, 'CH', 'regional'],
  ]),
  ...shelf('m_0929', ['gift', { brand: 'Vemo' }], [
    ['5011', '🎁', 'Geschenkbox Schweizer Spezialitäten | Coffret de spécialités suisses | Confezione di specialità svizzere | Gift box of Swiss specialities', '1 piece', 5900, 'CH'],
    ['5012', '🕯️', 'Duftkerze Arve | Bougie parfumée à l’arolle | Candela profumata al cembro | Stone pine scented candle', '1 piece', 1890, 'CH'],
    ['5013', '🎧', 'Hörbuch-Gutschein | Bon pour un livre audio | Buono per un audiolibro | Audiobook voucher', '1 piece', 3000, 'CH', { unavailable: 'notInApp' }],
  ]),
  ...shelf('m_0930', ['regional', 'organic', { brand: 'Hof Sunnematt', shopInShop: ShopInShopType.FARMERSMARKET }], [
    ['5021', '🥕', 'Gemüsekiste | Panier de légumes | Cassetta di verdura | Vegetable box', '4 kg', 3600, 'CH', 'vegan', box(12, '7 Sorten der Saison | 7 variétés de saison | 7 varietà di stagione | 7 seasonal kinds')],
    ['5022', '🍎', 'Früchtekiste | Panier de fruits | Cassetta di frutta | Fruit box', '3 kg', 2700, 'CH', 'vegan', box(18, 'Äpfel, Birnen, Zwetschgen | Pommes, poires, pruneaux | Mele, pere, prugne | Apples, pears, plums')],
    ['5023', '🧺', 'Zmorge-Korb | Panier du petit-déjeuner | Cesto della colazione | Breakfast hamper', '2 kg', 4200, 'CH', 'chilled', box(4, 'Zopf, Eier, Käse, Konfitüre | Tresse, œufs, fromage, confiture | Treccia, uova, formaggio, confettura | Plait, eggs, cheese, jam')],
    ['5024', '🧃', 'Süssmost im Abo | Jus de pomme en abonnement | Succo di mela in abbonamento | Apple juice subscription', '1 l', 390, 'CH', 'vegan', 'subscription', { packSize: 6 }],
  ]),
  ...shelf('m_0931', ['catering', 'chilled', { brand: 'Vemo Küche' }], [
    ['5031', '🧀', 'Käseplatte für 6 Personen | Plateau de fromages pour 6 | Vassoio di formaggi per 6 | Cheese platter for 6', '900 g', 4900, 'CH'],
    ['5032', '🥪', 'Partybrot, gefüllt | Pain surprise | Pane sorpresa | Party sandwich loaf', '1.2 kg', 5500, 'CH'],
    ['5033', '🍣', 'Sushiplatte | Plateau de sushis | Vassoio di sushi | Sushi platter', '40 piece', 7900, 'CH', { unavailable: 'cateringDate' }],
    ['5034', '🍢', 'Apéro-Spiessli | Brochettes apéritives | Spiedini da aperitivo | Party skewers', '24 piece', 4400, 'CH', { unavailable: 'cateringPickup' }],
  ]),
  ...shelf('m_0932', [{ brand: 'Vemo' }], [
    ['5041', '🎈', 'Luftballons | Ballons | Palloncini | Balloons', '20 piece', 390, 'NL'],
    ['5042', '🎂', 'Geburtstagskerzen | Bougies d’anniversaire | Candeline di compleanno | Birthday candles', '24 piece', 250, 'DE'],
    ['5043', '🏮', 'Lampions | Lampions | Lampioncini | Paper lanterns', '3 piece', 590, 'DE'],
  ]),
  ...shelf('m_0933', ['trophy', { brand: 'Cucinetta' }], [
    ['5051', '🔪', 'Kochmesser 20 cm | Couteau de chef 20 cm | Coltello da cuoco 20 cm | Chef’s knife, 20 cm', '1 piece', 1990, 'CH', 'isNew'],
    ['5052', '🍲', 'Gusseisenbräter | Cocotte en fonte | Cocotte in ghisa | Cast-iron casserole', '1 piece', 4990, 'FR'],
  ]),
  ...shelf(undefined, [], [
    // Stays without a category: a link to it opens the web page instead of the app.
    ['2020', '🧺', 'Geschenkkorb | Corbeille cadeau | Cesto regalo | Gift basket', '2 kg', 4900, 'CH'],
    // The cart adds it to a large order; nobody can ask for it.
    ['9900', '🛍️', 'Vemo-Stofftasche | Sac en tissu Vemo | Borsa di stoffa Vemo | Vemo cloth bag', '1 piece', 0, 'PT', 'unlisted', { unavailable: 'storesOnly', rating: undefined }],
    ['5901', '🥨', 'Kioskbrezel | Bretzel du kiosque | Bretzel del chiosco | Kiosk pretzel', '100 g', 220, 'CH', 'unlisted', 'vegetarian', { unavailable: 'storesOnly', rating: undefined }],
  ]),
];
