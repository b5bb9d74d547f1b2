import { isOrderable } from './availability';
import { articlesIn, type Catalogue, departmentOf, listedArticles } from './catalogue';
import type { Article } from './catalogue.model';
import { isOnOffer } from './pricing';

const MOST = 12;

const RED_WINE = 'm_2501';
const WHITE_WINE = 'm_2503';

/** For each department: where its companions stand, and which wines suit it. */
const PAIRINGS = new Map<string | undefined, { companions: string; wines?: string }>([
  ['m_0100', { companions: 'm_0110' }],
  ['m_0110', { companions: 'm_0144' }],
  ['m_0120', { companions: 'm_0144' }],
  ['m_0130', { companions: 'm_0102', wines: RED_WINE }],
  ['m_0170', { companions: 'm_0121', wines: WHITE_WINE }],
  ['m_0215', { companions: 'm_0143', wines: RED_WINE }],
  ['m_0140', { companions: 'm_0170' }],
  ['m_0150', { companions: 'm_0200' }],
  ['m_0160', { companions: 'm_0153' }],
  ['m_0190', { companions: 'm_0102', wines: WHITE_WINE }],
  ['m_0200', { companions: 'm_0152' }],
  ['m_0210', { companions: 'm_0108', wines: WHITE_WINE }],
  ['m_2508', { companions: 'm_0170' }],
]);
/** Fish and cheese stand beside the meat, but want another wine. */
const WHITE_WINE_SHELVES: unknown[] = ['m_0133', 'm_0217', 'm_0218'];

const popularity = ({ rating }: Article) => (rating ? rating.average * Math.log1p(rating.count) : 0);

/** Only what everyone can put into the cart right away. */
const bestOf = (articles: Article[]) =>
  articles
    .filter((article) => isOrderable(article) && !article.clubOnly && !article.wineFair)
    .sort((a, b) => popularity(b) - popularity(a))
    .slice(0, MOST);

/** What else can be ordered from the same shelf, the nearest in price first. */
export function similarTo(catalogue: Catalogue, article: Article): Article[] {
  if (!article.categoryId) return [];
  const distance = ({ price }: Article) => Math.abs(price - article.price);
  return articlesIn(catalogue, article.categoryId)
    .filter((other) => other.code !== article.code && isOrderable(other))
    .sort((a, b) => distance(a) - distance(b))
    .slice(0, MOST);
}

export function companionsOf(catalogue: Catalogue, article: Article): Article[] {
  const companions = PAIRINGS.get(departmentOf(catalogue, article)?.id)?.companions;
  return companions ? bestOf(articlesIn(catalogue, companions)) : [];
}

/** The favourites of the other shelves of its department. */
export function suggestionsFor(catalogue: Catalogue, article: Article): Article[] {
  const department = departmentOf(catalogue, article);
  const nearby = department ? articlesIn(catalogue, department.id) : [];
  return bestOf(nearby.filter(({ categoryId }) => categoryId !== article.categoryId));
}

export function winesFor(catalogue: Catalogue, article: Article): Article[] {
  const usual = PAIRINGS.get(departmentOf(catalogue, article)?.id)?.wines;
  const wines = WHITE_WINE_SHELVES.includes(article.categoryId) ? WHITE_WINE : usual;
  return wines ? bestOf(articlesIn(catalogue, wines)) : [];
}

/** Wine is recommended to members of the wine club only. */
export const offersFor = (catalogue: Catalogue, isInWineClub: boolean) =>
  bestOf(listedArticles(catalogue).filter((article) => isOnOffer(article) && (isInWineClub || !article.wine)));

/** For a search that found little: the favourites of the first hit's department, or else of the whole shop. */
export function insteadOf(catalogue: Catalogue, hits: Article[]): Article[] {
  const department = hits[0] && departmentOf(catalogue, hits[0]);
  const others = (articles: Article[]) => bestOf(articles.filter((article) => !hits.includes(article)));
  const nearby = department ? others(articlesIn(catalogue, department.id)) : [];
  return nearby.length ? nearby : others(listedArticles(catalogue));
}
