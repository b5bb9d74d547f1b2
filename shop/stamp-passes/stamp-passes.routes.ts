/*
 * Serves the stamp passes, the earned rewards and the products that count for a pass. The list of
 * passes also works without a loyalty id, whereas rewards and all changes demand one through
 * `requireLoyaltyId`. Changes go into the customer's card by way of `changeCard`, and the shared
 * `PASSES` stay as they are.
 */
import {
  type Dsp,
  DspAction,
  DspErrorType,
  type DspListResponse,
  type DspRewardsResponse,
  DspSortOption,
  DspStatus,
  DspType,
} from '@app/stamp-passes/stamp-passes.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { loyaltyCustomerId, requireSession } from '../auth/sessions';
import { articlesIn, listedArticles } from '../catalogue/catalogue';
import { productPage } from '../catalogue/listing';
import { ShopError } from '../core/errors';
import { codesIn, field, languageOf, originOf } from '../core/request';
import { referenceLists } from '../coupons/reference-lists';
import { toPass } from './pass-record';
import { PASSES } from './passes.data';
import { REWARDS_SHOP, toReward } from './reward-record';
import { activePasses, bookOf, changeCard, countsFor, hasEnded, statusOf } from './stamp-books';
import type { Card, Pass, StampBook } from './stamp-passes.model';

/**
 * Each change is merged into the card, so what it doesn't name is kept: Deactivate leaves the
 * collected stamps in place, and a later Activate carries on from there.
 */
const CHANGES: Record<DspAction, Partial<Card>> = {
  [DspAction.Activate]: { status: DspStatus.Active, isRead: true },
  [DspAction.Deactivate]: { status: DspStatus.Closed },
  [DspAction.Hide]: { isHidden: true },
  [DspAction.Unhide]: { isHidden: false },
};

const unknownResource = (message: string) => new ShopError(404, DspErrorType.UnknownResource, message);

export function stampPassRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  // A pass that has ended is listed only for those who took part.
  rest.get('/dsp', (request): DspListResponse => {
    const customerId = loyaltyCustomerId(request);
    const book = customerId ? bookOf(store, customerId) : undefined;
    // BISCUITS, with -9 days left, therefore appears for a customer who has a card for it and not
    // for a guest.
    const listed = PASSES.filter((pass) => !hasEnded(pass) || book?.cards.has(pass.code));
    const dsp = listed.map((pass) => toPass(pass, book, request));
    // Sorts the new array from `map`, so `PASSES` keeps its order. Equal scores stay in order of
    // relevance, and so does the whole list for any other `sort`.
    if (field(request.query, 'sort') === DspSortOption.Slider) dsp.sort((a, b) => a.progressScore - b.progressScore);
    return { dsp, activeCountCurrent: activePasses(book).length };
  });

  rest.get('/dsp/rewards', (request): DspRewardsResponse => {
    const customerId = requireLoyaltyId(request);
    return { rewards: bookOf(store, customerId).rewards.map((earned) => toReward(earned, customerId, request)) };
  });

  for (const list of ['channels', 'objectives'] as const) {
    rest.get(`/dsp/${list}`, (request) => ({ [list]: referenceLists(languageOf(request), originOf(request))[list] }));
  }

  // The router prefers fixed path segments to parameters, so this path isn't taken for a pass
  // called `rewards` in `/dsp/:code/:action`.
  rest.put('/dsp/rewards/mark-as-read', (request) => {
    const { rewards } = bookOf(store, requireLoyaltyId(request));
    const codes = codesIn(request);
    // A reward that has been read stays read, and codes that match no reward are ignored.
    for (const reward of rewards) reward.isRead ||= codes.includes(reward.code);
    return {};
  });

  rest.put('/dsp/mark-as-read', (request) => {
    const book = bookOf(store, requireLoyaltyId(request));
    // All codes are looked up before the first card changes, so one unknown code answers 404 and
    // leaves every card untouched.
    for (const pass of codesIn(request).map(requirePass)) changeCard(book, pass, { isRead: true });
    return {};
  });

  rest.put<{ Params: { code: string; action: string } }>('/dsp/:code/:action', (request): Dsp => {
    const book = bookOf(store, requireLoyaltyId(request));
    const pass = requirePass(request.params.code);
    const action = Object.values(DspAction).find((known) => known === request.params.action);
    if (!action) throw unknownResource('There is no such action.');
    // Only Activate and Deactivate carry a status. Hide and Unhide still work on a pass that is
    // over.
    if (CHANGES[action].status) refuseWhenOver(book, pass);
    changeCard(book, pass, CHANGES[action]);
    return toPass(pass, book, request);
  });

  // The products of a trophy pass are those that one collects for; the whole range earns its stamps.
  rest.get<{ Params: { code: string } }>('/products/dsp/:code', (request) => {
    const pass = requirePass(request.params.code);
    if (pass.type === DspType.Trophy) return productPage(articlesIn(store, REWARDS_SHOP), request);
    const counting = listedArticles(store).filter((article) => countsFor(store, pass, article));
    return productPage(counting, request);
  });
}

/**
 * The session is checked first. A session without a loyalty id then gets a 403.
 */
function requireLoyaltyId(request: FastifyRequest): string {
  requireSession(request);
  const customerId = loyaltyCustomerId(request);
  if (!customerId) throw new ShopError(403, DspErrorType.Other, 'Stamp passes need the loyalty id.');
  return customerId;
}

function requirePass(code: string): Pass {
  const pass = PASSES.find((known) => known.code === code);
  if (!pass) throw unknownResource('There is no such stamp pass.');
  return pass;
}

/**
 * The end date has to be checked on its own, because `statusOf` doesn't look at `daysLeft`.
 */
function refuseWhenOver(book: StampBook, pass: Pass): void {
  const isFull = statusOf(book, pass) === DspStatus.Complete;
  if (isFull || pass.isStopped || hasEnded(pass)) throw new ShopError(409, DspErrorType.Other, 'This pass is over.');
}
