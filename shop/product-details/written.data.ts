/*
 * Holds product fields written by hand for single articles, keyed by article code, with small
 * helpers that build the nested shapes some of those fields need. Everything is evaluated once,
 * when the module loads, so the constants and arrow helpers have to stand above the table that
 * uses them. The helpers leave the language divider inside the texts, and choosing a language is
 * left to whoever reads the table. Most codes of a catalogue may well have no entry, which the
 * Partial type makes a reader check. A key set to undefined is still present and is copied by a
 * spread, so it is not the same as a key left out.
 */
import type { Product } from '@app/product/product.model';

/**
 * Shared by the origins of wheat, butter and milk, so that the country reads alike in each. The
 * four parts have to keep the order used in the whole table, since a part is known only by its
 * position.
 */
const SWISS = 'Schweiz | Suisse | Svizzera | Switzerland';
/**
 * Calls feature above the place where it is declared. That works because a function declaration is
 * hoisted; as a const arrow, like its neighbours, it would throw a ReferenceError while the module
 * loads. Articles 4041, 4044 and 4051 all hold this one object, so changing it through one of them
 * would change the guarantee of the other two.
 */
const GUARANTEE = feature('Garantie | Garantie | Garanzia | Guarantee', '2 Jahre | 2 ans | 2 anni | 2 years');
/**
 * Only the name of a feature, because the value differs by article: feature(POWER, '2200 W') for
 * 4041 and feature(POWER, '4 W') for 4051. The guarantee can be a finished feature because its
 * value is the same wherever it is used.
 */
const POWER = 'Leistung | Puissance | Potenza | Power';
/**
 * One complete entry for a list of safety notes. In such a list each note is an element of its own
 * with its own four languages; joining two notes into one string would give eight parts and mix up
 * the languages.
 */
const KEEP_FROM_CHILDREN =
  'Ausser Reichweite von Kindern aufbewahren. | Tenir hors de portée des enfants. | Tenere fuori dalla portata dei bambini. | Keep out of reach of children.';

/**
 * Two kinds of separation meet here: the divider inside a string parts the languages, while
 * separate arguments are separate values. The material of article 4041 passes two arguments, steel
 * and glass, and gets two entries in featureValues, each in four languages. Writing both into one
 * argument would turn the second material into further languages of the first. Without any values
 * the list is empty.
 */
function feature(name: string, ...values: string[]) {
  return { name, featureValues: values.map((value) => ({ value })) };
}

/**
 * Puts the given features into a single group with the code 'technical', inside an array because
 * classifications is a list of groups. The features keep the order of the arguments: article 4044
 * gets capacity, dimensions, yearly consumption and then the guarantee. The parameter type is
 * taken from feature, so a change to the shape returned there is checked here too.
 */
const features = (...all: ReturnType<typeof feature>[]) => [{ code: 'technical', features: all }];
/**
 * Makes the two contact entries of a supplier, the address first and the phone second. Only the
 * phone has a name, in four languages; the address goes without a label. Both values are plain
 * strings without a divider, as they read the same in every language. Their type is what tells the
 * entries apart, so a reader need not rely on the order.
 */
const supplier = (address: string, phone: string) => [
  { type: 'address', value: address },
  { name: 'Telefon | Téléphone | Telefono | Phone', type: 'contactPhone', value: phone },
];
/**
 * The parameter names are also the field names of the result, through the shorthand, so renaming
 * one changes the data. The quantity brings its own markup, with the number in bold and the unit
 * outside it, and needs no translation: potatoes get a bold 1 followed by kg, carrots a bold 800
 * followed by g.
 */
const inBox = (contentType: string, quantityBox: string) => ({ contentType, quantityBox });

/**
 * Builds one table for each language and joins them into a single text with the usual divider, so
 * that the result can stand wherever a translated text can. For article 1018 the four headings
 * give four tables, each with the same four rows: the second has the French heading and starts
 * with 'Bleu' and '1 min'. Each row is a pair of a translated name and a time that is the same in
 * every language. Headings and names go in as markup, so a literal ampersand or angle bracket has
 * to be written as an entity.
 */
