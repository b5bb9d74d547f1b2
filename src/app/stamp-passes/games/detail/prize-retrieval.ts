import { inject, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { succeeds } from '@app/shared/loading/load-status';
import { injectOpenModal } from '@app/shared/open-modal';
import { IabClose } from '@app/shell/in-app-browser/in-app-browser.actions';
import { ConfigureAndroidHardwareBackButton } from '@app/shell/navigation/navigation.actions';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { exhaustMap, filter, map, switchMap } from 'rxjs';
import { titleOf } from '../game-display';
import { injectGamePages } from '../game-pages';
import { GameRetrievePrize } from '../games.actions';
import type { Game } from '../games.model';
import { GamesSelectors } from '../games.selectors';
import { GameResultModalHostingComponent } from '../result/game-result-modal-hosting.component';

/** For as long as the calling page lives: when its web game asks for the prize, closes the browser and shows the result. */
export function retrievePrizesOf(shownGame: Signal<Game | undefined>): void {
  const store = inject(Store);
  const openModal = injectOpenModal();
  const pages = injectGamePages();

  /** The pages of other games may be kept further down in the stack, and hear of the prize too. */
  function isPlayed(game?: Game): game is Game {
    const activeGame = store.selectSnapshot(GamesSelectors.activeGame);
    return !!game && (!activeGame || activeGame === game.code);
  }

  async function closeBrowser(game: Game): Promise<Game> {
    await succeeds(store.dispatch(new IabClose()));
    return game;
  }

  async function showResult(game: Game): Promise<void> {
    store.dispatch(new ConfigureAndroidHardwareBackButton({ enabled: false }));
    const options = { label: titleOf(game), inputs: { game }, backdropDismiss: false };
    const chosen = await openModal(GameResultModalHostingComponent, options);
    store.dispatch(new ConfigureAndroidHardwareBackButton({ enabled: true }));
    if (chosen) pages.openRewards(chosen);
  }

  inject(Actions)
    .pipe(
      ofActionDispatched(GameRetrievePrize),
      map(() => shownGame()),
      filter(isPlayed),
      switchMap(closeBrowser),
      // A double tap in the web game must not report the play twice.
      exhaustMap(showResult),
      takeUntilDestroyed(),
    )
    .subscribe();
}
