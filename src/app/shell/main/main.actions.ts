import type { CachedActionPayload } from '@common/cache/cache.model';

/** Dispatched by the root component once the first page, whichever it is, has been drawn. */
export class InitialFetchAppStart {
  static readonly type = '[Main] App starting up';
  constructor(readonly enableActionCaching: CachedActionPayload) {}
}
