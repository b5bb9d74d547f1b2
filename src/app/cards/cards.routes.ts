import { inject } from '@angular/core';
import { type CanActivateFn, createUrlTreeFromSnapshot, type Routes } from '@angular/router';
import { CardsLock } from './section/cards-lock.service';
import { CardsModuleProtectedPage } from './section/cards-module-protected.page';
import { CardsModulePage } from './section/cards-module.page';

const LOCKED = 'cards-module-protected';

/** Leads on from the address that is being opened: the active tab may be one that has no cards. */
const CardsModuleGuard: CanActivateFn = (route) =>
  inject(CardsLock).check() ? createUrlTreeFromSnapshot(route, [LOCKED]) : true;

export default [
  { path: '', component: CardsModulePage, canActivate: [CardsModuleGuard] },
  { path: LOCKED, component: CardsModuleProtectedPage },
] satisfies Routes;
