/*
 * Serves the reviews of a product and takes in the one that a customer may write about it. The two
 * public lists go through reviewPage, which shows approved customer reviews together with the
 * sample ones. The check, post and put routes go through ownReview, which searches store.reviews
 * directly and so finds a review before its approval. What a customer sends has to pass draftIn
 * before anything in the store changes. The store must already be on the Fastify instance when the
 * routes are registered.
 */
import type { ProductReview, ProductReviews, ReviewDraft } from '@app/product-details/reviews/reviews.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { requireCustomer } from '../auth/sessions';
import { requireArticle } from '../catalogue/catalogue';
import { badRequest, notFound } from '../core/errors';
import { pageOf } from '../core/paging';
import { languageOf } from '../core/request';
import { ratingFields, reviewsOf, toReview } from './reviews';

type ForProduct<Further = unknown> = { Params: { code: string } & Further };

const STARS = [5, 4, 3, 2, 1];

export function reviewRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get<ForProduct>('/products/:code/reviews', (request) => reviewPage(request, ({ comment }) => comment !== ''));

  rest.get<ForProduct<{ stars: string }>>('/products/:code/reviews/:stars', (request) => {
    const stars = requireStars(Number(request.params.stars));
    return reviewPage(request, ({ rating }) => rating === stars);
  });

  // Fastify prefers a fixed path segment to a parameter, so "check" does not end up as :stars,
  // whatever the order of registration.
  rest.get<ForProduct>('/products/:code/reviews/check', (request) => {
    const own = ownReview(request);
    return { reviews: own ? [toReview(own)] : [] };
  });

  rest.post<ForProduct>('/products/:code/reviews', (request, reply) => {
    const own = ownReview(request);
    // A later sending sets writtenAt as well, so a changed review waits for its approval anew and
    // is missing from the public lists until then.
    const written = { ...draftIn(request.body), writtenAt: store.now() };
    const { customerId } = requireCustomer(request).account;
    // A review that is sent again, because the first answer got lost, must not count twice.
    if (own) Object.assign(own, written);
    else store.reviews.push({ ...written, id: store.reviews.length + 1, code: request.params.code, customerId });
    return reply.code(201).send();
  });

  rest.put<ForProduct<{ id: string }>>('/products/:code/reviews/update/:id', (request, reply) => {
    const own = ownReview(request);
    // Without an own review the left side is undefined, which differs from any number, so a
    // missing review and a wrong id end in the same 404.
    if (own?.id !== Number(request.params.id)) throw notFound('You have written no such review.');
    Object.assign(own, draftIn(request.body), { writtenAt: store.now() });
    return reply.code(204).send();
  });
}

function reviewPage(request: FastifyRequest<ForProduct>, isListed: (review: ProductReview) => boolean): ProductReviews {
  const { store } = request.server;
  const article = requireArticle(store, request.params.code);
  const all = reviewsOf(store, article, languageOf(request));
  // Only the page is filtered. The totals below are counted over all ratings, so they are the same
  // on the five-star list as on the full one.
  const { items, pagination } = pageOf(all.filter(isListed), request);
  return {
    ...ratingFields(article, request),
    pagination,
    reviews: items,
    numberOfReviews: all.filter(({ comment }) => comment).length,
    reviewsByRating: STARS.map((key) => ({ key, value: all.filter(({ rating }) => rating === key).length })),
  };
}

function ownReview(request: FastifyRequest<ForProduct>) {
  const { store } = request.server;
  const { customerId } = requireCustomer(request).account;
  const { code } = requireArticle(store, request.params.code);
  // This is the stored object itself, not a copy, so Object.assign in the callers changes the
  // store.
  return store.reviews.find((review) => review.code === code && review.customerId === customerId);
}

/**
 * Compares strictly: 5 passes, while '5', 4.5 and NaN are refused. A path segment is text and has
 * to be made a number first.
 */
function requireStars(value: unknown): number {
  const stars = STARS.find((known) => known === value);
  if (!stars) throw badRequest('A rating has 1 to 5 stars.');
  return stars;
}

function draftIn(body: unknown): ReviewDraft {
  // An absent body becomes an empty object and fails on the name with a 400 instead of a
  // TypeError. The default for the comment covers undefined only; null is refused below.
  const { rating, alias, comment = '' } = (body ?? {}) as Record<string, unknown>;
  if (typeof alias !== 'string' || !alias.trim()) throw badRequest('A review needs a name.');
  if (typeof comment !== 'string') throw badRequest('"comment" must be a text.');
  return { rating: requireStars(rating), alias: alias.trim(), comment: comment.trim() };
}
