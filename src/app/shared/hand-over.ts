import { inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Navigation, NavigationEnd, type Params, Router } from '@angular/router';
import { pathOf } from '@common/utils/path-of';
import { BehaviorSubject, filter } from 'rxjs';

export interface Arrival<Data> {
  /** The navigation's `state.data`. Going back to a page brings none. */
  data?: Data;
  /** The whole `state`, for the few things that travel beside `data`. */
  state: Record<string, unknown>;
  query: Params;
}

/**
 * What navigations hand to the page that calls this, or to the page that the calling part stands on. A page is kept
 * while others cover it, so it can be arrived at many times, also while it is on screen.
 */
export function injectHandOver<Data>() {
  const router = inject(Router);
  const first = router.currentNavigation() ?? router.lastSuccessfulNavigation();
  const pagePath = pathOf(first?.finalUrl?.toString() ?? router.url);
  const opening = arrivalOf<Data>(first, first?.extras.state);
  const arrivals$ = new BehaviorSubject(opening);
  const data = signal(opening.data);

  router.events
    .pipe(
      filter((event) => event instanceof NavigationEnd),
      filter(({ id, urlAfterRedirects }) => id !== first?.id && pathOf(urlAfterRedirects) === pagePath),
      takeUntilDestroyed(),
    )
    .subscribe({
      next: () => {
        const navigation = router.currentNavigation() ?? router.lastSuccessfulNavigation();
        // The browser's back button replays the state of the earlier arrival, which the page has dealt with.
        const state = navigation?.trigger === 'popstate' ? undefined : navigation?.extras.state;
        const arrival = arrivalOf<Data>(navigation, state);
        if (arrival.data !== undefined) data.set(arrival.data);
        arrivals$.next(arrival);
      },
      complete: () => arrivals$.complete(),
    });

  return {
    /** The arrival that the page was built for. */
    opening,
    /** The data that was handed over last. It stays when the person comes back from another page. */
    data: data.asReadonly(),
    /** The latest arrival at once, then every further one. Ends with the page. */
    arrivals$: arrivals$.asObservable(),
  };
}

function arrivalOf<Data>(navigation: Navigation | null, state: Record<string, unknown> = {}): Arrival<Data> {
  return { data: state['data'] as Data | undefined, state, query: navigation?.finalUrl?.queryParams ?? {} };
}
