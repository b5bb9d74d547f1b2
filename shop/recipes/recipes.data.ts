/*
 * Lists the dishes as plain data, with articles named by their code instead of being imported.
 * Each step is a tuple of a heading, its ingredients and the instructions, and the steps stand in
 * the order of cooking. An ingredient is an amount and an article code, with an optional third
 * part that gives it another name, as for article 1014, which is called eggs in the pancakes.
 * Positions carry the meaning here, so parts of a tuple cannot be swapped. Tools and nutrition may
 * be left out, while a dish without wines has an empty list.
 */
import type { Dish } from './recipes.model';

/**
 * Writes an amount in spoons in German, French, Italian and English, in that order, as the first
 * part of an ingredient: spoons(2) gives '2 EL | 2 c.s. | 2 cucchiai | 2 tbsp'. Amounts such as
 * '400 g' or '2 dl' need no helper, because their units read the same in all four languages. The
 * Italian word is a plural, so the wording fits counts from two upwards; the recipes below pass 2,
 * 3 and 4. It has to be defined before RECIPES, which calls it while the module loads.
 */
const spoons = (count: number) => `${count} EL | ${count} c.s. | ${count} cucchiai | ${count} tbsp`;
/**
 * Works like spoons, with the count repeated in each part, because a reader sees just one of the
 * four and needs the number in it. cloves(2) gives '2 Zehen | 2 gousses | 2 spicchi | 2 cloves'.
 * All four words are plurals, so a count of one would read wrongly. Both the spaghetti and the
 * fondue pass 2, together with article 1124. The word does not name the garlic; that has to come
 * from the article, or from a third part of the ingredient.
 */
const cloves = (count: number) => `${count} Zehen | ${count} gousses | ${count} spicchi | ${count} cloves`;
/**
 * Stands in the place of an amount where the recipe gives no measure, for the basil in the
 * spaghetti and the pepper on the steak. It is a constant and not a function because there is no
 * count to fill in. Code that reads amounts can therefore not expect each of them to begin with a
 * number. In both uses the ingredient also has a third part with its own name, so the text reads
 * as a little basil or a little pepper, whatever article 1145 or 2124 is called.
 */
const SOME = 'wenig | un peu | q.b. | a little';

