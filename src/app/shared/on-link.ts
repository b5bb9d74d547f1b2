import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, type UrlTree } from '@angular/router';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { pathOf } from '@common/utils/path-of';
import { Actions, ofActionDispatched } from '@ngxs/store';
import { filter, map, switchMap, take } from 'rxjs';

/**
 * Hands over the link that has opened this page, and every later one that leads here. The address alone would not do:
 * coming back repeats it, and that must not take the customer off the tab that they chose.
 */
export function onLink(follow: (link: UrlTree) => void): void {
  const router = inject(Router);
  const path = pathOf(router.url);
  follow(router.parseUrl(router.url));
  inject(Actions)
    .pipe(
      ofActionDispatched(NavigateToPage),
      map(({ payload }) => payload.route.url),
      filter((url) => pathOf(url) === path),
      // A login that the link asks for must open over this page, not over the one that is being left.
      switchMap((url) =>
        router.events.pipe(
          filter((event) => event instanceof NavigationEnd),
          take(1),
          map(() => url),
        ),
      ),
      takeUntilDestroyed(),
    )
    .subscribe((url) => follow(router.parseUrl(url)));
}
