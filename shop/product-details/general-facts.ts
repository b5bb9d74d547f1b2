/*
 * Derives what an article says about itself from its category, its origin and its organic label.
 * Both the facts and the eco grade go through rulesFor, so they rest on the same department entry.
 */
import type { ProductFacts } from '@app/product/product-facts.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import { type Catalogue, ORGANIC, pathTo } from '../catalogue/catalogue';
import type { Article } from '../catalogue/catalogue.model';
import { ORIGINS } from '../catalogue/origins.data';
import { translated } from '../catalogue/rows';
import { labelUrl } from '../pictures/art';
import { type Department, DEPARTMENTS, ELSEWHERE } from './departments.data';
import { ECO_GRADES, type EcoGrade } from './eco-score.model';

function rulesFor(catalogue: Catalogue, { categoryId }: Article): Department {
  // The path has to run from the top of the tree downwards, since the last entry found is taken as
  // the most specific one.
  const found = pathTo(catalogue, categoryId).map(({ id }) => DEPARTMENTS[id]);
  return found.findLast(Boolean) ?? ELSEWHERE;
}

export const isSwiss = ({ origin }: Article) => origin.de === ORIGINS.CH.de;

/** Only food has one. Short ways and organic farming each make it two steps better. */
export function ecoGradeOf(catalogue: Catalogue, article: Article): EcoGrade | undefined {
  const { footprint } = rulesFor(catalogue, article);
  if (footprint === undefined) return undefined;
  const credits = [isSwiss(article), article.organic].filter(Boolean).length;
  // A footprint of 14 with both credits gives 10, a D. With 3 it would give −1, where the list has
  // nothing, so the index stops at 0, an A+.
  return ECO_GRADES[Math.max(0, footprint - 2 * credits)];
}

/** What every article but a wine says about itself. */
export function generalFacts(catalogue: Catalogue, article: Article, language: Language): ProductFacts {
  const { description, storage, guaranteedFresh } = rulesFor(catalogue, article);
  // For these the app has texts of its own.
  const needsCold = article.chilled || article.frozen;
  return {
    description: translated(description)[language],
    storageInformation: needsCold ? undefined : translated(storage)[language],
    guaranteedFresh,
    originCountries: [article.origin[language]],
    labels: article.organic ? [{ id: ORGANIC, image: { url: labelUrl('bio') } }] : undefined,
  };
}
