import { afterRenderEffect, computed, linkedSignal, type Signal, signal, untracked } from '@angular/core';

/* On a slow phone, a tap is answered at once only if what takes long to build waits until the answer is painted. */

/** Follows its source one frame later. Until then it shows `atFirst`. */
export function afterPaint<T>(source: Signal<T>, atFirst: () => T = source): Signal<T> {
  // Read only by the first drawing: before it, a component's inputs have no values.
  const shown = linkedSignal(() => untracked(atFirst));
  afterRenderEffect((onCleanup) => {
    const value = source();
    const waiting = setTimeout(() => shown.set(value));
    onCleanup(() => clearTimeout(waiting));
  });
  return shown.asReadonly();
}

/** Only the first rows of a list, and all of them once those are painted. */
export function firstRowsFirst<T>(rows: Signal<T[]>, count: number): Signal<T[]> {
  const hasRows = computed(() => rows().length > 0);
  const isPainted = afterPaint(hasRows, () => false);
  return computed(() => (isPainted() ? rows() : rows().slice(0, count)));
}

/** The first items at once, and then two more each time that the processor is free. */
export function fewAtATime<T>(items: Signal<readonly T[]>, first: number): Signal<readonly T[]> {
  const count = signal(first);
  afterRenderEffect(() => {
    if (count() < items().length) void whenFree().then(() => count.update((drawn) => drawn + 2));
  });
  return computed(() => items().slice(0, count()));
}

/** Safari has no `requestIdleCallback`. */
export const whenFree = () =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in window) requestIdleCallback(() => resolve(), { timeout: 1000 });
    else setTimeout(resolve, 50);
  });
