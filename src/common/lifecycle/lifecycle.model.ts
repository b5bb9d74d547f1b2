/** A consumer implements the hooks it needs. `extra` is the login type. */
export interface LifecycleConsumer {
  /** Written by the bus. */
  vemoLifecycleIsVisible?: boolean;
  vemoLifecycleOnAppPaused?(): void;
  vemoLifecycleOnAppResumed?(pauseMs: number): void;
  /** After a resume, once the server has accepted the session. Never at a cold start. */
  vemoLifecycleOnAppReady?(pauseMs: number, tokenDidRefresh: boolean | null): void;
  vemoLifecycleOnLoginCompleted?(tokenRefresh: boolean, extra: unknown): void;
  vemoLifecycleOnLoginFailed?(tokenRefresh: boolean, extra: unknown): void;
  vemoLifecycleOnPostLogout?(extra: unknown): void;
  vemoLifecycleOnVisible?(): void;
  vemoLifecycleOnInvisible?(): void;
}

export interface LifecycleConsumerOptions {
  /** Higher first. */
  priority: number;
  appResumedMinPauseDuration: number;
  appReadyMinPauseDuration: number;
  deliverAppResumedWhileInvisible?: boolean;
  deliverAppReadyWhileInvisible?: boolean;
  visibilityMatchingAlgorithm?: 'pathnameOnly' | 'full';
  invokeOnVisibleAtRegistration?: boolean;
}

export interface LifecycleRegistration {
  consumer: LifecycleConsumer;
  options: LifecycleConsumerOptions & { componentUrl: string };
}

/** The `componentUrl` of a consumer that belongs to no page. */
export const EVERYWHERE = '*';

export const DEFAULT_MIN_PAUSE = 60_000;

/** For consumers that want to hear of every return to the app, however short the pause. */
export const AFTER_ANY_PAUSE = { appResumedMinPauseDuration: 0, appReadyMinPauseDuration: 0 } as const;
