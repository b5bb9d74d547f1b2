import type { CounterConfigs } from '@app/lists/lists.model';
import type { CounterData } from '@app/product/counter.model';
import { type Product, ShopInShopType } from '@app/product/product.model';
import type { FastifyRequest } from 'fastify';
import { sessionOf } from '../auth/sessions';
import type { CartLine } from '../cart/cart.model';
import { lineOf } from '../cart/carts';
import type { Article, Rappen } from '../catalogue/catalogue.model';
import { francs, inCoins, type LinePrice, priceLine, toPrice } from '../catalogue/pricing';
import { languageOf } from '../core/request';
import { BUTCHER } from './butcher';
import { CHEESE } from './cheese';
import type { Config, Counter, Wish } from './counters.model';
import { FISH } from './fish';
import { usualWeight } from './portions';

export const COUNTERS: Partial<Record<ShopInShopType, Counter>> = {
  [ShopInShopType.BEEFCORNER]: BUTCHER,
  [ShopInShopType.CHEESECORNER]: CHEESE,
  [ShopInShopType.FISHCORNER]: FISH,
};

export const counterOf = ({ shopInShop }: Article) => shopInShop && COUNTERS[shopInShop];

/** The configuration that the caller has last chosen, by product code. */
export function choicesOf(request: FastifyRequest): Map<string, Config> {
  const { counterChoices } = request.server.store;
  const guest = `device ${String(request.headers['device_id'])}`;
  const owner = sessionOf(request)?.customerId ?? guest;
  const choices = counterChoices.get(owner) ?? new Map<string, Config>();
  counterChoices.set(owner, choices);
  if (owner === guest) return choices;

  // A guest is asked to sign in only on adding to the cart, and must then get what was configured before.
  for (const [code, config] of counterChoices.get(guest) ?? []) choices.set(code, config);
  counterChoices.delete(guest);
  return choices;
}

export function lineOfCaller(request: FastifyRequest, code: string): CartLine | undefined {
  const session = sessionOf(request);
  return lineOf(session && request.server.store.carts.get(session.customerId), code);
}

const hasIndividualPortions = ({ weightPerQuantity, thicknessPerQuantity, marinadePerQuantity }: Wish) =>
  [weightPerQuantity, thicknessPerQuantity, marinadePerQuantity].some(
    (values) => Array.isArray(values) && new Set(values.map(String)).size > 1,
  );

/**
 * Fits the line's configuration to its quantity. That is the one sent, else the line's own, else the last chosen.
 * Returns whether the choices for individual portions were lost, because there are now more or fewer of them.
 */
export function configureLine(request: FastifyRequest, article: Article, sent: CounterConfigs): boolean {
  const counter = counterOf(article);
  const line = counter && lineOfCaller(request, article.code);
  if (!counter || !line) return false;
  const choices = choicesOf(request);
  const wish: Wish =
    sent[counter.configField] ?? line.counterConfigs?.[counter.configField] ?? choices.get(article.code) ?? {};
  const config = counter.fit(article, wish, line.quantity);
  line.counterConfigs = { [counter.configField]: config };
  choices.set(article.code, config);
  return hasIndividualPortions(wish) && !hasIndividualPortions(config);
}

/** What a counter has prepared is paid by weight, everything else by the piece. */
export function priceCartLine(article: Article, { quantity, counterConfigs }: CartLine): LinePrice {
  const counter = counterOf(article);
  if (!counter) return priceLine(article, quantity);
  return priceByWeight(article, counter.fit(article, counterConfigs?.[counter.configField] ?? {}, quantity));
}

const priceByWeight = (article: Article, config: Config): LinePrice => priceLine(asWeighed(article, config), 1);

function asWeighed(article: Article, { totalWeight }: Config): Article {
  const weighed = (price: Rappen) => inCoins((price * totalWeight) / usualWeight(article));
  const originalPrice = article.originalPrice && weighed(article.originalPrice);
  return { ...article, price: weighed(article.price), originalPrice };
}

/** Price and weight of one piece in this configuration, which is what a cart control beside them adds. */
export function pieceFields(article: Article, configs?: CounterConfigs): Partial<Product> {
  const counter = counterOf(article);
  if (!counter) return {};
  const piece = counter.fit(article, configs?.[counter.configField] ?? {}, 1);
  const { price, originalPrice } = asWeighed(article, piece);
  return {
    price: toPrice(price),
    originalPrice: originalPrice ? toPrice(originalPrice) : undefined,
    content: String(piece.totalWeight),
    netCapacity: piece.totalWeight,
  };
}

export function toCounterData(
  counter: Counter,
  article: Article,
  config: Config,
  request: FastifyRequest,
): CounterData {
  return {
    ...counter.describe(article, config, languageOf(request)),
    config,
    maxQuantity: counter.maxQuantity(article),
    calculatedPrice: `CHF\u00a0${francs(priceByWeight(article, config).total)}`,
  };
}

/** The counter's record for whoever asks: as the cart holds the product, else as it was last chosen. */
export function counterFields(article: Article, request: FastifyRequest): Partial<Product> {
  const counter = counterOf(article);
  if (!counter) return {};
  const line = lineOfCaller(request, article.code);
  const last = choicesOf(request).get(article.code);
  const wish: Wish = line?.counterConfigs?.[counter.configField] ?? last ?? {};
  const config = counter.fit(article, wish, line?.quantity ?? last?.quantity ?? 1);
  return {
    ...pieceFields(article, { [counter.configField]: config }),
    hasShopInShopConfig: true,
    [counter.dataField]: toCounterData(counter, article, config, request),
  };
}
