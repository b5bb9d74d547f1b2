import { inject, Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { FirstScreen } from '@app/shared/first-screen';
import { catchError, filter, from, type Observable, of, switchMap } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class AppPreloadingStrategy implements PreloadingStrategy {
  private readonly firstScreen = inject(FirstScreen);

  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    if (route.data?.['preload'] !== true) return of(null);
    return from(this.firstScreen.turnAtRest()).pipe(
      // A browser remembers a script that it failed to fetch, and would not try it again for the tap that needs it.
      filter(() => navigator.onLine),
      switchMap(load),
      catchError(() => of(null)),
    );
  }
}
