import { computed, signal } from '@angular/core';
import { lastValueFrom, type Observable } from 'rxjs';

/** How the latest load of a list in a state stands: "idle" until it is asked for, in this run and by this customer. */
export type LoadPhase = 'idle' | 'loading' | 'loaded' | 'failed';

/** How the latest load of a page or row stands, which decides between skeleton, content and `app-load-failed`. */
export class LoadStatus {
  private readonly status = signal<'loading' | 'loaded' | 'failed'>('loading');
  private latest?: Observable<unknown>;

  /** Also before the first load, so that a page never starts with "nothing found". */
  readonly isLoading = computed(() => this.status() === 'loading');
  readonly hasFailed = computed(() => this.status() === 'failed');

  /** Follows a dispatch or a request. Resolves with whether it succeeded, and never rejects. */
  async follow(load$: Observable<unknown>): Promise<boolean> {
    this.latest = load$;
    this.status.set('loading');
    const succeeded = await succeeds(load$);
    if (this.latest === load$) this.status.set(succeeded ? 'loaded' : 'failed');
    return succeeded;
  }
}

/** Waits for a dispatch or a request, however it ends. */
export const succeeds = (work$: Observable<unknown>): Promise<boolean> =>
  lastValueFrom(work$, { defaultValue: undefined }).then(
    () => true,
    () => false,
  );