// prettier-ignore
export const RECIPES: Dish[] = [
  {
    id: '71', emoji: '🍰', ground: '#f6c3bb', minutes: [35, 75], nutrition: [512, 34, 45, 6], wineCodes: ['3022', '2014', '3017'],
    title: 'Erdbeertörtchen mit Vanillerahm | Tartelettes aux fraises et crème vanille | Tortine di fragole con panna alla vaniglia | Strawberry tartlets with vanilla cream',
    tools: '4 Förmchen von 12 cm | 4 moules de 12 cm | 4 stampini da 12 cm | Four 12 cm tartlet tins',
    steps: [
      ['Böden | Fonds | Basi | Cases', [['1', '2147']],
        'Die Förmchen mit dem Teig auslegen und dicht einstechen. Bei 200 °C 15 Minuten backen und auskühlen lassen. | Foncer les moules et piquer la pâte. Cuire 15 minutes à 200 °C et laisser refroidir. | Foderare gli stampini e bucherellare la pasta. Cuocere 15 minuti a 200 °C e lasciar raffreddare. | Line the tins with the pastry and prick it all over. Bake at 200 °C for 15 minutes and leave to cool.'],
      ['Vanillerahm | Crème vanille | Panna alla vaniglia | Vanilla cream', [['2 dl', '1204'], ['1', '2146', 'Vanilleschote | Gousse de vanille | Baccello di vaniglia | Vanilla pod'], [spoons(2), '2142']],
        'Den Rahm mit den Vanillesamen und dem Zucker steif schlagen und auf die Böden verteilen. | Fouetter la crème avec les graines de vanille et le sucre, puis en garnir les fonds. | Montare la panna con i semi di vaniglia e lo zucchero, poi distribuirla sulle basi. | Whip the cream with the vanilla seeds and sugar, then spoon it into the cases.'],
      ['Belag | Garniture | Guarnizione | Topping', [['400 g', '123']],
        'Die Erdbeeren halbieren, in den Rahm stecken und sofort servieren. | Couper les fraises en deux, les piquer dans la crème et servir aussitôt. | Dimezzare le fragole, disporle sulla panna e servire subito. | Halve the strawberries, stand them in the cream and serve at once.'],
    ],
  },
  {
    id: '72', emoji: '🥣', ground: '#fbe3a1', minutes: [15, 15], nutrition: [368, 12, 52, 12], wineCodes: [],
    title: 'Birchermüesli | Birchermüesli | Birchermüesli | Bircher muesli',
    tools: 'Bircherraffel | Râpe à bircher | Grattugia | Grater',
    steps: [
      ['Flocken | Flocons | Fiocchi | Oats', [['120 g', '2135'], ['360 g', '1210'], ['1.5 dl', '1011'], [spoons(2), '2003']],
        'Die Flocken mit Joghurt, Milch und Honig verrühren und quellen lassen. | Mélanger les flocons, le yogourt, le lait et le miel, puis laisser gonfler. | Mescolare i fiocchi con yogurt, latte e miele e lasciar gonfiare. | Stir the oats with the yoghurt, milk and honey, and leave to soak.'],
      ['Früchte | Fruits | Frutta | Fruit', [['2', '1003'], ['2', '1004'], ['150 g', '123'], ['100 g', '1002'], [spoons(3), '2145']],
        'Die Äpfel dazuraffeln, die Bananen in Scheiben daruntermischen. Mit Beeren und Nüssen bestreuen. | Y râper les pommes et ajouter les bananes en rondelles. Parsemer de baies et de noisettes. | Grattugiarvi le mele e unire le banane a rondelle. Cospargere di frutti di bosco e nocciole. | Grate in the apples and fold in the sliced bananas. Scatter with the berries and nuts.'],
    ],
  },
  {
    id: '73', emoji: '🍝', ground: '#bfdfae', minutes: [15, 25], nutrition: [546, 16, 79, 19], wineCodes: ['3002', '3003', '2013'],
    title: 'Spaghetti al pomodoro',
    steps: [
      ['Sugo | Sauce | Sugo | Sauce', [['800 g', '1007'], [cloves(2), '1124'], [spoons(4), '2120']],
        'Den Knoblauch im Öl andünsten, die gewürfelten Tomaten beigeben, salzen und 15 Minuten köcheln. | Faire revenir l’ail dans l’huile, ajouter les tomates en dés, saler et laisser mijoter 15 minutes. | Soffriggere l’aglio nell’olio, unire i pomodori a dadini, salare e far sobbollire 15 minuti. | Soften the garlic in the oil, add the diced tomatoes, season and simmer for 15 minutes.'],
      ['Pasta | Pâtes | Pasta | Pasta', [['400 g', '2001'], [SOME, '1145', 'Basilikum | Basilic | Basilico | Basil'], ['60 g', '1509']],
        'Die Spaghetti al dente kochen und tropfnass im Sugo schwenken. Mit Basilikum und Käse anrichten. | Cuire les spaghettis al dente et les mêler à la sauce. Servir avec le basilic et le fromage. | Cuocere gli spaghetti al dente e saltarli nel sugo. Servire con basilico e formaggio. | Cook the spaghetti until al dente and toss it in the sauce. Serve with the basil and cheese.'],
    ],
  },
  {
    id: '74', emoji: '🫕', ground: '#b7d8e8', minutes: [30, 30], wineCodes: ['3011', '3012', '3038'],
    title: 'Käsefondue | Fondue au fromage | Fonduta di formaggio | Cheese fondue',
    tools: 'Caquelon und Rechaud | Caquelon et réchaud | Caquelon e fornellino | Fondue pot and burner',
    steps: [
      ['Schmelzen | Faire fondre | Fondere | Melting', [[cloves(2), '1124'], ['400 g', '1501'], ['400 g', '1613'], ['3 dl', '3011']],
        'Das Caquelon mit Knoblauch ausreiben. Den geraffelten Käse mit dem Wein unter stetem Rühren schmelzen. | Frotter le caquelon avec l’ail. Faire fondre le fromage râpé dans le vin sans cesser de remuer. | Strofinare il caquelon con l’aglio. Fondere il formaggio grattugiato nel vino, mescolando sempre. | Rub the pot with the garlic. Melt the grated cheese in the wine, stirring all the time.'],
      ['Am Tisch | À table | A tavola | At the table', [['4 cl', '3101'], ['600 g', '1310']],
        'Den Kirsch einrühren und das Fondue aufs Rechaud stellen. Mit den Brotwürfeln weiterrühren. | Ajouter le kirsch et poser la fondue sur le réchaud. Continuer de remuer avec les dés de pain. | Unire il kirsch e porre la fonduta sul fornellino. Continuare a mescolare con i dadi di pane. | Stir in the kirsch and set the pot on the burner. Keep stirring with the cubes of bread.'],
    ],
  },
  {
    id: '75', emoji: '🥩', ground: '#e8d2ae', minutes: [20, 60], nutrition: [655, 36, 32, 48], wineCodes: ['3004', '3006', '2016', '3005'],
    title: 'Entrecôte mit Ofenkartoffeln | Entrecôte et pommes de terre au four | Entrecôte con patate al forno | Sirloin steak with roast potatoes',
    steps: [
      ['Kartoffeln | Pommes de terre | Patate | Potatoes', [['800 g', '1120'], [spoons(3), '2120']],
        'Die Kartoffeln vierteln, mit Öl und Salz mischen und bei 210 °C 40 Minuten backen. | Couper les pommes de terre en quartiers, huiler, saler et cuire 40 minutes à 210 °C. | Tagliare le patate a spicchi, condire con olio e sale e cuocere 40 minuti a 210 °C. | Quarter the potatoes, toss with the oil and salt, and roast at 210 °C for 40 minutes.'],
      ['Fleisch | Viande | Carne | Steak', [['4', '1018'], [SOME, '2124', 'Pfeffer | Poivre | Pepe | Pepper'], ['60 g', '1221']],
        'Die Entrecôtes auf jeder Seite 3 Minuten scharf braten, würzen und 5 Minuten ruhen lassen. Die Butter darauf schmelzen. | Saisir les entrecôtes 3 minutes de chaque côté, assaisonner et laisser reposer 5 minutes. Y faire fondre le beurre. | Rosolare le entrecôte 3 minuti per lato, condire e lasciar riposare 5 minuti. Farvi sciogliere il burro. | Sear the steaks for 3 minutes on each side, season and rest for 5 minutes. Let the butter melt on top.'],
    ],
  },
  {
    id: '76', emoji: '🍄', ground: '#cfd9ac', minutes: [40, 40], nutrition: [470, 17, 63, 14], wineCodes: ['2013', '3015', '2012'],
    title: 'Pilzrisotto | Risotto aux champignons | Risotto ai funghi | Mushroom risotto',
    steps: [
      ['Risotto', [['2', '1123'], ['300 g', '2002'], ['1 l', '2126']],
        'Zwiebeln und Reis glasig dünsten. Die heisse Bouillon nach und nach dazugiessen und 20 Minuten rühren. | Faire suer les oignons et le riz. Mouiller peu à peu de bouillon chaud et remuer 20 minutes. | Far appassire le cipolle e tostare il riso. Unire il brodo caldo poco alla volta e mescolare 20 minuti. | Soften the onions with the rice. Add the hot stock a little at a time and stir for 20 minutes.'],
      ['Pilze | Champignons | Funghi | Mushrooms', [['400 g', '1130'], ['40 g', '1013'], ['80 g', '1509']],
        'Die Pilze in der Butter goldbraun braten und mit dem Käse unter den Risotto ziehen. | Dorer les champignons dans le beurre et les incorporer au risotto avec le fromage. | Dorare i funghi nel burro e unirli al risotto con il formaggio. | Fry the mushrooms in the butter until golden and fold them into the risotto with the cheese.'],
    ],
  },
  {
    id: '77', emoji: '🥞', ground: '#c6cdf0', minutes: [20, 30], nutrition: [402, 14, 54, 13], wineCodes: ['3022', '2014', '3021'],
    title: 'Pancakes mit Beeren | Pancakes aux baies | Pancake ai frutti di bosco | Pancakes with berries',
    tools: 'Beschichtete Bratpfanne | Poêle antiadhésive | Padella antiaderente | Non-stick frying pan',
    steps: [
      ['Teig | Pâte | Pastella | Batter', [['200 g', '2140'], ['2.5 dl', '1011'], ['3', '1014', 'Eier | Œufs | Uova | Eggs']],
        'Mehl, Milch und Eigelb glatt rühren und 10 Minuten ruhen lassen. Das steif geschlagene Eiweiss darunterziehen. | Mélanger la farine, le lait et les jaunes, puis laisser reposer 10 minutes. Incorporer les blancs en neige. | Mescolare farina, latte e tuorli e lasciar riposare 10 minuti. Incorporare gli albumi montati a neve. | Whisk the flour, milk and yolks, and rest for 10 minutes. Fold in the stiffly beaten whites.'],
      ['Backen | Cuisson | Cottura | Frying', [['30 g', '1013']],
        'Kleine Teigportionen in wenig Butter auf jeder Seite 2 Minuten goldgelb backen. | Dorer de petites portions de pâte dans un peu de beurre, 2 minutes de chaque côté. | Dorare piccole porzioni di pastella in poco burro, 2 minuti per lato. | Fry small ladlefuls in a little butter for 2 minutes on each side, until golden.'],
      ['Anrichten | Dressage | Per servire | Serving', [['200 g', '123'], ['100 g', '1002'], [spoons(3), '2003']],
        'Die Pancakes stapeln, die Beeren darauf verteilen und mit Honig beträufeln. | Empiler les pancakes, garnir de baies et arroser de miel. | Impilare i pancake, guarnire con i frutti di bosco e irrorare di miele. | Stack the pancakes, top with the berries and drizzle with honey.'],
    ],
  },
  {
    id: '78', emoji: '🐟', ground: '#f7cda6', minutes: [25, 35], nutrition: [618, 29, 49, 38], wineCodes: ['3014', '3012', '3013'],
    title: 'Lachs auf Blattspinat | Saumon sur lit d’épinards | Salmone su letto di spinaci | Salmon on leaf spinach',
    steps: [
      ['Reis und Spinat | Riz et épinards | Riso e spinaci | Rice and spinach', [['240 g', '2114'], ['500 g', '1143'], ['1.5 dl', '1204']],
        'Den Reis gar kochen. Den Spinat in einer weiten Pfanne zusammenfallen lassen, den Rahm dazugiessen und würzen. | Cuire le riz. Faire tomber les épinards dans une grande poêle, ajouter la crème et assaisonner. | Cuocere il riso. Far appassire gli spinaci in un’ampia padella, unire la panna e condire. | Cook the rice. Wilt the spinach in a wide pan, pour in the cream and season.'],
      ['Lachs | Saumon | Salmone | Salmon', [['600 g', '1420'], ['2', '1005']],
        'Den Lachs auf den Spinat legen und zugedeckt 10 Minuten ziehen lassen. Mit Zitronenschnitzen servieren. | Poser le saumon sur les épinards et cuire 10 minutes à couvert. Servir avec des quartiers de citron. | Adagiare il salmone sugli spinaci e cuocere coperto 10 minuti. Servire con spicchi di limone. | Lay the salmon on the spinach, cover and cook gently for 10 minutes. Serve with lemon wedges.'],
    ],
  },
];
