import { type CategoryNode, ROOT_CATEGORY } from '@app/catalogue/categories/categories.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import { emojiUrl } from '../pictures/art';
import { articlesIn, type Catalogue, childrenOf, findCategory, listedArticles } from './catalogue';
import type { Category } from './catalogue.model';
import { TOP_CATEGORY_IDS } from './categories.data';

const LAST_MODIFIED = '2025-09-01T06:00:00+02:00';

export function toNode(catalogue: Catalogue, category: Category, depth: number, language: Language): CategoryNode {
  const children = childrenOf(catalogue, category.id);
  return {
    id: category.id,
    name: category.name[language],
    lastModified: LAST_MODIFIED,
    imageUrl: emojiUrl(category.emoji),
    productCount: articlesIn(catalogue, category.id).length,
    hasSubcategories: children.length > 0,
    subcategories: depth ? children.map((child) => toNode(catalogue, child, depth - 1, language)) : [],
  };
}

export function rootNode(catalogue: Catalogue, depth: number, language: Language): CategoryNode {
  const tops = TOP_CATEGORY_IDS.flatMap((id) => findCategory(catalogue, id) ?? []);
  return {
    type: 'categoryHierarchyWsDTO',
    id: ROOT_CATEGORY,
    name: 'Vemo',
    lastModified: LAST_MODIFIED,
    productCount: listedArticles(catalogue).length,
    hasSubcategories: true,
    subcategories: depth ? tops.map((top) => toNode(catalogue, top, depth - 1, language)) : [],
  };
}
