import { type Localized, say } from '../core/language';
import type { Article, Rappen, Trait, Unit } from './catalogue.model';
import { eanOf } from './ean';
import { ORIGINS } from './origins.data';

type Detail = Trait | Partial<Article>;

type Row = [
  code: string,
  emoji: string,
  title: string,
  content: `${number} ${Unit}`,
  price: Rappen,
  origin: keyof typeof ORIGINS,
  ...details: Detail[],
];

/** Reads "German | French | Italian | English". A name that is the same in all four stands alone. */
export function translated(text: string): Localized {
  const [de = '', fr = de, it = de, en = de] = text.split(' | ');
  return say(de, fr, it, en);
}

/** The other words that people look for an article by, in whatever language, when its title lacks them. */
export const called = (alsoCalled: string) => ({ alsoCalled });

/** The articles of one category. What `common` says holds for all of them, unless a row says otherwise. */
export function shelf(categoryId: string | undefined, common: Detail[], rows: Row[]): Article[] {
  return rows.map(([code, emoji, title, content, price, origin, ...details]) => {
    const [amount, unit] = content.split(' ');
    const article: Article = {
      code,
      ean: eanOf(code),
      categoryId,
      emoji,
      title: translated(title),
      origin: ORIGINS[origin],
      content: [Number(amount), unit as Unit],
      price,
      rating: sampleRating(code),
    };
    for (const detail of [...common, ...details]) {
      Object.assign(article, typeof detail === 'string' ? { [detail]: true } : detail);
    }
    return article;
  });
}

/** Looks random and is the same in every run: most articles are liked, a few much rated, one in eight not at all. */
function sampleRating(code: string): Article['rating'] {
  const dice = (seed: number) => Math.abs(Math.sin(Number(code) * seed) * 10_000) % 1;
  if (dice(1) < 1 / 8) return undefined;
  const count = 1 + Math.floor(dice(2) ** 3 * 240);
  const stars = Math.round((5 - dice(3) ** 2 * 1.9) * count);
  return { average: Math.round((stars / count) * 10) / 10, count };
}
