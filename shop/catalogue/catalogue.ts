import type { Price, Product } from '@app/product/product.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import { emojiUrl } from '../pictures/art';
import type { Store } from '../store';
import type { Article, Category } from './catalogue.model';
import { NEW_PRODUCTS, OFFERS } from './categories.data';

const IMAGE_SIZES = ['large', 'medium', 'small'] as const;

export const findCategory = (store: Store, id: string | undefined) => store.categories.find((known) => known.id === id);
export const findArticle = (store: Store, code: string) => store.articles.find((known) => known.code === code);

/** From the top category down to this one. */
function pathTo(store: Store, id: string | undefined): Category[] {
  const category = findCategory(store, id);
  return category ? [...pathTo(store, category.parentId), category] : [];
}

export function articlesIn(store: Store, { id }: Category): Article[] {
  if (id === OFFERS) return store.articles.filter(({ originalPrice }) => originalPrice);
  if (id === NEW_PRODUCTS) return store.articles.filter(({ isNew }) => isNew);
  return store.articles.filter(({ categoryId }) => pathTo(store, categoryId).some((step) => step.id === id));
}

const toPrice = (value: number): Price => ({ value, currencyIso: 'CHF', formattedValue: value.toFixed(2) });

export function toProduct(store: Store, article: Article, language: Language): Product {
  const { code, categoryId, originalPrice, content } = article;
  return {
    code,
    title: article.title[language],
    images: IMAGE_SIZES.map((usedFor) => ({ usedFor, url: emojiUrl(article.emoji) })),
    originText: article.origin[language],
    content: String(content[0]),
    contentUnit: content[1],
    price: toPrice(article.price),
    originalPrice: originalPrice ? toPrice(originalPrice) : undefined,
    newProduct: article.isNew,
    available: true,
    purchasable: true,
    primaryCategory: categoryId ? { id: categoryId } : undefined,
    // Analytics counts a product under one name, whichever language its buyer reads.
    titleForTracking: article.title.de,
    categoryPathForTracking: pathTo(store, categoryId)
      .map(({ name }) => name.de)
      .join('/'),
  };
}
