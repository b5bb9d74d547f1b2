import { Capacitor } from '@capacitor/core';
import { type Animation, type AnimationBuilder, createAnimation } from '@ionic/core/components';

interface Transition {
  enteringEl: HTMLElement;
  leavingEl?: HTMLElement;
  direction?: string;
}

/** From and to. */
interface Motion {
  transform?: [string, string];
  opacity?: [number, number];
}

interface Choreography {
  duration: number;
  forward: { entering: Motion; leaving?: Motion };
  back: { entering: Motion; leaving?: Motion };
}

const SLIDE: Choreography = {
  duration: 540,
  forward: {
    entering: { transform: ['translateX(100%)', 'translateX(0)'], opacity: [0.9, 1] },
    leaving: { transform: ['translateX(0%)', 'translateX(-10%)'], opacity: [1, 0.5] },
  },
  back: {
    entering: { transform: ['translateX(-10%)', 'translateX(0)'], opacity: [0.9, 1] },
    leaving: { transform: ['translateX(0)', 'translateX(100%)'], opacity: [1, 0.9] },
  },
};

const RISE: Choreography = {
  duration: 280,
  forward: { entering: { transform: ['translateY(40px)', 'translateY(0)'], opacity: [0.01, 1] } },
  back: {
    entering: { opacity: [0.9, 1] },
    leaving: { transform: ['translateY(0)', 'translateY(40px)'], opacity: [1, 0.01] },
  },
};

const SHEET: Choreography = {
  duration: 540,
  forward: { entering: { transform: ['translateY(100%)', 'translateY(0)'], opacity: [0.9, 1] } },
  back: {
    entering: { opacity: [0, 1] },
    leaving: { transform: ['translateY(0)', 'translateY(100%)'], opacity: [0.9, 1] },
  },
};

/** What every movement becomes for people who asked for less of it. */
const FADE: Choreography = {
  duration: 120,
  forward: { entering: { opacity: [0.01, 1] } },
  back: { entering: { opacity: [1, 1] }, leaving: { opacity: [1, 0] } },
};

function animate(element: Element, { transform, opacity }: Motion): Animation {
  const animation = createAnimation().addElement(element);
  if (transform) animation.fromTo('transform', ...transform);
  if (opacity) animation.fromTo('opacity', ...opacity);
  return animation;
}

function perform(wanted: Choreography, { enteringEl, leavingEl, direction }: Transition): Animation {
  const choreography = matchMedia('(prefers-reduced-motion: reduce)').matches ? FADE : wanted;
  const { entering, leaving } = direction === 'forward' ? choreography.forward : choreography.back;
  const transition = createAnimation()
    .duration(choreography.duration)
    .easing('cubic-bezier(0.32,0.72,0,1)')
    .addAnimation(animate(enteringEl, entering).beforeRemoveClass('ion-page-invisible'));
  return leaving && leavingEl ? transition.addAnimation(animate(leavingEl, leaving)) : transition;
}

/** By platform, not by the controls' mode: that is "ios" everywhere. */
export const pageTransitionAnimation: AnimationBuilder = (_, transition: Transition) =>
  perform(Capacitor.getPlatform() === 'ios' ? SLIDE : RISE, transition);

/** A page that was opened this way closes this way too. */
export const bottomSheetAnimation: AnimationBuilder = (_, transition: Transition) => perform(SHEET, transition);

function fadePopover(popover: HTMLElement): Animation {
  const root = popover.shadowRoot ?? popover;
  const fade = (selector: string, to: number) =>
    createAnimation().addElement(root.querySelectorAll(selector)).fromTo('opacity', 0, to);
  return createAnimation()
    .duration(300)
    .easing('ease-in-out')
    .addAnimation([fade('ion-backdrop', 0.6), fade('.popover-content, .popover-arrow', 1)]);
}

export const popoverFadeAnimation = {
  enter: fadePopover,
  leave: (popover: HTMLElement) => fadePopover(popover).direction('reverse'),
};
