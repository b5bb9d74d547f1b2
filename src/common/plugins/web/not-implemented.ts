const refuse = () => Promise.reject(new Error('Not implemented!'));

/** A plugin's side in a desktop browser: it refuses every call but the ones given. */
export function notImplemented<T extends object>(implemented: Partial<T> = {}): object {
  // The bridge awaits this object, so it must not seem to have a `then`.
  return new Proxy(implemented, {
    get: (target, method): unknown => (method === 'then' ? undefined : (Reflect.get(target, method) ?? refuse)),
  });
}
