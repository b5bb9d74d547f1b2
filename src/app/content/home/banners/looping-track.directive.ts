import { computed, DestroyRef, Directive, effect, ElementRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { scrollBehavior, wantsLessMotion } from '@common/ui/scrolling';
import { debounceTime, fromEvent, interval, merge, startWith, switchMap, tap } from 'rxjs';

const AUTOPLAY_MS = 4000;
/** Without a scroll event for this long, the track has come to rest. Older iPhones know no `scrollend`. */
const RESTING_MS = 100;
/** A tablet shows half a slide on either side, so a copy in the middle needs another beyond it. */
const COPIES = 2;

/** The slides of a looping track: the items, with copies of the last ones before and of the first ones behind. */
export function loopOf<T>(items: T[]): { item: T; index: number; isCopy: boolean }[] {
  const copies = items.length > 1 ? COPIES : 0;
  const slides = items.map((item, index) => ({ item, index, isCopy: false }));
  const copied = slides.map((slide) => ({ ...slide, isCopy: true }));
  return [...copied.slice(items.length - copies), ...slides, ...copied.slice(0, copies)];
}

/**
 * Makes a row that scrolls and snaps by CSS go round, and move on by itself. Its children are the slides of `loopOf`:
 * once it rests on a copy, it jumps to the original, which nobody can see.
 */
@Directive({
  selector: '[appLoopingTrack]',
  host: {
    '(touchstart)': 'hold(true)',
    '(touchend)': 'hold(false)',
    '(touchcancel)': 'hold(false)',
  },
})
export class LoopingTrackDirective {
  private readonly track = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The number of items, without the copies. */
  readonly count = input.required<number>({ alias: 'appLoopingTrack' });
  readonly autoplay = input(false);
  /** The index of the item that is now in the middle. */
  readonly slideChange = output<number>();

  private isHeld = false;
  private index = 0;
  private readonly loops = computed(() => this.count() > 1);

  constructor() {
    // Not a host listener, which would redraw the page in every frame of a swipe.
    const scrolls$ = fromEvent(this.track, 'scroll');
    scrolls$
      .pipe(
        tap(() => this.followScroll()),
        debounceTime(RESTING_MS),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.leaveCopy());

    // A hidden page has no width to scroll by, and turning the phone changes it.
    const resizes = new ResizeObserver(() => this.showOriginal());
    resizes.observe(this.track);
    inject(DestroyRef).onDestroy(() => resizes.disconnect());

    effect((onCleanup) => {
      if (!this.autoplay() || !this.loops()) return;
      const playing = merge(scrolls$, fromEvent(this.track, 'touchend'))
        .pipe(
          startWith(null),
          switchMap(() => interval(AUTOPLAY_MS)),
        )
        .subscribe(() => this.moveOn());
      onCleanup(() => playing.unsubscribe());
    });
  }

  /** A method, because a listener that evaluates to false cancels its event, and with it the tap on a slide. */
  protected hold(isHeld: boolean): void {
    this.isHeld = isHeld;
  }

  /** From one slide to the next, in pixels; 0 while there is nothing to scroll. */
  private get stride(): number {
    const { scrollWidth, clientWidth, childElementCount } = this.track;
    return this.loops() ? (scrollWidth - clientWidth) / (childElementCount - 1) : 0;
  }

  private followScroll(): void {
    if (!this.stride) return;
    const slide = Math.round(this.track.scrollLeft / this.stride);
    const index = (slide - COPIES + this.count()) % this.count();
    if (index === this.index) return;
    this.index = index;
    this.slideChange.emit(index);
  }

  private leaveCopy(): void {
    if (!this.isHeld) this.showOriginal();
  }

  private showOriginal(): void {
    const left = (this.index + COPIES) * this.stride;
    if (Math.abs(this.track.scrollLeft - left) > this.stride / 2) this.track.scrollTo({ left, behavior: 'instant' });
  }

  private moveOn(): void {
    if (this.isHeld || wantsLessMotion() || this.track.querySelector(':focus-visible')) return;
    this.showOriginal();
    this.track.scrollTo({ left: (this.index + COPIES + 1) * this.stride, behavior: scrollBehavior() });
  }
}