function cookingTable(heads: string, ...rows: [string, string][]): string {
  // Makes the rows for one language, with index as the position of that language in each name. A
  // name with fewer parts than the heading would print the word "undefined" in its cell. The empty
  // string given to join matters: an array placed straight into a template would put commas
  // between the rows.
  const body = (index: number) =>
    rows.map(([name, time]) => `<tr><td>${name.split(' | ')[index]}</td><td>${time}</td></tr>`).join('');
  // The heading decides how many languages there are, and its index is handed on to pick the
  // matching part of each row name. The split includes the spaces around the bar, so a divider
  // written without them would not be recognised and two languages would run together.
  const tables = heads.split(' | ').map((head, index) => `<p>${head}</p><table>${body(index)}</table>`);
  // Has to be the same divider that was split on above. A reader who splits the result gets four
  // whole tables, one for each language. That holds only while no time contains the divider: a
  // cell with one in it would cut each table in two and make eight parts out of four.
  return tables.join(' | ');
}

/** What the rules of a department cannot know, by article. Every text reads "German | French | Italian | English". */
// prettier-ignore
export const WRITTEN: Partial<Record<string, Partial<Product>>> = {
  123: {
    description: 'Unsere Erdbeeren wachsen im Thurgau auf Stroh und werden frühmorgens gepflückt, solange sie noch kühl sind. Weil der Weg kurz ist, dürfen sie an der Pflanze <b>ganz ausreifen</b>. Das riecht man schon beim Öffnen der Schale. Die Saison dauert von Mitte Mai bis in den August; die Sorte wechselt dabei alle paar Wochen, und mit ihr der Geschmack. | Nos fraises poussent sur la paille en Thurgovie et sont cueillies à l’aube, encore fraîches. Le trajet étant court, elles peuvent <b>mûrir pleinement</b> sur le plant. Cela se sent dès l’ouverture de la barquette. La saison va de la mi-mai au mois d’août\u00a0; la variété change toutes les deux ou trois semaines, et le goût avec elle. | Le nostre fragole crescono sulla paglia in Turgovia e si raccolgono all’alba, quando sono ancora fresche. Il tragitto è breve, così possono <b>maturare del tutto</b> sulla pianta. Si sente già aprendo la vaschetta. La stagione va da metà maggio ad agosto; la varietà cambia ogni due o tre settimane, e con lei il sapore. | Our strawberries grow on straw in Thurgau and are picked at dawn, while still cool. With such a short journey ahead, they can <b>ripen fully</b> on the plant. You can smell it as you open the punnet. The season runs from mid-May into August; the variety changes every few weeks, and the flavour with it.',
    packaging: 'TRAY',
    guaranteedFresh: 2,
    supplier: supplier('Beerenhof Lindenacker, 8580 Amriswil', '+41 71 555 01 23'),
  },
  1004: {
    description: 'Von einer Kooperative mit 300 Familien, die für jede Kiste einen festen Preis erhält. | D’une coopérative de 300 familles, qui reçoit un prix fixe pour chaque caisse. | Da una cooperativa di 300 famiglie, che riceve un prezzo fisso per ogni cassa. | From a co-operative of 300 families, who get a fixed price for every crate.',
    storageInformation: 'Nicht in den Kühlschrank legen. | Ne pas mettre au réfrigérateur. | Non mettere in frigorifero. | Do not keep in the fridge.',
    note: 'Neben Äpfeln reifen Bananen <b>doppelt so schnell</b>. | À côté de pommes, les bananes mûrissent <b>deux fois plus vite</b>. | Accanto alle mele le banane maturano <b>due volte più in fretta</b>. | Next to apples, bananas ripen <b>twice as fast</b>.',
  },
  1006: { description: undefined },
  1011: {
    description: undefined,
    regulatedProductName: 'Vollmilch, pasteurisiert, 3.5% Fett | Lait entier pasteurisé, 3.5% de matière grasse | Latte intero pastorizzato, 3.5% di grassi | Pasteurised whole milk, 3.5% fat',
    packaging: 'BOTTLE',
    storageInformation: 'Gekühlt lagern und nach dem Öffnen innert drei Tagen trinken. | À garder au frais et à boire dans les trois jours après ouverture. | Tenere in frigorifero e bere entro tre giorni dall’apertura. | Keep refrigerated, and drink within three days of opening.',
  },
  1015: {
    description: 'Siebenundzwanzig Schichten Teig und Butter, aussen splittrig und innen weich. | Vingt-sept couches de pâte et de beurre, croustillantes dehors et tendres dedans. | Ventisette strati di pasta e burro, friabili fuori e morbidi dentro. | Twenty-seven layers of dough and butter, flaky outside and soft within.',
    ingredientOrigins: [{ key: 'Weizen | Blé | Frumento | Wheat', value: SWISS }, { key: 'Butter | Beurre | Burro | Butter', value: SWISS }],
    usageInstructions: 'Am zweiten Tag drei Minuten bei 180 °C aufbacken. | Le lendemain, réchauffer trois minutes à 180 °C. | Il giorno dopo, scaldare tre minuti a 180 °C. | On the second day, warm for three minutes at 180 °C.',
    packaging: 'BAG',
  },
  1018: {
    description: cookingTable(
      'Drei Wochen gereift. Bratzeit pro Seite: | Rassis trois semaines. Cuisson par face\u00a0: | Frollato tre settimane. Cottura per lato: | Aged for three weeks. Frying time per side:',
      ['Stark blutig | Bleu | Molto al sangue | Blue', '1 min'],
      ['Blutig | Saignant | Al sangue | Rare', '2 min'],
      ['Rosa | À point | Media | Medium', '3 min'],
      ['Durchgebraten | Bien cuit | Ben cotta | Well done', '5 min'],
    ),
    meatIdentificationMark: 'CH 4821',
    packaging: 'TRAY',
  },
  1505: {
    description: 'Halb Gruyère, halb Vacherin, mit Weisswein fertig gemischt. Reicht für zwei bis drei Personen. | Moitié gruyère, moitié vacherin, déjà mélangés au vin blanc. Pour deux à trois personnes. | Metà Gruyère e metà Vacherin, già mescolati con vino bianco. Per due o tre persone. | Half Gruyère, half Vacherin, ready mixed with white wine. Serves two or three.',
    usageInformation: 'Caquelon mit Knoblauch ausreiben und das Fondue unter Rühren <b>langsam</b> schmelzen. | Frotter le caquelon d’ail et faire fondre <b>lentement</b> en remuant. | Strofinare il caquelon con l’aglio e far fondere <b>lentamente</b> mescolando. | Rub the pot with garlic and melt the fondue <b>slowly</b>, stirring all the time.',
  },
  1601: {
    description: 'Das zarteste Stück vom Weiderind, von unserem Metzger pariert und nach deinen Wünschen geschnitten. | Le morceau le plus tendre du bœuf de pâturage, paré par notre boucher et coupé selon vos souhaits. | Il taglio più tenero del manzo da pascolo, rifilato dal nostro macellaio e tagliato come desideri. | The most tender cut of pasture-fed beef, trimmed by our butcher and cut as you wish.',
    meatIdentificationMark: 'CH 1177',
  },
  1704: {
    description: 'Dünner Boden aus dem Steinofen, mit Tomaten, Mozzarella und sonst nichts. | Une pâte fine cuite sur pierre, de la tomate, de la mozzarella et rien d’autre. | Base sottile cotta su pietra, con pomodoro, mozzarella e nient’altro. | A thin, stone-baked base with tomato, mozzarella and nothing else.',
    usageInstructions: 'Gefroren auf dem Gitter 10 Minuten bei 220 °C backen. | Cuire sans décongeler sur la grille, 10 minutes à 220 °C. | Cuocere ancora surgelata sulla griglia per 10 minuti a 220 °C. | Bake from frozen on the rack for 10 minutes at 220 °C.',
    packaging: 'BOX',
  },
  2003: {
    description: 'Mild und cremig, von Wiesen und Obstgärten im Mittelland. | Doux et crémeux, des prairies et vergers du Plateau. | Delicato e cremoso, dai prati e dai frutteti dell’Altopiano. | Mild and creamy, from the meadows and orchards of the Swiss Plateau.',
    note: 'Nicht für Kinder unter zwölf Monaten. | Ne convient pas aux enfants de moins de douze mois. | Non adatto a bambini sotto i dodici mesi. | Not suitable for children under twelve months.',
    packaging: 'JAR',
  },
  2005: {
    description: undefined,
    itemLongDescription: 'Drei Tage conchiert, bis sie auf der Zunge schmilzt. | Conché trois jours, jusqu’à fondre sur la langue. | Concato per tre giorni, finché si scioglie in bocca. | Conched for three days, until it melts on the tongue.',
    ingredientOrigins: [{ key: 'Kakao | Cacao | Cacao | Cocoa', value: 'Ghana, Ecuador' }, { key: 'Milch | Lait | Latte | Milk', value: SWISS }],
    note: 'Kann Spuren von <b>Haselnüssen</b> enthalten. | Peut contenir des traces de <b>noisettes</b>. | Può contenere tracce di <b>nocciole</b>. | May contain traces of <b>hazelnuts</b>.',
  },
  2009: {
    description: 'Mittel geröstete Arabica-Bohnen, die nach Nuss und Caramel schmecken. | Des grains d’arabica à la torréfaction moyenne, aux notes de noisette et de caramel. | Chicchi di arabica a tostatura media, con note di nocciola e caramello. | Medium-roast arabica beans with notes of nut and caramel.',
    originCountries: ['Brasilien | Brésil | Brasile | Brazil', 'Peru | Pérou | Perù | Peru'],
    labels: [{ id: 'shade-grown', url: 'https://schattenkaffee.example' }],
  },
  2012: { alcohol: 13, originalContainer: 'Karton mit 6 Flaschen | Carton de 6 bouteilles | Cartone da 6 bottiglie | Case of 6 bottles' },
  2016: {
    alcohol: 14.5,
    wineAgeing: '38 Monate im grossen Holzfass | 38 mois en foudre | 38 mesi in botte grande | 38 months in large casks',
    goesWithText: 'Brasato, Trüffelrisotto | Bœuf braisé, risotto aux truffes | Brasato, risotto al tartufo | Braised beef, truffle risotto',
    originalContainer: 'Holzkiste mit 3 Flaschen | Caisse en bois de 3 bouteilles | Cassa di legno da 3 bottiglie | Wooden case of 3 bottles',
  },
  3036: { alcohol: 14, goesWithText: 'Raclette, Pilzgerichten | Raclette, champignons | Raclette, piatti ai funghi | Raclette, mushroom dishes' },
  4001: {
    description: 'Löst Eingebranntes in Backofen und Grill, ohne Schrubben. | Dissout les résidus brûlés du four et du gril, sans frotter. | Scioglie le incrostazioni di forno e grill, senza strofinare. | Lifts burnt-on food from ovens and grills, without scrubbing.',
    usageInformation: 'Nicht auf Aluminium verwenden. | Ne pas utiliser sur l’aluminium. | Non usare sull’alluminio. | Do not use on aluminium.',
    usageInstructions: 'In den kalten Ofen sprühen und nach <b>30 Minuten</b> feucht auswischen. | Vaporiser dans le four froid et essuyer après <b>30 minutes</b>. | Spruzzare nel forno freddo e pulire dopo <b>30 minuti</b>. | Spray into the cold oven and wipe out after <b>30 minutes</b>.',
    ghsSymbols: [{ codeEu: 'ghs05', text: 'Ätzend | Corrosif | Corrosivo | Corrosive' }, { codeEu: 'ghs07', text: 'Reizend | Irritant | Irritante | Irritant' }],
    ghsSignalWord: 'Gefahr | Danger | Pericolo | Danger',
    safetyNotes: [
      'Kann Haut und Augen verätzen. | Peut brûler la peau et les yeux. | Può ustionare pelle e occhi. | Can burn skin and eyes.',
      'Handschuhe und Schutzbrille tragen. | Porter des gants et des lunettes de protection. | Indossare guanti e occhiali protettivi. | Wear gloves and eye protection.',
      KEEP_FROM_CHILDREN,
    ],
    biozidInfo: 'Enthält ein Biozid. Lies vor dem Gebrauch die Etikette. | Contient un biocide. Lisez l’étiquette avant l’emploi. | Contiene un biocida. Leggi l’etichetta prima dell’uso. | Contains a biocide. Read the label before use.',
    packaging: 'BOTTLE',
    supplier: supplier('Purela AG, Fabrikweg 4, 4600 Olten', '+41 62 555 04 40'),
  },
  4041: {
    description: 'Kocht eine Tasse in 45 Sekunden und hält fünf Temperaturen, vom Grüntee bis zur Bouillon. | Fait bouillir une tasse en 45 secondes et maintient cinq températures, du thé vert au bouillon. | Fa bollire una tazza in 45 secondi e mantiene cinque temperature, dal tè verde al brodo. | Boils a cup in 45 seconds and holds five temperatures, from green tea to stock.',
    classifications: features(feature(POWER, '2200 W'), feature('Material | Matériau | Materiale | Material', 'Edelstahl | Acier inoxydable | Acciaio inox | Stainless steel', 'Glas | Verre | Vetro | Glass'), GUARANTEE),
  },
  4044: {
    classifications: features(feature('Nutzinhalt | Volume utile | Capacità utile | Capacity', '31 l'), feature('Masse | Dimensions | Dimensioni | Dimensions', '49 × 47 × 44 cm'), feature('Verbrauch pro Jahr | Consommation annuelle | Consumo annuo | Yearly consumption', '146 kWh'), GUARANTEE),
  },
  4051: { description: 'Warmweisses Licht, so hell wie eine alte 60-Watt-Birne. | Une lumière blanc chaud, aussi forte qu’une ancienne ampoule de 60 watts. | Luce bianca calda, intensa come una vecchia lampadina da 60 watt. | Warm white light, as bright as an old 60-watt bulb.', classifications: features(feature(POWER, '4 W'), feature('Lichtstrom | Flux lumineux | Flusso luminoso | Brightness', '840 lm'), GUARANTEE) },
  5021: {
    minNumberOfPortions: 3,
    maxNumberOfPortions: 4,
    boxContentDescription: {
      boxHeadline: 'Diese Woche in der Kiste | Cette semaine dans le panier | Questa settimana nella cassetta | In the box this week',
      contentValues: [
        inBox('Kartoffeln | Pommes de terre | Patate | Potatoes', '<b>1</b> kg'),
        inBox('Rüebli | Carottes | Carote | Carrots', '<b>800</b> g'),
        inBox('Lauch | Poireaux | Porri | Leeks', '<b>500</b> g'),
        inBox('Randen | Betteraves | Barbabietole | Beetroot', '<b>500</b> g'),
        inBox('Fenchel | Fenouil | Finocchi | Fennel', '<b>450</b> g'),
        inBox('Zwiebeln | Oignons | Cipolle | Onions', '<b>400</b> g'),
        inBox('Salat | Salade | Insalata | Lettuce', '<b>350</b> g'),
      ],
    },
  },
};
