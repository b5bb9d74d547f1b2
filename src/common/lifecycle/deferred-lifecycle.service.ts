import { ApplicationInitStatus, inject, Injectable, type OnDestroy } from '@angular/core';
import { crashReporter } from '../recording/crash-reporter';
import { ignore } from '../utils/ignore';
import { AFTER_ANY_PAUSE, DEFAULT_MIN_PAUSE, type LifecycleConsumer } from './lifecycle.model';
import { LifecycleService } from './lifecycle.service';

export const DeferredLifecyclePriority = { LOW: 1, MEDIUM: 2, HIGH: 3 } as const;
export type DeferredLifecyclePriority = (typeof DeferredLifecyclePriority)[keyof typeof DeferredLifecyclePriority];

export interface DeferredLifecycleConsumer {
  vemoLifecycleOnDeferredAfterBootstrap?(): void;
  vemoLifecycleOnDeferredAppReady?(pauseMs: number, tokenDidRefresh: boolean | null): void;
}

interface DeferredOptions {
  afterBootstrapPriority: DeferredLifecyclePriority;
  appReadyPriority: DeferredLifecyclePriority;
  appReadyMinPauseDuration: number;
}

interface Entry {
  consumer: DeferredLifecycleConsumer;
  callback: () => void;
  callbackType: 'AFTER_BOOTSTRAP' | 'APP_READY';
  priority: DeferredLifecyclePriority;
  timestamp: number;
}

const TICK_MS = 100;

const DEFAULTS: DeferredOptions = {
  afterBootstrapPriority: DeferredLifecyclePriority.LOW,
  appReadyPriority: DeferredLifecyclePriority.LOW,
  appReadyMinPauseDuration: DEFAULT_MIN_PAUSE,
};

/** Spreads the work that follows a life event over time: one callback per tick, each in a timer task of its own. */
@Injectable({ providedIn: 'root' })
export class DeferredLifecycleService implements LifecycleConsumer, OnDestroy {
  static DEFERRED_LIFECYCLE_DEBUG = false;

  private registrations: { consumer: DeferredLifecycleConsumer; timestamp: number; options: DeferredOptions }[] = [];
  /** Sorted by ascending priority and taken from the end: of equal priorities, the last one queued runs first. */
  private queue: Entry[] = [];
  private delays: number[] = [];
  private ticker?: ReturnType<typeof setInterval>;

  constructor() {
    inject(LifecycleService).registerConsumer(this, { priority: 10, ...AFTER_ANY_PAUSE });
    void inject(ApplicationInitStatus)
      .donePromise.catch(ignore)
      .then(() => this.queueAfterBootstrap());
  }

  registerConsumer(consumer: DeferredLifecycleConsumer, options?: Partial<DeferredOptions>): void {
    this.registrations.push({ consumer, timestamp: Date.now(), options: { ...DEFAULTS, ...options } });
  }

  unregisterConsumer(consumer: DeferredLifecycleConsumer): void {
    this.registrations = this.registrations.filter((registration) => registration.consumer !== consumer);
    this.queue = this.queue.filter((entry) => entry.consumer !== consumer);
    if (!this.queue.length) this.stopTicker();
  }

  vemoLifecycleOnAppReady(pauseMs: number, tokenDidRefresh: boolean | null): void {
    for (const { consumer, options } of this.registrations) {
      if (!consumer.vemoLifecycleOnDeferredAppReady || pauseMs < options.appReadyMinPauseDuration) continue;
      this.queue.push({
        consumer,
        callback: () => consumer.vemoLifecycleOnDeferredAppReady?.(pauseMs, tokenDidRefresh),
        callbackType: 'APP_READY',
        priority: options.appReadyPriority,
        timestamp: Date.now(),
      });
    }
    this.startTicker();
  }

  vemoLifecycleOnAppPaused(): void {
    this.stopTicker();
    this.queue = this.queue.filter(({ callbackType }) => callbackType !== 'APP_READY');
  }

  ngOnDestroy(): void {
    this.stopTicker();
  }

  private queueAfterBootstrap(): void {
    for (const { consumer, options, timestamp } of this.registrations) {
      if (!consumer.vemoLifecycleOnDeferredAfterBootstrap) continue;
      this.queue.push({
        consumer,
        callback: () => consumer.vemoLifecycleOnDeferredAfterBootstrap?.(),
        callbackType: 'AFTER_BOOTSTRAP',
        priority: options.afterBootstrapPriority,
        timestamp,
      });
    }
    this.startTicker();
  }

  private startTicker(): void {
    this.queue.sort((a, b) => a.priority - b.priority);
    if (!this.queue.length || this.ticker) return;
    this.debug('queue starts');
    this.ticker = setInterval(() => this.runNext(), TICK_MS);
  }

  private stopTicker(): void {
    if (!this.ticker) return;
    this.debug('queue stops');
    clearInterval(this.ticker);
    this.ticker = undefined;
  }

  private runNext(): void {
    const entry = this.queue.pop();
    if (!entry) return;
    const delay = Date.now() - entry.timestamp;
    this.delays.push(delay);
    this.debug(`${entry.callbackType} of ${entry.consumer.constructor.name}, priority ${entry.priority}, ${delay} ms`);
    if (!this.queue.length) {
      this.reportDelays(entry);
      this.stopTicker();
    }
    entry.callback();
  }

  private reportDelays({ callbackType }: Entry): void {
    const delays = this.delays;
    this.delays = [];
    crashReporter.captureStatistics('DeferredLifecycleStatistics', {
      averageDelay: Math.round(delays.reduce((sum, delay) => sum + delay) / delays.length),
      shortestDelay: delays[0],
      longestDelay: delays.at(-1),
      queueLength: delays.length,
      queueType: callbackType,
    });
  }

  private debug(message: string): void {
    if (DeferredLifecycleService.DEFERRED_LIFECYCLE_DEBUG) console.debug(`[DeferredLifecycle] ${message}`);
  }
}
