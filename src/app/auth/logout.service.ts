import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { BehaviorSubject, defer, finalize, first, mergeMap, type Observable, race, share, timer } from 'rxjs';
import { RevokeToken, ShopLogout, ZvidCasLogout } from './auth.actions';
import { LoginType } from './auth.model';
import { AuthSelectors } from './auth.selectors';
import { SignInPagesService } from './sign-in-pages.service';

/** The revocation may go on after this, but nobody is kept signed in for it. */
const REVOCATION_LIMIT_MS = 5000;

/** Runs logouts, and keeps them from crossing each other or a sign-in. */
@Injectable({ providedIn: 'root' })
export class LogoutService {
  private readonly store = inject(Store);
  private readonly signInPages = inject(SignInPagesService);

  private readonly underWay$ = new BehaviorSubject(0);
  private logout$?: Observable<unknown>;
  /** Whether the latest logout was started for the present session or for an earlier one. */
  private startedFor?: 'present' | 'earlier';

  /** Emits as soon as no logout is under way. */
  readonly whenDone$ = this.underWay$.pipe(first((count) => count === 0));

  /** The token is being revoked: there is no point in renewing it or in announcing its login. */
  get isEndingSession(): boolean {
    return this.logout$ !== undefined && this.startedFor === 'present';
  }

  /** Somebody has signed in since the latest logout began, so whatever its page still reports is not about them. */
  get isOvertaken(): boolean {
    return this.startedFor === 'earlier';
  }

  noteSignIn(): void {
    this.startedFor &&= 'earlier';
  }

  /** A second call joins the first, so the token is revoked once. */
  logOut(): Observable<unknown> {
    if (this.logout$) return this.logout$;

    this.startedFor = 'present';
    const isZelvoId = this.store.selectSnapshot(AuthSelectors.loginType) === LoginType.ZelvoId;
    const revoked$ = defer(() => race(this.store.dispatch(new RevokeToken()), timer(REVOCATION_LIMIT_MS)));
    return (this.logout$ = this.counted(
      revoked$.pipe(mergeMap(() => this.store.dispatch(isZelvoId ? new ZvidCasLogout() : new ShopLogout()))),
    ).pipe(
      finalize(() => (this.logout$ = undefined)),
      share(),
    ));
  }

  signOutOfWebPages(loginType: LoginType): Observable<unknown> {
    if (!this.logout$) this.startedFor = 'present';
    return this.counted(this.signInPages.signOut(loginType));
  }

  private counted(steps$: Observable<unknown>): Observable<unknown> {
    const count = (change: number) => this.underWay$.next(this.underWay$.value + change);
    count(1);
    return steps$.pipe(finalize(() => count(-1)));
  }
}
