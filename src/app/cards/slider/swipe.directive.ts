import { afterRenderEffect, DestroyRef, Directive, ElementRef, inject, input, output } from '@angular/core';
import { scrollDuration } from '@common/ui/scrolling';
import Swiper from 'swiper';
import { cardPose } from './slides';

const SPEED_MS = 300;

/** Moves the slides inside it under finger and mouse. Which slide is in the middle is its host's to say. */
@Directive({ selector: '[appSwipe]', exportAs: 'swipe' })
export class SwipeDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private swiper?: Swiper;
  private isFollowingHost = false;

  /** The slides' keys, in their order. */
  readonly appSwipe = input.required<string>();
  readonly activeIndex = input.required<number>();
  readonly swiped = output<number>();

  constructor() {
    afterRenderEffect(() => {
      this.appSwipe();
      this.measure();
    });
    afterRenderEffect(() => {
      if (this.activeIndex() !== this.swiper?.activeIndex) this.measure();
    });

    // Only the width counts: the height changes with every slide, also in the middle of a swipe.
    const resizes = new ResizeObserver(() => this.element.clientWidth !== this.swiper?.width && this.measure());
    resizes.observe(this.element);
    inject(DestroyRef).onDestroy(() => {
      resizes.disconnect();
      this.swiper?.destroy();
    });
  }

  step(by: 1 | -1): void {
    this.swiper?.slideTo(this.activeIndex() + by, Math.min(SPEED_MS, scrollDuration()));
  }

  /** Reads the slides anew and jumps to the active one. Under another page there is nothing to read, so it waits. */
  private measure(): void {
    if (!this.element.clientWidth) {
      if (this.swiper) this.swiper.width = 0;
      return;
    }
    this.isFollowingHost = true;
    this.swiper ??= this.createSwiper();
    this.swiper.update();
    this.swiper.slideTo(this.activeIndex(), 0);
    this.poseCards(this.swiper);
    this.isFollowingHost = false;
  }

  private createSwiper(): Swiper {
    return new Swiper(this.element, {
      speed: SPEED_MS,
      resizeObserver: false,
      updateOnWindowResize: false,
      touchEventsTarget: 'container',
      // Pulling down to refresh must stay possible with a mouse, too.
      touchStartPreventDefault: false,
      // A swipe may begin on a button that has the focus.
      focusableElements: 'input',
      on: {
        slideChange: ({ activeIndex }) => !this.isFollowingHost && this.swiped.emit(activeIndex),
        progress: (swiper) => this.poseCards(swiper),
        setTransition: (_, duration) => this.element.style.setProperty('--card-duration', `${duration}ms`),
      },
    });
  }

  private poseCards({ slides, progress }: Swiper): void {
    const middle = progress * (slides.length - 1);
    slides.forEach(({ style }, position) => {
      const { scale, shift, origin } = cardPose(position - middle);
      style.setProperty('--card-scale', String(scale));
      style.setProperty('--card-shift', `${shift}%`);
      style.setProperty('--card-origin', origin);
    });
  }
}
