import type { ProductReview } from '@app/product-details/reviews/reviews.model';
import type { Product } from '@app/product/product.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import type { FastifyRequest } from 'fastify';
import type { Article } from '../catalogue/catalogue.model';
import { translated } from '../catalogue/rows';
import { DAY, MINUTE } from '../core/time';
import type { Store } from '../store';
import { ALIASES, APOLOGY, COMMENTS } from './reviews.data';
import type { CustomerReview } from './reviews.model';

/** The moderators of this shop are quick, so that a developer sees the own review arrive. */
export const APPROVAL_TIME = MINUTE;

/** How many stars each of the less than delighted customers takes off, in turn. */
const DEDUCTIONS = [1, 1, 2, 1, 1, 1, 3, 1, 2, 1, 1, 4];

/** The single ratings behind an article's average and count. */
function sampleStars({ rating }: Article): number[] {
  if (!rating) return [];
  const { average, count } = rating;
  let missing = 5 * count - Math.round(average * count);
  const stars = Array.from({ length: count }, (_, index) => {
    const fairShare = Math.ceil(missing / (count - index));
    const deduction = Math.min(missing, Math.max(fairShare, DEDUCTIONS[index % DEDUCTIONS.length] ?? 1));
    missing -= deduction;
    return 5 - deduction;
  });
  const shuffled = stars.map((value, index) => ({ value, place: (Math.sin(index + 1) * 10_000) % 1 }));
  return shuffled.sort((a, b) => a.place - b.place).map(({ value }) => value);
}

function sampleReviews(store: Store, article: Article, language: Language): ProductReview[] {
  const today = store.now() - (store.now() % DAY) + DAY / 2;
  const daysAgo = (days: number) => new Date(today - days * DAY).toISOString();
  return sampleStars(article).map((rating, index) => {
    const turn = index + Number(article.code);
    const age = 3 + index * 4 + (turn % 3);
    const comments = COMMENTS[rating] ?? [];
    // The disappointed always say why; of the others, every second one writes something.
    const comment = rating <= 2 || index % 2 === 0 ? comments[turn % comments.length] : '';
    return {
      // Below zero, so that they never meet those of customers.
      id: -1 - index,
      rating,
      date: daysAgo(age),
      alias: ALIASES[turn % ALIASES.length] ?? '',
      comment: translated(comment ?? '')[language],
      ...(rating <= 2 && { vemoResponse: translated(APOLOGY)[language], vemoResponseDate: daysAgo(age - 1) }),
    };
  });
}

export const toReview = ({ id, rating, alias, comment, writtenAt }: CustomerReview): ProductReview => ({
  id,
  rating,
  alias,
  comment,
  date: new Date(writtenAt).toISOString(),
});

const approvedFor = (store: Store, { code }: Article) =>
  store.reviews.filter((review) => review.code === code && review.writtenAt + APPROVAL_TIME <= store.now());

/** Every rating that others can see, with or without a comment; the newest first. */
export function reviewsOf(store: Store, article: Article, language: Language): ProductReview[] {
  const approved = approvedFor(store, article).sort((a, b) => b.writtenAt - a.writtenAt);
  return [...approved.map(toReview), ...sampleReviews(store, article, language)];
}

/** The article's own rating, with the approved reviews of customers counted in. */
export function ratingFields(article: Article, { server: { store } }: FastifyRequest): Partial<Product> {
  const { average = 0, count = 0 } = article.rating ?? {};
  const added = approvedFor(store, article);
  if (!added.length) return { averageRating: article.rating?.average, numberOfRatings: count };

  const stars = added.reduce((sum, { rating }) => sum + rating, Math.round(average * count));
  const numberOfRatings = count + added.length;
  return { averageRating: Math.round((stars / numberOfRatings) * 10) / 10, numberOfRatings };
}
