import { computed, inject, type Signal } from '@angular/core';
import { Store, type TypedSelector } from '@ngxs/store';

/** Follows a selector whose arguments are signals: `selectWith(() => DcSelectors.getDc(this.code()))`. */
export function selectWith<T>(selector: () => TypedSelector<T>): Signal<T> {
  const store = inject(Store);
  const selected = computed(() => store.selectSignal(selector()));
  return computed(() => selected()());
}
