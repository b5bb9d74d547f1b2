import { Directive, type OnDestroy, output } from '@angular/core';
import { type Subscription, timer } from 'rxjs';

const LONG_PRESS_MS = 300;
const REPEAT_MS = 50;

/** A button that acts once for a tap, and again and again while it is held. */
@Directive({
  selector: 'button[appRepeatWhileHeld]',
  host: {
    '(click)': 'tap($event)',
    '(pointerdown)': 'hold()',
    '(pointerup)': 'letGo()',
    '(pointerleave)': 'letGo()',
    '(pointercancel)': 'letGo()',
    '(contextmenu)': '$event.preventDefault()',
  },
})
export class RepeatWhileHeldDirective implements OnDestroy {
  readonly appRepeatWhileHeld = output();

  private repeat?: Subscription;
  private hasRepeated = false;

  ngOnDestroy(): void {
    this.letGo();
  }

  protected hold(): void {
    this.letGo();
    this.hasRepeated = false;
    this.repeat = timer(LONG_PRESS_MS, REPEAT_MS).subscribe(() => {
      this.hasRepeated = true;
      this.appRepeatWhileHeld.emit();
    });
  }

  protected letGo(): void {
    this.repeat?.unsubscribe();
  }

  /** The click that ends a long press is no further step. A keyboard's click counts no presses. */
  protected tap({ detail: presses }: MouseEvent): void {
    if (!this.hasRepeated || presses === 0) this.appRepeatWhileHeld.emit();
  }
}
