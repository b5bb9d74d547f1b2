import { FishType } from '@app/product/counter.model';
import { ShopInShopType } from '@app/product/product.model';
import { shelf } from '../rows';

// prettier-ignore
export const COUNTERS = [
  ...shelf('m_0216', ['chilled', { shopInShop: ShopInShopType.BEEFCORNER }], [
    ['1601', '🥩', 'Rindsfilet vom Metzger | Filet de bœuf du boucher | Filetto di manzo del macellaio | Butcher’s beef fillet', '200 g', 2380, 'CH'],
    ['1602', '🥩', 'Ribeye, am Knochen gereift | Côte de bœuf rassie sur l’os | Costata frollata all’osso | Dry-aged ribeye', '300 g', 2850, 'CH'],
    ['1603', '🍖', 'Schweinshalssteak | Steak de cou de porc | Bistecca di collo di maiale | Pork neck steak', '200 g', 520, 'CH'],
    ['1604', '🥩', 'Kalbsplätzli | Escalopes de veau | Fettine di vitello | Veal escalopes', '100 g', 590, 'CH', { originalPrice: 850, campaign: 'butcherHit', unavailable: 'storesOnly' }],
  ]),
  ...shelf('m_0217', ['chilled', 'glutenFree', { shopInShop: ShopInShopType.CHEESECORNER }], [
    ['1611', '🧀', 'Walliser Raclette AOP vom Laib | Raclette du Valais AOP à la coupe | Raclette del Vallese DOP al taglio | Valais raclette AOP, cut to order', '200 g', 640, 'CH', 'regional'],
    ['1612', '🧀', 'Berner Alpkäse AOP | Fromage d’alpage bernois AOP | Formaggio d’alpe bernese DOP | Bernese Alpine cheese AOP', '200 g', 690, 'CH', 'lactoseFree'],
    ['1613', '🧀', 'Vacherin fribourgeois AOP', '200 g', 560, 'CH'],
  ]),
  ...shelf('m_0218', ['chilled', { shopInShop: ShopInShopType.FISHCORNER }], [
    ['1621', '🐟', 'Forelle, ganz | Truite entière | Trota intera | Whole trout', '350 g', 980, 'CH', { fishType: FishType.GANZ }],
    ['1622', '🐟', 'Kabeljau-Rückenfilet | Dos de cabillaud | Filetto dorsale di merluzzo | Cod loin', '180 g', 990, 'NO', { fishType: FishType.FILET }],
    ['1623', '🦪', 'Miesmuscheln | Moules | Cozze | Mussels', '250 g', 375, 'NL', { fishType: FishType.MEERESFRUECHTE }],
  ]),
];
