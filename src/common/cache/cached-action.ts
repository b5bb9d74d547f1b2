import { inject, provideEnvironmentInitializer } from '@angular/core';
import { isObservable, tap } from 'rxjs';
import type { CachedActionConfig, CachedActionPayload } from './cache.model';
import { CachedActionService } from './cached-action.service';

/** A decorator runs where nothing can be injected, so `provideCache` leaves the registry here. */
let registry: CachedActionService | undefined;

export const provideCache = () => provideEnvironmentInitializer(() => (registry = inject(CachedActionService)));

/**
 * Lets an action handler skip its work while its last run is valid, if the dispatched action allows that. A run that
 * fails does not count.
 */
export function CachedAction(config: CachedActionConfig) {
  checkConfig(config);
  return (_state: object, _name: string, descriptor: PropertyDescriptor) => {
    const handler = descriptor.value as (...args: unknown[]) => unknown;
    descriptor.value = function (this: unknown, ...args: unknown[]) {
      if (!registry) {
        throw misconfigured(
          "It appears you're using the @CachedAction decorator. Was `provideCache()` left out of the app's providers?",
        );
      }
      if (allowsCaching(args, config) && registry.isCacheValid(config)) return undefined;
      // Before the handler runs, so that a second dispatch is skipped while the first is under way.
      const takeBack = registry.saveLastInvocation(config);
      return onFailure(handler.apply(this, args), takeBack);
    };
  };
}

function onFailure(result: unknown, act: () => void): unknown {
  if (isObservable(result)) return result.pipe(tap({ error: act }));
  if (result instanceof Promise) result.catch(act);
  return result;
}

function checkConfig({ cacheKey, cacheDuration, invalidationTriggers = [] }: CachedActionConfig): void {
  const complaint = `The @CachedAction with the cache key: '${cacheKey}' was passed an invalid configuration. The configuration must include either 'cacheDuration' or 'invalidationTriggers'`;
  if (cacheDuration === undefined && !invalidationTriggers.length) throw misconfigured(`${complaint}.`);
  if (cacheDuration && invalidationTriggers.length) throw misconfigured(`${complaint} but not both.`);
}

function allowsCaching(args: unknown[], { cacheKey }: CachedActionConfig): boolean {
  const flag = (args as ({ enableActionCaching?: Partial<CachedActionPayload> } | undefined)[])
    .map((argument) => argument?.enableActionCaching?.enableActionCaching)
    .findLast((candidate) => candidate !== undefined);
  if (typeof flag === 'boolean') return flag;

  throw misconfigured(
    `The action that was dispatched to the @CachedAction implementation with the cache key: '${cacheKey}' is missing a public, non-optional field named 'enableActionCaching' of the type 'CachedActionPayload'.
Or perhaps you forgot to add the action function parameter to the action implementation?

class Load { constructor(readonly enableActionCaching: CachedActionPayload) {} }
@Action(Load) @CachedAction({ cacheKey: 'Load', cacheDuration: 60000 }) load() {}`,
  );
}

const misconfigured = (message: string) =>
  Object.assign(new Error(message), { name: 'CommonCache ImproperlyConfigured' });
