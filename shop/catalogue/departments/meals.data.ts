import { called, shelf } from '../rows';

// prettier-ignore
export const MEALS = [
  ...shelf('m_0190', ['vegan', 'lactoseFree', 'chilled', { brand: 'Verdina' }], [
    ['1801', '🧊', 'Bio-Tofu nature | Tofu nature bio | Tofu al naturale bio | Organic plain tofu', '300 g', 395, 'CH', 'organic', 'glutenFree'],
    ['1802', '🍔', 'Erbsenburger | Burgers aux pois | Burger di piselli | Pea burgers', '220 g', 550, 'CH', 'isNew'],
    ['1803', '🧆', 'Falafel | Falafels | Falafel | Falafel', '240 g', 480, 'CH'],
    ['1804', '🥣', 'Hummus | Houmous | Hummus | Hummus', '175 g', 340, 'CH', 'glutenFree', called('Hummus')],
    ['1805', '🥛', 'Haferdrink Barista | Boisson à l’avoine barista | Bevanda all’avena barista | Barista oat drink', '1 l', 295, 'CH', { chilled: false, points: { times: 10 } }, called('Hafermilch lait latte milk')],
    ['1806', '🥥', 'Kokos-Dessert | Dessert à la noix de coco | Dessert al cocco | Coconut dessert', '150 g', 175, 'FR', 'glutenFree'],
    ['1807', '🌭', 'Vegane Grillwürste | Saucisses véganes à griller | Salsicce vegane da griglia | Vegan barbecue sausages', '200 g', 590, 'CH', 'isNew', { unavailable: 'announced', rating: undefined }],
  ]),
  ...shelf('m_0210', ['chilled', { brand: 'Vemo Küche' }], [
    ['1820', '🍝', 'Älplermagronen mit Apfelmus | Macaronis de l’alpage et compote de pommes | Maccheroni dell’alpigiano con purea di mele | Alpine macaroni with apple sauce', '420 g', 790, 'CH', 'vegetarian'],
    ['1821', '🥘', 'Zürcher Geschnetzeltes mit Rösti | Émincé de veau à la zurichoise et rösti | Sminuzzato alla zurighese con rösti | Zurich-style veal with rösti', '400 g', 1190, 'CH'],
    ['1822', '🍛', 'Grünes Thai-Curry | Curry vert thaï | Curry verde thailandese | Thai green curry', '380 g', 890, 'CH', 'glutenFree', 'lactoseFree'],
    ['1823', '🥟', 'Tortelloni Ricotta-Spinat | Tortelloni ricotta-épinards | Tortelloni ricotta e spinaci | Spinach and ricotta tortelloni', '500 g', 590, 'IT', 'vegetarian', { brand: 'Casa Lunetti' }],
    ['1824', '🍲', 'Bündner Gerstensuppe | Soupe à l’orge des Grisons | Zuppa d’orzo grigionese | Grisons barley soup', '500 ml', 520, 'CH', called('minestra')],
    ['1825', '🥪', 'Thonsandwich | Sandwich au thon | Panino al tonno | Tuna sandwich', '170 g', 490, 'CH'],
    ['1826', '🍣', 'Sushi-Box | Assortiment de sushis | Sushi misto | Sushi box', '260 g', 1390, 'CH', { unavailable: 'storesOnly' }],
    ['1827', '🥣', 'Birchermüesli | Bircher | Birchermüesli | Bircher muesli', '250 g', 390, 'CH', 'vegetarian'],
  ]),
];
