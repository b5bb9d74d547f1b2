import { Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { catchError, filter, type Observable, of, switchMap, timer } from 'rxjs';

/** The page that has just been opened gets the processor first. */
const PRELOAD_DELAY_MS = 2000;

@Injectable({ providedIn: 'root' })
export class AppPreloadingStrategy implements PreloadingStrategy {
  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    if (route.data?.['preload'] !== true) return of(null);
    return timer(PRELOAD_DELAY_MS).pipe(
      // A browser remembers a script that it failed to fetch, and would not try it again for the tap that needs it.
      filter(() => navigator.onLine),
      switchMap(load),
      catchError(() => of(null)),
    );
  }
}
