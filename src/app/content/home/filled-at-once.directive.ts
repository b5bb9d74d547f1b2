import { ApplicationRef, Directive, inject } from '@angular/core';

/**
 * For a part inside `@defer`. The framework puts it on the page empty and fills it some moments later. If somebody
 * scrolls or taps in between, the browser measures the page without it, and what is below jumps.
 */
@Directive({ selector: '[appFilledAtOnce]' })
export class FilledAtOnceDirective {
  constructor() {
    const app = inject(ApplicationRef);
    queueMicrotask(() => app.tick());
  }
}
