import type { Format } from './stores.model';

type CityStore = [district: string, postcode: string, format: Format, kmEast: number, kmNorth: number];

/** Placed by hand from the town's centre, so that none stands in a lake. The very first is store 1001. */
export const CITY_STORES: Record<string, CityStore[]> = {
  Zürich: [
    ['Marktgasse', '8001', 'supermarket', -0.2, 0.6],
    ['Hauptbahnhof', '8001', 'station', -0.9, 1.4],
    ['Oerlikon', '8050', 'megastore', -0.4, 4.7],
    ['Altstetten', '8048', 'megastore', -4.8, 2.4],
    ['Wiedikon', '8003', 'supermarket', -2.4, 0.3],
    ['Hottingen', '8032', 'supermarket', 1.2, 0.5],
    ['Wipkingen', '8037', 'supermarket', -1.9, 3],
    ['Witikon', '8053', 'village', 3.1, -0.8],
  ],
  Genève: [
    ['Plainpalais', '1205', 'supermarket', -0.3, -0.7],
    ['Cornavin', '1201', 'station', -0.9, 0.6],
    ['Servette', '1202', 'megastore', -1.7, 1.3],
    ['Champel', '1206', 'supermarket', 0.8, -1.3],
    ['Malagnou', '1208', 'supermarket', 1.9, -0.5],
  ],
  Basel: [
    ['Marktplatz', '4051', 'supermarket', 1, 0],
    ['Bahnhof', '4053', 'station', 1.1, -1.2],
    ['St. Johann', '4056', 'supermarket', 0, 1],
    ['Dreispitz', '4053', 'megastore', 2.4, -2.2],
  ],
  Lausanne: [
    ['Flon', '1003', 'supermarket', -0.3, 0.8],
    ['Gare', '1003', 'station', 0.2, 0.1],
    ['Blécherette', '1018', 'megastore', -1, 2.7],
    ['Chailly', '1012', 'supermarket', 1.6, 1],
  ],
  Bern: [
    ['Altstadt', '3011', 'supermarket', 0.4, 0.1],
    ['Bahnhof', '3011', 'station', -0.7, 0.1],
    ['Wankdorf', '3014', 'megastore', 1.4, 1.8],
    ['Bümpliz', '3018', 'supermarket', -4.2, -0.7],
  ],
  Winterthur: [
    ['Altstadt', '8400', 'supermarket', 0.5, -0.7],
    ['Grüze', '8404', 'megastore', 2.3, -0.8],
    ['Wülflingen', '8408', 'supermarket', -2.2, 0.5],
  ],
  Luzern: [
    ['Bahnhof', '6003', 'station', -0.1, -0.1],
    ['Maihof', '6006', 'supermarket', 0, 1.5],
    ['Allmend', '6005', 'megastore', -0.8, -1.6],
  ],
  'St. Gallen': [
    ['Marktplatz', '9000', 'supermarket', 0.1, 0.3],
    ['Bahnhof', '9000', 'station', -0.7, -0.2],
    ['Neudorf', '9016', 'megastore', 2.6, 1.6],
  ],
  Lugano: [
    ['Centro', '6900', 'supermarket', -0.2, 0.2],
    ['Stazione', '6900', 'station', -1.1, -0.2],
    ['Cornaredo', '6900', 'megastore', 0.2, 1.7],
  ],
};

/** How many of the towns without a row above get one store each. The largest come first. */
export const TOWNS_BY_SIZE = 110;

/** Towns that are too small to be among those, but get a store because the next one would be far away. */
export const REMOTE_TOWNS = [
  ...['Zermatt', 'Brig', 'Interlaken', 'Meiringen', 'Altdorf', 'Andermatt', 'Stans', 'Glarus', 'Appenzell'],
  ...['St. Moritz', 'Scuol', 'Ilanz', 'Thusis', 'Poschiavo', 'Mendrisio', 'Biasca', 'Porrentruy', 'Payerne', 'Aigle'],
];

export const STREETS = {
  de: ['Marktgasse', 'Bahnhofstrasse', 'Poststrasse', 'Lindenplatz', 'Hauptstrasse', 'Gartenweg', 'Mühlestrasse'],
  fr: ['Rue du Marché', 'Avenue de la Gare', 'Rue de la Poste', 'Place des Tilleuls', 'Grand-Rue', 'Rue du Moulin'],
  it: ['Via del Mercato', 'Viale Stazione', 'Via della Posta', 'Piazza dei Tigli', 'Via Cantonale'],
};

/** By customer id: Anna has two stores in Zürich, Mara the one in Chur. */
export const SAMPLE_FAVORITES = new Map([
  ['1000001', ['1003', '1005']],
  ['1000003', ['1045']],
]);
