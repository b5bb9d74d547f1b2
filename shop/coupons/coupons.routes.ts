import {
  DcAction,
  type DcActionResponse,
  DcErrorType,
  type DcListResponse,
  DcSortOption,
  type DcTransactionsResponse,
  DEFAULT_ACTIVE_COUNT_MAX,
} from '@app/coupons/coupons.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { requireCustomer } from '../auth/sessions';
import { listedArticles } from '../catalogue/catalogue';
import { productPage } from '../catalogue/listing';
import { badRequest, notFound, ShopError } from '../core/errors';
import { say } from '../core/language';
import { pageOf } from '../core/paging';
import { codesIn, field, languageOf, originOf } from '../core/request';
import { toCoupon, toTransactions } from './coupon-record';
import type { Offer, Redemption } from './coupons.model';
import { activeOffers, appliesTo, isForWholeRange } from './discounts';
import { referenceLists } from './reference-lists';
import { changeStatus, noSuchCoupon } from './status-changes';
import { activeCount, callersWallet, findOffer, offersIn, unusedPartsOf, walletOf } from './wallets';

const SORT_OPTIONS = [
  [DcSortOption.OiPrio, say('Relevanz', 'Pertinence', 'Rilevanza', 'Relevance')],
  [DcSortOption.OiNewest, say('Neueste zuerst', 'Les plus récents d’abord', 'Prima i più recenti', 'Newest first')],
  [DcSortOption.OiRtshortest, say('Laufen bald ab', 'Expirent bientôt', 'In scadenza', 'Ending soonest')],
  [
    DcSortOption.OiRtlongest,
    say('Am längsten gültig', 'Valables le plus longtemps', 'Validi più a lungo', 'Valid longest'),
  ],
] as const;

export function couponRoutes(rest: FastifyInstance): void {
  const { store } = rest;
  const articlesOf = (offers: Offer[]) =>
    listedArticles(store).filter((article) => offers.some((offer) => appliesTo(store, offer, article)));

  // What is used up has moved to the transactions.
  rest.get('/dc', (request): DcListResponse => {
    const wallet = callersWallet(request);
    const language = languageOf(request);
    const offers = offersIn(wallet).filter((offer) => unusedPartsOf(wallet, offer).length);
    return {
      dc: pageOf(offers, request).items.map((offer) => toCoupon(offer, wallet, request)),
      activeCountCurrent: activeCount(wallet),
      activeCountMax: DEFAULT_ACTIVE_COUNT_MAX,
      sortOptions: SORT_OPTIONS.map(([code, name]) => ({ code, name: name[language] })),
      filterOptions: referenceLists(language, originOf(request)),
    };
  });

  rest.get('/dc/product-types', (request) => ({ productTypes: referenceLists(languageOf(request)).productTypes }));

  rest.get('/dc/transactions', (request) => transactions(request, (all) => pageOf(all, request).items));

  rest.post('/dc/transactions-for-dc-list', (request) => {
    const codes = codesIn(request);
    const from = Date.parse(field(request.query, 'fromDate') ?? '');
    if (Number.isNaN(from)) throw badRequest('"fromDate" must be a date.');
    return transactions(request, (all) => all.filter(({ code, at }) => codes.includes(code) && at >= from));
  });

  rest.put<{ Params: { action: string } }>('/dc/action/:action', (request): DcActionResponse => {
    const action = Object.values(DcAction).find((known) => known === request.params.action);
    if (!action) throw notFound('There is no such action.');
    requireCustomer(request);
    const wallet = callersWallet(request);
    if (!wallet) throw new ShopError(403, DcErrorType.Other, 'Coupons need the loyalty id.');
    const { changed, errors } = changeStatus(wallet, action, codesIn(request));
    return { dc: changed.map((offer) => toCoupon(offer, wallet, request)), errors };
  });

  // A coupon for the whole range names no products: a list of all of them would say nothing.
  rest.get<{ Params: { code: string } }>('/products/dc/:code', (request) => {
    const offer = findOffer(callersWallet(request), request.params.code);
    if (!offer) throw noSuchCoupon();
    return productPage(isForWholeRange(offer) ? [] : articlesOf([offer]), request);
  });

  rest.get('/products/listing/coupons', (request) => {
    requireCustomer(request);
    const offers = activeOffers(callersWallet(request)).filter((offer) => !isForWholeRange(offer));
    return productPage(articlesOf(offers), request);
  });
}

/** `choose` gets them newest first. */
function transactions(request: FastifyRequest, choose: (all: Redemption[]) => Redemption[]): DcTransactionsResponse {
  const wallet = walletOf(request.server.store, requireCustomer(request).account.customerId);
  return { transactions: toTransactions(choose([...wallet.redemptions].reverse()), wallet, request) };
}
