import { inject, Injectable } from '@angular/core';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import { DeviceSelectors } from '@common/device/device.selectors';
import { BrowserPro } from '@common/plugins/plugins';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';
import { catchError, defaultIfEmpty, EMPTY, filter, mergeMap, type Observable, tap } from 'rxjs';
import type { OAuthToken } from './auth.model';
import { AUTH } from './auth.selectors';
import { AuthService } from './auth.service';

/** Ends the session on the server's side. */
@Injectable({ providedIn: 'root' })
export class RevocationService {
  private readonly store = inject(Store);
  private readonly authService = inject(AuthService);
  private readonly dropAfterLogout = injectDropAfterLogout();

  /** The server only takes a revocation with a valid token, so an expired one is renewed and handed to `use` first. */
  revoke(use: (renewed: OAuthToken) => void): Observable<unknown> {
    const heldToken = () => this.store.selectSnapshot(AUTH).oAuthToken;
    const token = heldToken();
    return this.authService.logoutRevokeToken().pipe(
      defaultIfEmpty('expired'),
      // After a slow answer the token in the store may be the next customer's.
      filter((outcome) => outcome === 'expired' && heldToken() === token),
      mergeMap(() => this.renew()),
      tap(use),
      mergeMap(() => this.authService.logoutRevokeToken()),
    );
  }

  /** For a login that has got its token but could not be completed. */
  abandon(): void {
    this.authService.logoutRevokeToken().subscribe();
    BrowserPro.clearCookies().catch(ignore);
  }

  private renew(): Observable<OAuthToken> {
    const { loginType, oAuthToken } = this.store.selectSnapshot(AUTH);
    if (!loginType || !oAuthToken) return EMPTY;
    const deviceId = this.store.selectSnapshot(DeviceSelectors.uuid);
    return this.authService
      .refreshToken(AuthService.buildRefreshCode(loginType, oAuthToken.refresh_token, deviceId))
      .pipe(
        this.dropAfterLogout,
        filter(Boolean),
        catchError(() => EMPTY),
      );
  }
}
