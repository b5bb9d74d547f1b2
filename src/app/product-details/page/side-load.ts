import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ListLoads } from '@app/shared/loading/list-loads';
import { ignore } from '@common/utils/ignore';
import { defer, type Observable } from 'rxjs';

/** A list beside the product. It is asked for until an answer has come, and a failure only leaves its section away. */
export class SideLoad<Answer> {
  private readonly destroyRef = inject(DestroyRef);
  private readonly loads = new ListLoads();
  private readonly held = signal<Answer | undefined>(undefined);

  readonly answer = this.held.asReadonly();

  constructor(private readonly request: () => Observable<Answer | null | undefined>) {}

  loadUnlessHeld(): void {
    if (this.held()) return;
    this.loads
      .appending(defer(this.request))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: (answer) => this.held.set(answer ?? undefined), error: ignore });
  }
}
