import { AVAILABLE_ONLINE, FacetType } from '@app/catalogue/filter/facet.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import { choiceFacet, type FacetRule, onlyWhenChosen, rangeFacet, storeFacet, switchFacet } from '../core/facets';
import type { SortRules } from '../core/filtering';
import { say } from '../core/language';
import { stockOf } from '../stores/stock';
import { isAvailable, isPlaceholder } from './availability';
import { type Catalogue, isWeeklyDeal } from './catalogue';
import type { Article } from './catalogue.model';
import { isOnOffer, percentOff } from './pricing';
import { slugOf } from './words';

export const STORE_FACET = 'posFilter';

const FACET_NAMES = {
  [AVAILABLE_ONLINE]: say('Online verfügbar', 'Disponible en ligne', 'Disponibile online', 'Available online'),
  [STORE_FACET]: say('Filiale', 'Magasin', 'Negozio', 'Store'),
  specialOfferFacet: say('Aktionen', 'Actions', 'Promozioni', 'Offers'),
  specialOfferWeekFacet: say('Hits der Woche', 'Hits de la semaine', 'Hit della settimana', 'Deals of the week'),
  newProduct: say('Neuheiten', 'Nouveautés', 'Novità', 'New in'),
  brand: say('Marke', 'Marque', 'Marca', 'Brand'),
  origin: say('Herkunft', 'Provenance', 'Provenienza', 'Origin'),
  grape: say('Rebsorte', 'Cépage', 'Vitigno', 'Grape'),
  label: say('Labels', 'Labels', 'Marchi di qualità', 'Labels'),
  diet: say('Ernährung', 'Alimentation', 'Alimentazione', 'Diet'),
  rating: say('Bewertung', 'Évaluation', 'Valutazione', 'Rating'),
  price: say('Preis', 'Prix', 'Prezzo', 'Price'),
  dummyProduct: say('Art des Angebots', 'Type d’offre', 'Tipo di offerta', 'Type of offer'),
};

const TRAIT_NAMES = {
  organic: say('Bio', 'Bio', 'Bio', 'Organic'),
  fairTrade: say('Fairer Handel', 'Commerce équitable', 'Commercio equo', 'Fair trade'),
  regional: say('Aus der Region', 'De la région', 'Della regione', 'Local'),
  vegan: say('Vegan', 'Végane', 'Vegano', 'Vegan'),
  vegetarian: say('Vegetarisch', 'Végétarien', 'Vegetariano', 'Vegetarian'),
  glutenFree: say('Glutenfrei', 'Sans gluten', 'Senza glutine', 'Gluten-free'),
  lactoseFree: say('Laktosefrei', 'Sans lactose', 'Senza lattosio', 'Lactose-free'),
};
type NamedTrait = keyof typeof TRAIT_NAMES;

const PLACEHOLDERS = say('Sortimentsaktionen', 'Actions sur une gamme', 'Promozioni su una gamma', 'Range offers');
const REAL_PRODUCTS = say('Einzelne Produkte', 'Produits individuels', 'Prodotti singoli', 'Single products');
const LEAST_STARS = [3, 4, 4.5];
const starsOrMore = (stars: number) =>
  say(`Ab ${stars} Sternen`, `Dès ${stars} étoiles`, `Da ${stars} stelle`, `${stars} stars or more`);

