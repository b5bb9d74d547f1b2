/*
 * Builds what the analytics tests share: products and contexts to put into actions, and readers
 * for the events and properties that reached the plugin through the test bridge.
 */
import { TestBed } from '@angular/core/testing';
import type { ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { bridge } from '@testing/bridge';
import { AnalyticsState } from './analytics.state';

/**
 * The formatted value has two decimals: 2.5 gives 2.50.
 */
export const price = (value: number) => ({ value, currencyIso: 'CHF', formattedValue: value.toFixed(2) });

export const milk: Product = { code: '1', titleForTracking: 'Milk' };
/**
 * The fields that milk is expected to have as an event's item.
 */
export const milkItem = { item_id: '1', item_name: 'Milk' };

export const from = (type: ProductListContextType, id?: string, obj?: unknown): ProductListContext => ({
  type,
  id,
  obj,
});

/** An event as the plugin gets it. */
export const event = (name: string, category: string, parameters: object = {}) => ({
  name,
  parameters: { event_nameVemo: category, screen_type: 'other', ...parameters },
});

export const sentEvents = () => bridge.callsOf<ReturnType<typeof event>>('Firebase.logEvent');

/** Each as "name=value", in the order in which they were set. */
export const sentProperties = () =>
  bridge
    .callsOf<{ name: string; value: string }>('Firebase.setUserProperty')
    .map(({ name, value }) => `${name}=${value}`);

/**
 * TestBed does not bootstrap an application, so the hook that starts the observers is called by
 * hand.
 */
export const bootstrap = () => TestBed.inject(AnalyticsState).ngxsAfterBootstrap();
