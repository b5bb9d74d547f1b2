import { afterRenderEffect, computed, type Signal, signal, untracked } from '@angular/core';

/* On a slow phone, a tap is answered at once only if what takes long to build waits until the answer is painted. */

/** Follows its source one frame later. */
export function afterPaint<T>(source: Signal<T>): Signal<T> {
  const shown = signal(untracked(source));
  afterRenderEffect((onCleanup) => {
    const value = source();
    const waiting = setTimeout(() => shown.set(value));
    onCleanup(() => clearTimeout(waiting));
  });
  return shown.asReadonly();
}

/** Only the first rows of a list, and all of them once those are painted. The list can be a required input. */
export function firstRowsFirst<T>(rows: Signal<T[]>, count: number): Signal<T[]> {
  const isPainted = signal(false);
  afterRenderEffect(() => {
    if (rows().length) setTimeout(() => isPainted.set(true));
  });
  return computed(() => (isPainted() ? rows() : rows().slice(0, count)));
}
