import { pathOf } from '../utils/path-of';
import { EVERYWHERE, type LifecycleConsumer, type LifecycleRegistration } from './lifecycle.model';
import type { OverlayChange, OverlayTag } from './overlays';

export const watchesVisibility = (consumer: LifecycleConsumer) =>
  'vemoLifecycleOnVisible' in consumer || 'vemoLifecycleOnInvisible' in consumer;

/** Keeps the registrations and delivers the hooks: synchronously, highest priority first. */
export class LifecycleBus {
  private registrations: LifecycleRegistration[] = [];
  private readonly overlays: OverlayTag[] = [];
  private lastPause = 0;
  /** The pause after which the app has not been ready yet. */
  private awaySince = 0;
  private activeRoute?: string;

  /** The person is back, but the app is not ready yet: what it shows is as old as the pause. */
  awaitsReady = false;

  /** A fresh list for each delivery, so a hook that registers or unregisters changes only later ones. */
  get sortedRegistrations(): LifecycleRegistration[] {
    return [...this.registrations].sort((a, b) => b.options.priority - a.options.priority);
  }

  addConsumer(registration: LifecycleRegistration): void {
    this.registrations.push(registration);
  }

  removeConsumer(consumer: LifecycleConsumer): void {
    this.registrations = this.registrations.filter((registration) => registration.consumer !== consumer);
  }

  onAppStateChange(isActive: boolean): void {
    if (isActive) {
      this.awaitsReady = true;
      this.invokeOnAppResumed(msSince(this.lastPause));
    } else {
      this.lastPause = Date.now();
      // Whoever leaves again before the app was ready has seen nothing new in between.
      if (!this.awaitsReady) this.awaySince = this.lastPause;
      this.awaitsReady = false;
      this.invokeOnAppPaused();
    }
  }

  onAppReady(tokenDidRefresh: boolean | null): void {
    this.awaitsReady = false;
    this.invokeOnAppReady(tokenDidRefresh, msSince(this.awaySince));
  }

  onNavigationStart(url: string): void {
    if (url === this.activeRoute) return;
    this.activeRoute = url;
    this.show(url);
  }

  /** A redirect or a refusal leaves another page on the screen than the one that was asked for. */
  onNavigationSettled(shownUrl: string): void {
    if (shownUrl === this.activeRoute) return;
    this.activeRoute = shownUrl;
    this.show(this.overlays.at(-1) ?? shownUrl);
  }

  onOverlayChanges(changes: OverlayChange[], shownUrl: string): void {
    for (const { tag, opened } of changes) {
      if (opened) this.overlays.push(tag);
      else if (this.overlays.includes(tag)) this.overlays.splice(this.overlays.lastIndexOf(tag), 1);
    }
    this.show(this.overlays.at(-1) ?? shownUrl);
  }

  invokeOnAppPaused(): void {
    this.deliver((consumer) => consumer.vemoLifecycleOnAppPaused?.());
  }

  invokeOnAppResumed(pauseMs: number): void {
    for (const { consumer, options } of this.sortedRegistrations) {
      const reachable = options.deliverAppResumedWhileInvisible === true || this.isActive(options.componentUrl);
      if (reachable && pauseMs >= options.appResumedMinPauseDuration) consumer.vemoLifecycleOnAppResumed?.(pauseMs);
    }
  }

  invokeOnAppReady(tokenDidRefresh: boolean | null, pauseMs: number): void {
    for (const { consumer, options } of this.sortedRegistrations) {
      const reachable = options.deliverAppReadyWhileInvisible === true || this.isActive(options.componentUrl);
      if (reachable && pauseMs >= options.appReadyMinPauseDuration) {
        consumer.vemoLifecycleOnAppReady?.(pauseMs, tokenDidRefresh);
      }
    }
  }

  invokeOnLoginCompleted(tokenRefresh: boolean, extra: unknown): void {
    this.deliver((consumer) => consumer.vemoLifecycleOnLoginCompleted?.(tokenRefresh, extra));
  }

  invokeOnLoginFailed(tokenRefresh: boolean, extra: unknown): void {
    this.deliver((consumer) => consumer.vemoLifecycleOnLoginFailed?.(tokenRefresh, extra));
  }

  invokeOnPostLogout(extra: unknown): void {
    this.deliver((consumer) => consumer.vemoLifecycleOnPostLogout?.(extra));
  }

  invokeOnVisible(registrations: LifecycleRegistration[]): void {
    registrations.forEach(({ consumer }) => (consumer.vemoLifecycleIsVisible = true));
    registrations.forEach(({ consumer }) => consumer.vemoLifecycleOnVisible?.());
  }

  invokeOnInvisible(registrations: LifecycleRegistration[]): void {
    registrations.forEach(({ consumer }) => (consumer.vemoLifecycleIsVisible = false));
    registrations.forEach(({ consumer }) => consumer.vemoLifecycleOnInvisible?.());
  }

  private deliver(hook: (consumer: LifecycleConsumer) => void): void {
    this.sortedRegistrations.forEach(({ consumer }) => hook(consumer));
  }

  /** `target` is a page's address or an overlay's tag, which matches no page. */
  private show(target: string): void {
    const matches = ({ options }: LifecycleRegistration) =>
      options.visibilityMatchingAlgorithm === 'full'
        ? target === options.componentUrl
        : pathOf(target) === pathOf(options.componentUrl);
    const pages = this.sortedRegistrations.filter(
      ({ consumer, options }) => options.componentUrl !== EVERYWHERE && watchesVisibility(consumer),
    );
    const appearing = pages.filter((page) => matches(page) && !page.consumer.vemoLifecycleIsVisible);
    const disappearing = pages.filter((page) => !matches(page) && page.consumer.vemoLifecycleIsVisible);
    this.invokeOnVisible(appearing);
    this.invokeOnInvisible(disappearing);
  }

  private isActive(componentUrl: string): boolean {
    // The query changes while the page stays, such as when a link chooses one of its tabs.
    return componentUrl === EVERYWHERE || pathOf(componentUrl) === pathOf(this.activeRoute ?? '');
  }
}

const msSince = (time: number) => (time ? Date.now() - time : 0);
