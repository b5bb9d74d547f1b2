/*
 * Keeps the store's picture of the connection and of server maintenance, and derives isOnline from
 * the two. The connection comes from Capacitor's network plugin, through its event, on request or
 * when the state is read for storage. During maintenance a timer repeats the session check,
 * stopping while the app is paused. If maintenance ends while the poll is in charge, the state
 * itself reports app ready to the lifecycle service.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable, InjectionToken, makeEnvironmentProviders, type OnDestroy } from '@angular/core';
import { Network } from '@capacitor/network';
import { Action, type NgxsOnInit, provideStates, State, type StateContext, Store } from '@ngxs/store';
import { catchError, EMPTY, from, interval, mergeMap, type Subscription, switchMap, tap } from 'rxjs';
import { AFTER_ANY_PAUSE, type LifecycleConsumer } from '../lifecycle/lifecycle.model';
import { LifecycleService } from '../lifecycle/lifecycle.service';
import { StateStorageBus } from '../storage/state-storage-bus';
import type { StorageHooks } from '../storage/storage.model';
import { ignore } from '../utils/ignore';
import { RefreshConnectionStatus, SetMaintenanceMode, SetNetworkState, UnsetMaintenanceMode } from './network.actions';
import { NETWORK, NetworkSelectors, type NetworkStateModel } from './network.selectors';

interface NetworkOptions {
  /** Milliseconds between two session checks during maintenance. */
  retryTimer?: number;
  /** Without it nothing is polled. */
  knockKnockHref?: string;
}

const COMMON_NETWORK_STATE_MODULE_OPTIONS = new InjectionToken<NetworkOptions>('COMMON_NETWORK_STATE_MODULE_OPTIONS');

const DEFAULTS: NetworkStateModel = { connected: false, connectionType: '', isOnline: false, maintenanceMode: false };

type Context = StateContext<NetworkStateModel>;

/** Whether the server can be reached. During maintenance it repeats the session check until the server is back. */
@State({ name: NETWORK, defaults: DEFAULTS })
@Injectable()
class NetworkState implements NgxsOnInit, OnDestroy, LifecycleConsumer, StorageHooks<NetworkStateModel> {
  private readonly options = inject(COMMON_NETWORK_STATE_MODULE_OPTIONS);
  private readonly store = inject(Store);
  private readonly http = inject(HttpClient);
  private readonly storage = inject(StateStorageBus);
  private readonly lifecycle = inject(LifecycleService);

  /**
   * Set exactly while the timer runs, so it also tells whether polling is on.
   */
  private poll?: Subscription;
  /** Right after a resume its own session check is under way, and that raises app ready itself. */
  private resumeIsChecking = false;

  ngxsOnInit(ctx: Context): void {
    this.storage.register(this, { key: NETWORK.getName(), ctx });
    // Each pause stops the poll, however short, so the return from a short one has to be heard
    // too.
    this.lifecycle.registerConsumer(this, AFTER_ANY_PAUSE);
    Network.addListener('networkStatusChange', (status) => this.store.dispatch(new SetNetworkState(status))).catch(
      ignore,
    );
  }

  ngOnDestroy(): void {
    this.stopPoll();
  }

  /**
   * Asks the phone for its present status and begins with maintenance off, so isOnline equals
   * connected. If the plugin fails, the defaults make the app count as offline.
   */
  async vemoStorageCustomReadMethod(): Promise<NetworkStateModel> {
    const { connected, connectionType } = await Network.getStatus().catch(() => DEFAULTS);
    return { ...DEFAULTS, connected, connectionType, isOnline: connected };
  }

  vemoLifecycleOnAppPaused(): void {
    this.stopPoll();
  }

  vemoLifecycleOnAppResumed(): void {
    if (!this.store.selectSnapshot(NetworkSelectors.maintenanceMode)) return;
    this.startPoll();
    // Until the first tick, an end of maintenance is credited to the resume's check, and
    // unsetMaintenanceMode leaves app ready to it.
    this.resumeIsChecking = true;
  }

  @Action(SetNetworkState)
  setNetworkState(ctx: Context, { payload: { connected, connectionType } }: SetNetworkState) {
    // A connection that returns during maintenance is recorded, but isOnline stays false until
    // maintenance ends.
    ctx.patchState({ connected, connectionType, isOnline: connected && !ctx.getState().maintenanceMode });
  }

  @Action(RefreshConnectionStatus)
  refreshConnectionStatus(ctx: Context) {
    // The inner dispatch is part of the returned stream, so the refresh completes only after the
    // new status has been stored.
    return from(Network.getStatus()).pipe(mergeMap((status) => ctx.dispatch(new SetNetworkState(status))));
  }

  @Action(SetMaintenanceMode)
  setMaintenanceMode(ctx: Context) {
    ctx.patchState({ isOnline: false, maintenanceMode: true });
    this.startPoll();
  }

  @Action(UnsetMaintenanceMode)
  unsetMaintenanceMode(ctx: Context) {
    ctx.patchState({ isOnline: ctx.getState().connected, maintenanceMode: false });
    // Has to be read before stopPoll(), which clears both fields. Without a running poll, ending
    // maintenance raises no app ready.
    const endedByPoll = this.poll && !this.resumeIsChecking;
    this.stopPoll();
    if (endedByPoll) this.lifecycle.appReady(false).catch(ignore);
  }

  /** The replies are not read here: the HTTP pipeline ends maintenance at the first one that says otherwise. */
  private startPoll(): void {
    const { retryTimer = 30, knockKnockHref } = this.options;
    // One timer at a time: repeated maintenance signals leave the running one alone.
    if (this.poll || !knockKnockHref) return;
    // From the first tick on, the checks are the poll's own. Errors are caught on the single
    // request, since one that reached the outer stream would end the timer.
    this.poll = interval(retryTimer)
      .pipe(
        tap(() => (this.resumeIsChecking = false)),
        switchMap(() => this.http.get(knockKnockHref).pipe(catchError(() => EMPTY))),
      )
      .subscribe();
  }

  private stopPoll(): void {
    // Unsubscribing also cancels a check that is still under way.
    this.poll?.unsubscribe();
    this.poll = undefined;
    this.resumeIsChecking = false;
  }
}

export const provideNetworkState = (options: NetworkOptions) =>
  makeEnvironmentProviders([
    { provide: COMMON_NETWORK_STATE_MODULE_OPTIONS, useValue: options },
    provideStates([NetworkState]),
  ]);
