import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { SETTINGS } from '@app/core/environment/settings';
import { rest } from '@app/core/http/rest';
import { type RestError, RestErrorType } from '@app/core/http/rest-error.model';
import { DcErrorsService } from '@app/coupons/coupon-errors.service';
import { injectFetchAfterFailure } from '@app/shared/loading/fetch-after-failure';
import { injectTellFailure } from '@app/shared/loading/tell-failure';
import { sha256 } from '@common/utils/sha256';
import { Store } from '@ngxs/store';
import { defer, NEVER, type Observable, raceWith, switchMap, tap, throwError } from 'rxjs';
import { LoadGames } from './games.actions';
import type { Game, GamePlayRequest, GamePlayResponse } from './games.model';

const NO_CARD: RestError = { errorType: 'UnknownResourceError', message: 'Error loading game reward: missing zelvo' };
const NO_ANSWER: RestError = { errorType: RestErrorType.Unclassified, message: '', isOutcomeUnknown: true };

/** The game endpoints. Each tells the customer of its failure before it passes the failure on. */
@Injectable({ providedIn: 'root' })
export class GamesService {
  private readonly store = inject(Store);
  private readonly http = inject(HttpClient);
  private readonly reports = inject(DcErrorsService);
  private readonly tellFailure = injectTellFailure({ message: 'games.response.error' });
  private readonly fetchAfterFailure = injectFetchAfterFailure(() => new LoadGames({ enableActionCaching: false }));

  /** What the tactics stand for is known only to the server. */
  loadGames(tactics = ['ZWC', 'ZWB']) {
    return this.http.get<{ games?: Game[] } | null>(rest`/games`, { params: { tactics } }).pipe(this.tellFailure);
  }

  /**
   * Never repeated by itself: the play may have counted, and only its answer be lost.
   *
   * @param stoppedWaiting$ When this emits first, the play ends like one whose answer got lost.
   */
  gamePlay({ code }: Game, success: boolean, stoppedWaiting$: Observable<unknown> = NEVER) {
    const send = (body: GamePlayRequest) => this.http.post<GamePlayResponse | null>(rest`/games/play`, body);
    return this.authCodeFor(code).pipe(
      switchMap((authCode) => send({ authCode, code, success })),
      raceWith(stoppedWaiting$.pipe(switchMap(() => throwError(() => NO_ANSWER)))),
      this.tellFailure,
      this.fetchAfterFailure,
      tap((answer) => {
        if (answer?.game) return;
        this.reports.reportMissingData('GamePlayEmptyResponseError', 'Empty game play response detected');
      }),
    );
  }

  private authCodeFor(gameCode: string): Observable<string> {
    const cardNumber = this.store.selectSnapshot(UserSelectors.account)?.zelvo;
    return cardNumber
      ? defer(() => sha256(cardNumber + gameCode + SETTINGS.gameAuthSecret))
      : throwError(() => NO_CARD);
  }
}
