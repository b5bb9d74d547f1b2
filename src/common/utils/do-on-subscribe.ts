import { defer, type MonoTypeOperatorFunction } from 'rxjs';

/** The counterpart of `finalize`: runs each time the stream is subscribed, before its source is. */
export function doOnSubscribe<T>(callback: () => void): MonoTypeOperatorFunction<T> {
  return (source) =>
    defer(() => {
      callback();
      return source;
    });
}
