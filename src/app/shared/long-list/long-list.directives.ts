import {
  afterNextRender,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  linkedSignal,
  numberAttribute,
  signal,
  untracked,
} from '@angular/core';

/** How far beyond the screen rows hold their content; a fast flick covers less in one frame. */
const MARGIN_PX = 600;

/** The first rows are drawn at once, so that a list never starts blank. This many pixels fill a phone. */
const FIRST_SCREEN_PX = 800;

/**
 * A list whose rows hold their content only near the screen. Its value is the height in pixels that a row is given
 * until it has been drawn once.
 *
 *     <div appLongList="160">
 *       @for (product of products(); track product.code) {
 *         <div #row="row" [appLongListRow]="$index">
 *           @if (row.near()) { … }
 *         </div>
 *       }
 *     </div>
 */
@Directive({ selector: '[appLongList]' })
export class LongListDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly rows = new Map<Element, LongListRowDirective>();
  private observer?: IntersectionObserver;

  readonly appLongList = input.required({ transform: numberAttribute });

  constructor() {
    afterNextRender(() => void this.start());
    inject(DestroyRef).onDestroy(() => this.observer?.disconnect());
  }

  watch(element: Element, row: LongListRowDirective): void {
    this.rows.set(element, row);
    this.observer?.observe(element);
  }

  forget(element: Element): void {
    this.rows.delete(element);
    this.observer?.unobserve(element);
  }

  private async start(): Promise<void> {
    // The margin only has an effect on the element that really scrolls.
    const root = await this.host.closest('ion-content')?.getScrollElement();
    const report = (entries: IntersectionObserverEntry[]) =>
      entries.forEach((entry) => this.rows.get(entry.target)?.follow(entry));
    this.observer = new IntersectionObserver(report, { root, rootMargin: `${MARGIN_PX}px 0px` });
    for (const element of this.rows.keys()) this.observer.observe(element);
  }
}

/** One row of `appLongList`; its value is the row's position in the list. */
@Directive({
  selector: '[appLongListRow]',
  exportAs: 'row',
  host: { '[style.height.px]': 'near() ? null : (lastHeight() ?? list.appLongList())' },
})
export class LongListRowDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly list = inject(LongListDirective);

  readonly appLongListRow = input.required<number>();

  /** The position only decides how a row starts; from then on the observer does. */
  readonly near = linkedSignal(() =>
    untracked(() => this.appLongListRow() * this.list.appLongList() < FIRST_SCREEN_PX),
  );
  protected readonly lastHeight = signal<number | undefined>(undefined);

  constructor() {
    this.list.watch(this.host, this);
    inject(DestroyRef).onDestroy(() => this.list.forget(this.host));
  }

  follow({ isIntersecting, boundingClientRect: { width, height } }: IntersectionObserverEntry): void {
    const isOnHiddenPage = width === 0;
    if (isIntersecting) this.near.set(true);
    else if (this.near() && !isOnHiddenPage && !this.isInUse()) {
      this.lastHeight.set(height);
      this.near.set(false);
    }
  }

  private isInUse(): boolean {
    return this.host.contains(document.activeElement) || !!this.host.querySelector('.item-sliding-active-slide');
  }
}
