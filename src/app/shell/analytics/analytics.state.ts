/*
 * Collects what is to be reported from the action stream and hands it to the analytics service,
 * while keeping the current screen's name and type. Own actions arrive through one handler, those
 * of other features through subscriptions made after bootstrap; both end in report, which looks up
 * the matching rule and logs its records. Sign-in takes two steps joined by a flag: AuthComplete
 * raises it, and the completed GetAccount uses and clears it.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AuthComplete, SessionEnded } from '@app/auth/auth.actions';
import { AuthSelectors } from '@app/auth/auth.selectors';
import { GetAccount } from '@app/auth/user/user.actions';
import { USER, UserSelectors } from '@app/auth/user/user.selectors';
import { CreateEmployeeDiscountCard, DeleteEmployeeDiscountCard } from '@app/cards/cards.actions';
import { CartSelectors } from '@app/cart/cart.selectors';
import { SetSentryBreadcrumb } from '@app/core/notifications/notifications.actions';
import { LoginFailed } from '@common/auth/common-auth.actions';
import { DEVICE, DeviceSelectors } from '@common/device/device.selectors';
import { SetActiveLanguage } from '@common/i18n/common-i18n.actions';
import type { LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { ignore } from '@common/utils/ignore';
import {
  Action,
  Actions,
  getActionTypeFromInstance,
  type NgxsAfterBootstrap,
  ofActionCompleted,
  ofActionDispatched,
  State,
  type StateContext,
  Store,
} from '@ngxs/store';
import { OpenUrlInSystemBrowser } from '../app/app.actions';
import { I18nSelectors } from '../i18n/i18n.selectors';
import { IabLoad } from '../in-app-browser/in-app-browser.actions';
import { Analytics, SetScreen, TrackClickoutEvent } from './analytics.actions';
import { FloodlightCategory, ScreenType } from './analytics.model';
import { ANALYTICS, type AnalyticsStateModel } from './analytics.selectors';
import { AnalyticsService } from './analytics.service';
import { ConversionService } from './conversion.service';
import { CARD_EVENTS } from './events/card-events';
import { CART_CHANGES, CART_DELETIONS, CART_EVENTS } from './events/cart-events';
import { COUPON_EVENTS, STATUS_CHANGES } from './events/coupon-events';
import type { AnalyticsRecord, EventRule } from './events/event-rule';
import { GENERAL_EVENTS } from './events/general-events';
import { LIST_EVENTS, SHOPPING_LIST_CHANGES } from './events/list-events';
import { PRODUCT_EVENTS } from './events/product-events';
import { merged } from './parameters/parameters';
import { loginTypeParameters } from './parameters/user-parameters';

/**
 * Handled by track as actions of this state; a rule added to one of these tables needs no further
 * wiring.
 */
const OWN_ACTIONS = [GENERAL_EVENTS, PRODUCT_EVENTS, CART_EVENTS, LIST_EVENTS, COUPON_EVENTS, CARD_EVENTS].flat();
/**
 * Read after their handlers have finished. CART_DELETIONS stays apart, because its rules need the
 * cart as it was before.
 */
const OBSERVED_WHEN_COMPLETED = [CART_CHANGES, SHOPPING_LIST_CHANGES, STATUS_CHANGES].flat();

/** Time for the plugin to take in the changed user properties, which the event is to be counted under. */
const SESSION_EVENT_DELAY_MS = 500;

/**
 * Has to stand above the class: the decorator on track calls it while the class is being defined.
 */
const actionsOf = (rules: EventRule[]) => rules.map(({ action }) => action);

/** Turns what people do into events: the analytics actions, and those of other features that it observes. */
@State<AnalyticsStateModel>({ name: ANALYTICS, defaults: { screenName: 'not_set', screenType: ScreenType.Other } })
@Injectable()
export class AnalyticsState implements NgxsAfterBootstrap, LifecycleConsumer {
  private readonly store = inject(Store);
  private readonly analytics = inject(AnalyticsService);
  private readonly conversion = inject(ConversionService);
  private readonly destroyRef = inject(DestroyRef);

  /** A stream that exists before the store connects its handlers hears of each action before they do. */
  private readonly actions$ = inject(Actions);

  /** Somebody has signed in, and the account is still awaited. */
  private pendingLoginEvent = false;

  constructor() {
    inject(LifecycleService).registerConsumer(this);
  }

  ngxsAfterBootstrap(): void {
    const { isRealDevice, canVibrate } = this.store.selectSnapshot(DEVICE);
    // Comes before the setters below, which send or stay silent by this flag.
    this.analytics.init(isRealDevice);
    this.analytics.setUserPropertyVibration(canVibrate);
    this.analytics.setUserPropertyLoggedIn(this.store.selectSnapshot(UserSelectors.isLoggedIn));
    this.analytics.setUserPropertiesFromCardsState();
    this.conversion.report(FloodlightCategory.AppStart).catch(ignore);
    this.analytics.setUserPropertyScreenLanguage(this.store.selectSnapshot(I18nSelectors.currentLang));
    // Emits the present mode at once and then each change. The DestroyRef is passed because this
    // hook runs outside an injection context.
    this.store
      .select(DeviceSelectors.ringerMode)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((mode) => this.analytics.setUserPropertyRingerMode(mode));
    this.observeSignIn();
    this.observeFeatures();
  }

  vemoLifecycleOnPostLogout(loginType: unknown): void {
    this.analytics.setUserPropertyLoggedIn(false);
    this.logEventSoon(['logout_success', 'other', loginTypeParameters(loginType)]);
  }

