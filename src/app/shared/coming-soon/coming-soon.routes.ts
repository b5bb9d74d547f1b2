import type { Routes } from '@angular/router';
import { ComingSoonPage } from './coming-soon.page';

/** Stands in for a feature's `loadChildren`: the same friendly page, under its title, at each of its paths. */
export const comingSoon =
  (heading: string, paths = ['']) =>
  (): Routes =>
    paths.map((path) => ({ path, component: ComingSoonPage, data: { heading } }));
