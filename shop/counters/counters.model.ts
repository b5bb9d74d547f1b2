import type { CounterConfigs } from '@app/lists/lists.model';
import type { BeefCornerConfig, CheeseCornerConfig, CounterData, FishCornerConfig } from '@app/product/counter.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import type { Article } from '../catalogue/catalogue.model';

/** The configuration at any counter. Each fills its own fields. */
export type Config = BeefCornerConfig & CheeseCornerConfig & FishCornerConfig & { totalWeight: number };

/** What a caller has sent or a change asks for. Nothing in it is trusted. */
export type Wish = Partial<Record<keyof Config, unknown>>;

export interface ChangeRequest {
  article: Article;
  /** Before the change. */
  config: Config;
  /** The last segment of the path. */
  value?: string;
  body: Record<string, unknown>;
}

export interface Counter {
  segment: string;
  configField: keyof CounterConfigs;
  dataField: 'beefCornerData' | 'cheeseCornerData' | 'fishCornerData';
  maxQuantity(article: Article): number;
  /** The wish for this many portions, with the usual in place of whatever the counter does not offer. */
  fit(article: Article, wish: Wish, quantity: number): Config;
  /** All of the counter's record but configuration, limit and price. */
  describe(article: Article, config: Config, language: Language): Omit<CounterData, 'config'>;
  /** By path, besides the quantity, which all counters change alike. */
  changes: Record<string, (request: ChangeRequest) => Wish>;
}
