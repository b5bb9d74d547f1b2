import { inject, Injectable } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { TrackGenericInteractionEvent } from '@app/shell/analytics/analytics.actions';
import {
  gamesInteractionAttribute,
  type GamesTrackingLabel,
  GamesTrackingSource,
} from '@app/shell/analytics/analytics.model';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { isWebAddress } from '@common/utils/is-web-address';
import { Store } from '@ngxs/store';
import { GameDidStart } from './games.actions';
import type { Game } from './games.model';

const CAMPAIGN_PARAMETERS = ['ccmp', 'utm_source', 'utm_medium', 'utm_campaign'];

/** Opens a game's web page in the in-app browser. */
@Injectable({ providedIn: 'root' })
export class WebGameService {
  private readonly store = inject(Store);
  private readonly router = inject(Router);

  /** From the game's page: the web game learns which campaign has led there, and analytics which control was tapped. */
  openTracked(game: Game, url: string | undefined, label: GamesTrackingLabel): void {
    if (!this.open(game, url, this.router.routerState.snapshot.root.queryParams)) return;
    this.store.dispatch(
      new TrackGenericInteractionEvent({
        attribute1: gamesInteractionAttribute,
        attribute2: GamesTrackingSource.GameOverview,
        attribute3: label,
      }),
    );
  }

  /** Returns whether the server's address could be opened. */
  open({ code }: Game, url = '', query: Params = {}): boolean {
    if (!isWebAddress(url)) {
      this.store.dispatch(new DisplayToast({ message: 'games.response.error' }));
      return false;
    }
    this.store.dispatch([new IabLoad({ url: addTrackingParameters(query, url) }), new GameDidStart(code)]);
    return true;
  }
}

function addTrackingParameters(query: Params, address: string): string {
  const url = new URL(address);
  for (const name of CAMPAIGN_PARAMETERS) {
    if (name in query) url.searchParams.set(name, String(query[name]));
  }
  return url.href;
}
