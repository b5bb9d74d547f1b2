import { afterEveryRender, Directive, ElementRef, inject, input, numberAttribute, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounceTime, Observable, race, Subject, switchMap, take, timer } from 'rxjs';

const CALM_MS = 100;
const LONGEST_WAIT_MS = 5000;

export interface HostComponentAppearance {
  onFirstAppearance?(): void;
  onAppearance?(): void;
  onDisappear?(): void;
  onVisibilityChange?(visible: boolean): void;
}

/** Tells a component when its element comes into view and leaves it, so that it loads only what can be seen. */
@Directive({ selector: '[vemochObserveVisibility]' })
export class ObserveVisibilityDirective {
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;

  readonly threshold = input(0, { transform: numberAttribute });
  readonly rootMargin = input('0px');
  readonly root = input<Element | null>(null);
  readonly hostComponentAppearance = input<HostComponentAppearance | null>();
  readonly firstAppearance = output();

  private hasAppeared = false;

  constructor() {
    // While a page is still being built, everything on it is in view for a moment.
    const rendered = new Subject<void>();
    const renderHook = afterEveryRender(() => rendered.next());
    race(rendered.pipe(debounceTime(CALM_MS)), timer(LONGEST_WAIT_MS))
      .pipe(
        take(1),
        switchMap(() => {
          renderHook.destroy();
          return this.visibility();
        }),
        takeUntilDestroyed(),
      )
      .subscribe((visible) => this.report(visible));
  }

  private visibility(): Observable<boolean> {
    return new Observable((subscriber) => {
      const observer = new IntersectionObserver(
        (entries) => entries.forEach(({ isIntersecting }) => subscriber.next(isIntersecting)),
        { root: this.root(), rootMargin: this.rootMargin(), threshold: this.threshold() },
      );
      observer.observe(this.element);
      return () => observer.disconnect();
    });
  }

  private report(visible: boolean): void {
    const host = this.hostComponentAppearance();
    if (visible && !this.hasAppeared) {
      this.hasAppeared = true;
      host?.onFirstAppearance?.();
      this.firstAppearance.emit();
    }
    if (visible) host?.onAppearance?.();
    else host?.onDisappear?.();
    host?.onVisibilityChange?.(visible);
  }
}
