export const CacheInvalidationTrigger = {
  OnLoginCompleted: 'OnLoginCompleted',
  OnTokenRefresh: 'OnTokenRefresh',
  OnPostLogout: 'OnPostLogout',
  OnLoginFailed: 'OnLoginFailed',
  OnAppPaused: 'OnAppPaused',
  OnAppResumed: 'OnAppResumed',
  OnAppReady: 'OnAppReady',
} as const;
export type CacheInvalidationTrigger = keyof typeof CacheInvalidationTrigger;

/** Names a duration or triggers, never both. */
export interface CachedActionConfig {
  cacheKey: string;
  cacheDuration?: number;
  invalidationTriggers?: CacheInvalidationTrigger[];
  appReadyMinPauseDuration?: number;
  appResumedMinPauseDuration?: number;
}

/** Carried by a cached action in its field `enableActionCaching`. False runs the handler in any case. */
export interface CachedActionPayload {
  enableActionCaching: boolean;
}
