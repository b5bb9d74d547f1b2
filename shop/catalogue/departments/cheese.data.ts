import { called, shelf } from '../rows';

// prettier-ignore
export const CHEESE = shelf('m_0170', ['chilled', 'glutenFree', { brand: 'Alpgold' }], [
  ['1012', '🧀', 'Bergkäse, rezent | Fromage de montagne corsé | Formaggio di montagna stagionato | Mature mountain cheese', '250 g', 520, 'CH', 'lactoseFree', { originalPrice: 650 }],
  ['1501', '🧀', 'Gruyère AOP, mild | Gruyère AOP doux | Gruyère DOP dolce | Mild Gruyère AOP', '250 g', 495, 'CH', 'lactoseFree', called('Greyerzer groviera')],
  ['1502', '🧀', 'Gruyère AOP, höhlengereift | Gruyère AOP affiné en grotte | Gruyère DOP stagionato in grotta | Cave-aged Gruyère AOP', '200 g', 590, 'CH', 'lactoseFree'],
  ['1503', '🧀', 'Emmentaler AOP | Emmentaler AOP | Emmentaler DOP | Emmentaler AOP', '250 g', 470, 'CH', 'lactoseFree'],
  ['1504', '🧀', 'Raclettekäse in Scheiben | Raclette en tranches | Formaggio da raclette a fette | Sliced raclette cheese', '400 g', 890, 'CH', { points: { bonus: 100 } }],
  ['1505', '🫕', 'Fondue moitié-moitié', '600 g', 1190, 'CH', { originalPrice: 1590, campaign: 'weekend', moreEmojis: ['🧀', '🥖'] }],
  ['1506', '🧀', 'Tomme vaudoise', '100 g', 260, 'CH', 'regional', 'vegetarian'],
  ['1507', '🧀', 'Mozzarella', '150 g', 150, 'CH', 'vegetarian', { brand: 'Vemo Basis' }],
  ['1508', '🧀', 'Büffelmozzarella | Mozzarella de bufflonne | Mozzarella di bufala | Buffalo mozzarella', '125 g', 340, 'IT', { brand: 'Casa Lunetti' }],
  ['1509', '🧀', 'Reibkäse | Fromage râpé | Formaggio grattugiato | Grated cheese', '120 g', 240, 'CH', { brand: 'Vemo Basis' }],
  ['1510', '🧀', 'Bio-Feta | Feta bio | Feta bio | Organic feta', '180 g', 420, 'GR', 'organic', { brand: 'Vemo Bio' }],
  ['1511', '🧀', 'Frischkäse mit Kräutern | Fromage frais aux herbes | Formaggio fresco alle erbe | Herb cream cheese', '150 g', 230, 'CH', 'vegetarian', { brand: 'Sennhof' }],
]);
