import { inject, Injectable } from '@angular/core';
import { TriggerLogin } from '@app/auth/auth.actions';
import { LoginTriggerType } from '@app/auth/auth.model';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { isRestError } from '@app/core/http/rest-error.model';
import { succeeds } from '@app/shared/loading/load-status';
import { injectTellFailure } from '@app/shared/loading/tell-failure';
import { Store } from '@ngxs/store';
import { catchError, EMPTY, throwError } from 'rxjs';
import { AddFavoriteLocation, DeleteFavoriteLocation } from './locations.actions';
import { TOO_MANY_FAVORITES } from './locations.model';
import { LocationsSelectors } from './locations.selectors';

/** The state has explained the limit of favourites already. */
const endAtLimit = (failure: unknown) =>
  isRestError(failure) && failure.errorType === TOO_MANY_FAVORITES ? EMPTY : throwError(() => failure);

/** The heart of a store. It follows the state, because the flag of a store's record is as old as its search. */
@Injectable({ providedIn: 'root' })
export class FavoritesService {
  private readonly store = inject(Store);
  private readonly tellFailure = injectTellFailure();
  private readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  private readonly favorites = this.store.selectSignal(LocationsSelectors.onlyFavoritesLocations);
  private lastChange = Promise.resolve();

  isFavorite(vstId: string): boolean {
    return this.favorites().some((favorite) => favorite.vstId === vstId);
  }

  /**
   * One after the other: each answer names all favourites, so a late one would take back the change after it. A second
   * tap on a heart that has not changed yet asks for the same once more, and not for the opposite.
   */
  saveDeleteFavorite(vstId: string): void {
    if (!this.isLoggedIn()) {
      this.store.dispatch(new TriggerLogin(LoginTriggerType.FAVORITE_LOCATIONS));
      return;
    }
    const isWanted = !this.isFavorite(vstId);
    this.lastChange = this.lastChange.then(() => this.change(vstId, isWanted));
  }

  private async change(vstId: string, isWanted: boolean): Promise<void> {
    if (!this.isLoggedIn() || this.isFavorite(vstId) === isWanted) return;
    const change = isWanted ? new AddFavoriteLocation(vstId) : new DeleteFavoriteLocation(vstId);
    await succeeds(this.store.dispatch(change).pipe(catchError(endAtLimit), this.tellFailure));
  }
}
