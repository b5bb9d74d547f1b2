/*
 * Passes events, the screen name, the user id and user properties on to the Firebase plugin, and
 * does nothing unless a flag says that there is a device to send from. The flag starts with what
 * Capacitor reports and is replaced through init. Calls return at once, and rejected plugin
 * promises are swallowed. The setters for single properties end in setUserProperty, which drops
 * missing values, so clearing a customer takes a separate path with explicit nulls.
 */
import { inject, Injectable } from '@angular/core';
import { LoginType } from '@app/auth/auth.model';
import type { UserStateModel } from '@app/auth/user/user.selectors';
import { CARDS, type CardsStateModel } from '@app/cards/cards.selectors';
import { SetSentryBreadcrumb } from '@app/core/notifications/notifications.actions';
import { Capacitor } from '@capacitor/core';
import { Firebase } from '@common/plugins/plugins';
import { withoutSecrets } from '@common/recording/without-secrets';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';
import { type EventParameters, stringFromBoolean } from './parameters/parameters';
import { accountProperties, CUSTOMER_PROPERTIES } from './parameters/user-parameters';

/** The plugin's limit for a parameter's value. */
const MAX_TEXT_LENGTH = 100;

/**
 * Only text is cut: 120 characters become the first 100, while numbers and lists, such as a
 * purchase's items, pass unchanged.
 */
const shortened = (value: unknown) => (typeof value === 'string' ? value.slice(0, MAX_TEXT_LENGTH) : value);

/** The only way to the analytics plugin. Nobody waits for it, and no secret passes. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly store = inject(Store);

  /** Events can come before the device has been read; until then the bridge knows whether there is a phone. */
  private sendEventsToNativePlugin = Capacitor.isNativePlatform();

  init(sendToPlugin: boolean): void {
    this.sendEventsToNativePlugin = sendToPlugin;
  }

  logEvent(name: string, params: EventParameters): void {
    // An empty name is dropped here, so a lookup that finds no event name sends nothing.
    if (!this.sendEventsToNativePlugin || !name) return;
    // Cleaning comes before cutting, so that it sees each value at full length.
    const cleaned = Object.entries(withoutSecrets(params));
    const parameters = Object.fromEntries(cleaned.map(([key, value]) => [key, shortened(value)]));
    Firebase.logEvent({ name, parameters }).catch(ignore);
  }

  setScreenName(screenName: string): void {
    if (this.sendEventsToNativePlugin) Firebase.setScreenName(withoutSecrets({ screenName })).catch(ignore);
  }

  setUserId(userId: string): void {
    if (this.sendEventsToNativePlugin) Firebase.setUserId({ userId }).catch(ignore);
  }

  setUserProperty(name: string, value?: string | null): void {
    // Null and undefined leave the property at its earlier value; an empty string does get
    // through.
    if (!this.sendEventsToNativePlugin || !name || value === undefined || value === null) return;
    // The catch below is for what is thrown at once, by the cleaning or by the call itself; a
    // promise that rejects later ends in ignore.
    try {
      Firebase.setUserProperty({ name, value: withoutSecrets(value) }).catch(ignore);
    } catch {
      const action = 'Function => setUserProperty analytics.service';
      this.store.dispatch(new SetSentryBreadcrumb({ action, message: 'The plugin failed to set a user property' }));
    }
  }

  setUserProperties(properties: Record<string, string | undefined> = {}): void {
    for (const [name, value] of Object.entries(properties)) this.setUserProperty(name, value);
  }

  setUserPropertyRingerMode(mode: string | null): void {
    this.setUserProperty('settings_ringermode', mode);
  }

  setUserPropertyVibration(canVibrate: boolean | null): void {
    this.setUserProperty('deviceinfo_vibration', stringFromBoolean(canVibrate));
  }

  setUserPropertyLoggedIn(isLoggedIn: boolean): void {
    this.setUserProperty('logged_in', stringFromBoolean(isLoggedIn));
  }

  setUserPropertyStatusCustomer(status: 'Neukunde' | 'Bestandskunde'): void {
    this.setUserProperty('user_customerStatus', status);
  }

  setUserPropertyScreenLanguage(language: string): void {
    this.setUserProperty('screen_language', language);
  }

  setUserPropertiesFromUserState({ account, loginType }: UserStateModel): void {
    if (account) {
      // Without an account, the id and the account's properties stay as they were.
      this.setUserId(account.customerId);
      this.setUserProperties(accountProperties(account));
    }
    this.setUserProperty('user_registered', 'y');
    if (loginType) this.setUserProperty('user_login_method', loginType === LoginType.Shop ? 'shop' : 'zelvo');
  }

  /** The plugin keeps what it was told until it is told otherwise, also for the next person. */
  forgetCustomer(): void {
    if (!this.sendEventsToNativePlugin) return;
    Firebase.setUserId({ userId: null }).catch(ignore);
    // Calls the plugin directly, because setUserProperty would drop the null that clears a value.
    for (const name of CUSTOMER_PROPERTIES) Firebase.setUserProperty({ name, value: null }).catch(ignore);
  }

  setUserPropertiesFromCardsState(): void {
    const cards: CardsStateModel | undefined = this.store.selectSnapshot(CARDS);
    // Without a cards state both properties keep their values.
    if (!cards) return;
    this.setUserProperty('employee_discount_card', stringFromBoolean(cards.employeeDiscountCard));
    this.setUserProperty('user_zelvo_connected', stringFromBoolean(cards.zelvo));
  }
}
