/*
 * Builds the wine section of a product from the article and its wine data, the defaults in STYLES
 * and a search of the catalogue for sibling vintages. wineFacts is the entry: it has styleOf
 * choose one style, fills in the texts in the requested language and adds the result of
 * otherVintages. Nothing here changes the catalogue.
 */
import type { WineFacts } from '@app/product/product-facts.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import { isAvailable } from '../catalogue/availability';
import type { Catalogue } from '../catalogue/catalogue';
import type { Article, Wine } from '../catalogue/catalogue.model';
import { say } from '../core/language';

export const SULPHITES = {
  containment: say('Enthält', 'Contient', 'Contiene', 'Contains'),
  allergen: say('Sulfite', 'sulfites', 'solfiti', 'sulphites'),
};

const CORK = say('Naturkork', 'Liège naturel', 'Sughero naturale', 'Natural cork');
const STEEL = say('Stahltank', 'Cuve en inox', 'Vasca d’acciaio', 'Steel tank');

/**
 * Defaults by kind of wine, not facts about a single bottle. The field keeps is a number of years
 * added to the vintage, and it is passed over for rarities.
 */
const STYLES = {
  red: {
    alcohol: 13.5,
    temperature: '16-18',
    keeps: 8,
    goesWith: say(
      'Braten, Wild, reifem Käse',
      'Rôtis, gibier, fromages affinés',
      'Arrosti, selvaggina, formaggi stagionati',
      'Roasts, game, mature cheese',
    ),
    ageing: say('Eichenfass', 'Fût de chêne', 'Botte di rovere', 'Oak barrel'),
    seal: CORK,
  },
  light: {
    alcohol: 12.5,
    temperature: '8-10',
    keeps: 4,
    goesWith: say(
      'Fisch, Fondue, Gemüse',
      'Poisson, fondue, légumes',
      'Pesce, fondue, verdure',
      'Fish, fondue, vegetables',
    ),
    ageing: STEEL,
    seal: say('Drehverschluss', 'Capsule à vis', 'Tappo a vite', 'Screw cap'),
  },
  sparkling: {
    alcohol: 11.5,
    temperature: '6-8',
    keeps: 3,
    goesWith: say('Apéro, Dessert', 'Apéritif, dessert', 'Aperitivo, dessert', 'Aperitifs, dessert'),
    ageing: STEEL,
    seal: CORK,
  },
};

function styleOf({ categoryId, emoji }: Article) {
  // The category is tested before the emoji, so that a sparkling wine drawn with 🥂 does not fall
  // to the light style. Whatever matches neither test counts as red.
  if (categoryId === 'm_2502') return STYLES.sparkling;
  return categoryId === 'm_2503' || emoji === '🥂' ? STYLES.light : STYLES.red;
}

/**
 * Siblings share the brand and the same grapes in the same order, as the lists are compared as
 * joined text. Articles without wine data give undefined there and drop out. The article itself is
 * left out by object identity, so it has to come from this very catalogue.
 */
function otherVintages({ articles }: Catalogue, article: Article, { grapes }: Wine) {
  return articles
    .filter(
      (other) => other !== article && other.brand === article.brand && other.wine?.grapes.join() === grapes.join(),
    )
    .flatMap((other) => {
      const vintage = other.wine?.vintage;
      // An empty list makes flatMap drop a wine without a vintage, which could not be sorted by
      // year.
      return vintage ? [{ code: other.code, vintage, available: isAvailable(other) }] : [];
    })
    .sort((a, b) => b.vintage - a.vintage);
}

export function wineFacts(catalogue: Catalogue, article: Article, wine: Wine, language: Language): WineFacts {
  const { vintage, label, grapes } = wine;
  const style = styleOf(article);
  // Rarities are enjoyed later and for longer: a vintage of 2020 gives 2028 to 2050, against 2021
  // to 2028 for an ordinary red. Without a vintage both years stay undefined. Only rarities get a
  // link to an allergen document.
  const isRarity = label === 'raritaeten';
  return {
    wineLabel: label,
    yearOfVintage: vintage,
    enjoyFrom: vintage && vintage + (isRarity ? 8 : 1),
    enjoyUntil: vintage && vintage + (isRarity ? 30 : style.keeps),
    wineOriginCountry: article.origin[language],
    wineOrigin: wine.region,
    wineMaker: article.brand,
    grapesText: grapes.join(', '),
    unmixed: grapes.length === 1,
    goesWithText: style.goesWith[language],
    alcohol: style.alcohol,
    servingTemperature: style.temperature,
    wineAgeing: style.ageing[language],
    typeOfSeal: style.seal[language],
    allergens: {
      allergenContainments: [{ containment: SULPHITES.containment[language], allergen: SULPHITES.allergen[language] }],
    },
    allergensInformationURL: isRarity ? `/documents/allergens/${language}/${article.code}.pdf` : undefined,
    relatedVintageWinesInformation: otherVintages(catalogue, article, wine),
  };
}
