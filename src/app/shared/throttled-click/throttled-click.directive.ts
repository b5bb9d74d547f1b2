import { Directive, input, numberAttribute, output } from '@angular/core';

/** The first tap acts at once; further ones within `throttleTime` are dropped. No tap reaches an outer element. */
@Directive({ selector: '[appThrottledClick]', host: { '(click)': 'throttle($event)' } })
export class ThrottledClickDirective {
  readonly throttleTime = input(750, { transform: numberAttribute });
  readonly throttledClick = output<Event>();

  private lastPassed = -Infinity;

  protected throttle(click: Event): void {
    click.preventDefault();
    click.stopPropagation();
    if (performance.now() - this.lastPassed < this.throttleTime()) return;
    this.lastPassed = performance.now();
    this.throttledClick.emit(click);
  }
}
