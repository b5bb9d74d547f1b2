import {
  HttpClient,
  HttpContext,
  HttpErrorResponse,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
} from '@angular/common/http';
import { inject, Injectable, type OnDestroy } from '@angular/core';
import { App } from '@capacitor/app';
import { Network } from '@capacitor/network';
import { NetworkSelectors } from '@common/network/network.selectors';
import { ignore } from '@common/utils/ignore';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { catchError, forkJoin, map, of, type Subscription, switchMap, tap, timer } from 'rxjs';
import { TIMEOUT_MS } from '../http/request.interceptors';
import { IMAGE_HOST_PROBE_URL, isRestCall, WEB_HOST_PROBE_URL } from '../http/rest';
import { LOCKOUT_STATUS, mayBeLockout, type RestError } from '../http/rest-error.model';
import { ClearIpLockout, SetIpLockout } from './ip-lockout.actions';
import { IpLockoutType } from './ip-lockout.model';

const POLL_MS = 5000;
const PROBE_TIMEOUT_MS = 3500;

/** After a failure that looks like a lockout, probes two hosts until it is sure that the web host answers again. */
@Injectable()
export class IpCheckInterceptor implements HttpInterceptor, OnDestroy {
  private readonly store = inject(Store);
  private readonly http = inject(HttpClient);

  private poll?: Subscription;
  /** The server has said itself that the address is blocked. Without that, two silent hosts are a broken connection. */
  private isRefused = false;

  constructor() {
    inject(Actions)
      .pipe(ofActionDispatched(ClearIpLockout))
      .subscribe(() => this.destroy());
  }

  get ipCheckInProgress(): boolean {
    return this.poll !== undefined;
  }

  intercept(request: HttpRequest<unknown>, next: HttpHandler) {
    if (!isRestCall(request.url)) return next.handle(request);
    return next.handle(request).pipe(
      tap({
        error: (failure: unknown) => {
          if (!(failure instanceof HttpErrorResponse) || !mayBeLockout(failure.status) || !navigator.onLine) return;
          this.isRefused ||= failure.status === LOCKOUT_STATUS;
          this.check();
        },
      }),
    );
  }

  destroy(): void {
    this.poll?.unsubscribe();
    this.poll = undefined;
    this.isRefused = false;
  }

  ngOnDestroy(): void {
    this.destroy();
  }

  private check(): void {
    if (this.ipCheckInProgress) return;
    this.poll = timer(0, POLL_MS)
      .pipe(switchMap(() => this.judge()))
      .subscribe((verdict) => this.store.dispatch(verdict));
  }

  private judge() {
    return forkJoin({
      userip: this.probe<{ userip?: string }>(IMAGE_HOST_PROBE_URL).pipe(
        map((answer) => answer?.userip ?? 'invalid_ip'),
        catchError(() => of('')),
      ),
      webHostAnswers: this.probe(WEB_HOST_PROBE_URL).pipe(
        map(Boolean),
        catchError(({ status }: RestError) => {
          this.isRefused ||= status === LOCKOUT_STATUS;
          return of(false);
        }),
      ),
      network: Network.getStatus().catch(ignore),
      app: App.getState().catch(ignore),
      maintenance: this.store.selectOnce(NetworkSelectors.maintenanceMode),
    }).pipe(
      map(({ userip, webHostAnswers, network, app, maintenance }) => {
        const isInTouch = app?.isActive && network?.connected && !maintenance;
        const isLockout = !webHostAnswers && (userip !== '' || this.isRefused);
        if (!isInTouch || !isLockout) return new ClearIpLockout();
        return new SetIpLockout(userip, userip ? IpLockoutType.GeoReputation : IpLockoutType.Blacklist);
      }),
    );
  }

  private probe<T>(url: string) {
    const context = new HttpContext().set(TIMEOUT_MS, PROBE_TIMEOUT_MS);
    return this.http.get<T | null>(url, { context, params: { ts: Date.now() } });
  }
}
