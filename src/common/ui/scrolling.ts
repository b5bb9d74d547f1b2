import type { ScrollCustomEvent } from '@ionic/angular';
import type { IonContent } from '@ionic/angular/ion-content';
import { fromEvent, map } from 'rxjs';

export const wantsLessMotion = () => matchMedia('(prefers-reduced-motion: reduce)').matches;

/** For the browser's `scrollTo`. */
export const scrollBehavior = (): ScrollBehavior => (wantsLessMotion() ? 'instant' : 'smooth');

/** For the scroll methods of `ion-content`, in milliseconds. */
export const scrollDuration = () => (wantsLessMotion() ? 0 : 500);

/* From the element: the outputs of Ionic's component only lend templates their types, and never emit. */

export const scrollStarts = (content: IonContent) => fromEvent(content['el'], 'ionScrollStart');

export const scrollOffsets = (content: IonContent) =>
  fromEvent<ScrollCustomEvent>(content['el'], 'ionScroll').pipe(map(({ detail }) => detail.scrollTop));