  @Action(SessionEnded)
  forgetCustomer() {
    this.analytics.forgetCustomer();
  }

  @Action(SetScreen)
  setScreen(ctx: StateContext<AnalyticsStateModel>, { routeData }: SetScreen) {
    if (!routeData?.url) return;
    // Stored before the event is logged, because logEvent reads the screen type from the state; a
    // route without one counts as Other.
    ctx.setState({ screenName: routeData.url, screenType: routeData.data?.screenType ?? ScreenType.Other });
    this.analytics.setScreenName(routeData.url);
    this.logEvent(['screen_view_custom', 'content']);
  }

  @Action(Analytics.SetUserProperty)
  setUserProperty(_: unknown, { properties }: InstanceType<typeof Analytics.SetUserProperty>) {
    this.analytics.setUserProperties(properties);
  }

  @Action(actionsOf(OWN_ACTIONS))
  track(_: unknown, action: object) {
    this.report(OWN_ACTIONS, action);
  }

  private observeSignIn(): void {
    // Taken at dispatch, so that the flag is up before a GetAccount that follows can complete. A
    // token refresh is no new sign-in and leaves the flag alone.
    this.actions$.pipe(ofActionDispatched(AuthComplete)).subscribe(({ tokenRefresh }) => {
      if (!tokenRefresh) this.pendingLoginEvent = true;
    });
    this.actions$.pipe(ofActionCompleted(GetAccount)).subscribe(() => this.reportAccount());
    this.actions$.pipe(ofActionCompleted(LoginFailed)).subscribe(({ action }) => {
      // Only a failed token refresh changes the property; any other failed login leaves it as it
      // was.
      if (action.tokenRefresh) this.analytics.setUserPropertyLoggedIn(false);
      this.logEvent(['login_fail', 'other', loginTypeParameters(action.extra)]);
    });
  }

  private observeFeatures(): void {
    this.actions$
      .pipe(ofActionDispatched(...actionsOf(CART_DELETIONS)))
      .subscribe((action: object) => this.report(CART_DELETIONS, action));
    // Completion delivers the action inside a context object, hence the unwrapping, which dispatch
    // does not need.
    this.actions$
      .pipe(ofActionCompleted(...actionsOf(OBSERVED_WHEN_COMPLETED)))
      .subscribe(({ action }: { action: object }) => this.report(OBSERVED_WHEN_COMPLETED, action));
    // On SessionEnded this runs after forgetCustomer, which is a handler of the same action, so
    // the card properties are set last.
    this.actions$
      .pipe(ofActionCompleted(CreateEmployeeDiscountCard, DeleteEmployeeDiscountCard, SessionEnded))
      .subscribe(() => this.analytics.setUserPropertiesFromCardsState());
    this.actions$
      .pipe(ofActionDispatched(SetActiveLanguage))
      .subscribe(({ language }) => this.analytics.setUserPropertyScreenLanguage(language));
    this.actions$.pipe(ofActionDispatched(OpenUrlInSystemBrowser, IabLoad)).subscribe((action) => {
      const url = 'url' in action ? action.url : action.options?.url;
      // Goes through the store and comes back to track as an own action.
      if (url) this.store.dispatch(new TrackClickoutEvent({ url }));
    });
  }

  private reportAccount(): void {
    const user = this.store.selectSnapshot(USER);
    this.analytics.setUserPropertiesFromUserState(user);
    // A later reload of the account only refreshes the properties, because the flag is down by
    // then.
    if (user.account && this.pendingLoginEvent) {
      this.analytics.setUserPropertyLoggedIn(true);
      this.logEventSoon(['login', 'login', loginTypeParameters(this.store.selectSnapshot(AuthSelectors.loginType))]);
      this.conversion.report(FloodlightCategory.Login).catch(ignore);
    }
    // Cleared also when no account came, so that a later load is not taken for the sign-in.
    this.pendingLoginEvent = false;
  }

  /** An action too incomplete to be described costs its event and nothing else: tracking never fails what it tracks. */
  private report(rules: EventRule[], action: object): void {
    const type = getActionTypeFromInstance(action);
    const { screenType } = this.store.selectSnapshot(ANALYTICS);
    const cart = this.store.selectSnapshot(CartSelectors.cart);
    try {
      // The first match counts, so a second rule for the same action within one list would never
      // run.
      const rule = rules.find((candidate) => candidate.action.type === type);
      // The records are all built before the first is logged: when one item cannot be described,
      // none of the action's events go out.
      rule?.records(action, { screenType, cart }).forEach((record) => this.logEvent(record));
    } catch (error) {
      const message = `No event for ${type}: ${String(error)}`;
      this.store.dispatch(new SetSentryBreadcrumb({ action: 'Function => report analytics.state', message }));
    }
  }

  private logEvent([name, category, ...maps]: AnalyticsRecord): void {
    const { screenType } = this.store.selectSnapshot(ANALYTICS);
    // The shared parameters come first so that a record can replace them, as begin_checkout does
    // with its screen type.
    this.analytics.logEvent(name, merged({ event_nameVemo: category, screen_type: screenType }, ...maps));
  }

  private logEventSoon(record: AnalyticsRecord): void {
    // The screen type is read when the timer fires, so it is that of the screen shown half a
    // second later.
    setTimeout(() => this.logEvent(record), SESSION_EVENT_DELAY_MS);
  }
}