export function productFacets(language: Language): FacetRule<Article>[] {
  const facet = (code: keyof typeof FACET_NAMES) => ({ code, name: FACET_NAMES[code][language] });
  const properName = (name: string) => ({ code: slugOf(name), name });
  const traits = (offered: NamedTrait[]) => (article: Article) =>
    offered
      .filter((trait) => article[trait] ?? (trait === 'vegetarian' && article.vegan))
      .map((trait) => ({ code: trait, name: TRAIT_NAMES[trait][language] }));
  const starsReached = ({ rating }: Article) =>
    LEAST_STARS.filter((stars) => rating && rating.average >= stars).map((stars) => ({
      code: String(stars),
      name: starsOrMore(stars)[language],
    }));
  const kind = (article: Article) =>
    isPlaceholder(article)
      ? [{ code: 'true', name: PLACEHOLDERS[language] }]
      : [{ code: 'false', name: REAL_PRODUCTS[language] }];

  const { MULTISELECTOR, MULTISELECTAND, VEMORADIOBOX } = FacetType;
  return [
    onlyWhenChosen(switchFacet(facet(AVAILABLE_ONLINE), isAvailable)),
    storeFacet(facet(STORE_FACET), ({ code }, storeId) => stockOf(storeId, code) > 0),
    switchFacet(facet('specialOfferFacet'), isOnOffer),
    switchFacet(facet('specialOfferWeekFacet'), isWeeklyDeal),
    switchFacet(facet('newProduct'), ({ isNew }) => isNew === true),
    choiceFacet(facet('brand'), MULTISELECTOR, ({ brand }) => (brand ? [properName(brand)] : [])),
    choiceFacet(facet('origin'), MULTISELECTOR, ({ origin }) => [{ code: slugOf(origin.en), name: origin[language] }]),
    choiceFacet(facet('grape'), MULTISELECTOR, ({ wine }) => wine?.grapes.map(properName) ?? []),
    choiceFacet(facet('label'), MULTISELECTOR, traits(['organic', 'fairTrade', 'regional'])),
    choiceFacet(facet('diet'), MULTISELECTAND, traits(['vegan', 'vegetarian', 'glutenFree', 'lactoseFree'])),
    choiceFacet(facet('rating'), VEMORADIOBOX, starsReached),
    rangeFacet(facet('price'), 'CHF', ({ price }) => price / 100),
    // A single choice, because the app would not send the "false" of a switch again with the next page.
    onlyWhenChosen(choiceFacet(facet('dummyProduct'), VEMORADIOBOX, kind)),
  ];
}

const SORT_NAMES = {
  relevance: say('Relevanz', 'Pertinence', 'Rilevanza', 'Relevance'),
  highlightsKW: say('Beste Aktionen', 'Meilleures actions', 'Migliori promozioni', 'Best offers'),
  'price-asc': say('Tiefster Preis', 'Prix croissant', 'Prezzo crescente', 'Lowest price'),
  'price-desc': say('Höchster Preis', 'Prix décroissant', 'Prezzo decrescente', 'Highest price'),
  topRated: say('Beste Bewertung', 'Meilleure évaluation', 'Migliore valutazione', 'Best rated'),
  novelty: say('Neuheiten zuerst', 'Nouveautés d’abord', 'Prima le novità', 'Newest first'),
  'name-asc': say('Name (A–Z)', 'Nom (A–Z)', 'Nome (A–Z)', 'Name (A–Z)'),
  category: say('Kategorie', 'Catégorie', 'Categoria', 'Category'),
};

export function productSorts({ categories }: Catalogue, language: Language): SortRules<Article> {
  const sort = (code: keyof typeof SORT_NAMES) => ({ code, name: SORT_NAMES[code][language] });
  const highestFirst = (measure: (article: Article) => number) => (a: Article, b: Article) => measure(b) - measure(a);
  const shelfNumber = ({ categoryId }: Article) => categories.findIndex(({ id }) => id === categoryId);
  // A bundle has no price of its own, and would pass for the cheapest.
  const lastIfBundle = ({ bundle }: Article) => (bundle ? 1 : 0);
  const alphabet = new Intl.Collator(language);
  return [
    sort('relevance'),
    {
      ...sort('highlightsKW'),
      compare: highestFirst((article) => (isWeeklyDeal(article) ? 100 : 0) + percentOff(article)),
    },
    { ...sort('price-asc'), compare: (a, b) => lastIfBundle(a) - lastIfBundle(b) || a.price - b.price },
    { ...sort('price-desc'), compare: highestFirst(({ price }) => price) },
    { ...sort('topRated'), compare: highestFirst(({ rating }) => rating?.average ?? 0) },
    { ...sort('novelty'), compare: highestFirst(({ isNew }) => (isNew ? 1 : 0)) },
    { ...sort('name-asc'), compare: (a, b) => alphabet.compare(a.title[language], b.title[language]) },
    { ...sort('category'), compare: (a, b) => shelfNumber(a) - shelfNumber(b) },
  ];
}
