import { InjectionToken } from '@angular/core';
import type { TutorialData } from './tutorial.model';

/** Loads the slides of all tutorials. In a file of its own, so that providing it adds nothing to the start-up script. */
export const TutorialDataToken = new InjectionToken<() => Promise<TutorialData>>('TutorialDataToken');
