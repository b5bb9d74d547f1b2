import type { CachedActionPayload } from '@common/cache/cache.model';

/** Dispatched by every page that can be the first screen; only the first of them has an effect. */
export class InitialFetchAppStart {
  static readonly type = '[Main] App starting up';
  constructor(readonly enableActionCaching: CachedActionPayload) {}
}
