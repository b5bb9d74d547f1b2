import { inject, Injectable } from '@angular/core';
import { SetShopUsername } from '@app/auth/biometrics/biometrics.actions';
import { SecureStoragePlugin } from '@common/plugins/plugins';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';
import { from, map, type Observable } from 'rxjs';
import { ENVIRONMENT } from '../environment/environment';
import { SetSentryBreadcrumb } from '../notifications/notifications.actions';

interface LoginCredentials {
  username: string;
  password: string;
}

const { APP_LOGIN_CREDENTIALS } = ENVIRONMENT.STORAGE_KEYS;

const answerOf = <T, F>(call: Promise<{ value: T }>, onFailure: F) =>
  from(
    call.then(
      ({ value }) => value,
      () => onFailure,
    ),
  );

/** The phone's keychain. The streams give one value and never fail: null or false stands for a failure. */
@Injectable({ providedIn: 'root' })
export class SecureStorageService {
  private readonly store = inject(Store);

  get(key: string): Observable<string | null> {
    return answerOf(this.getFromPlugin(key), null);
  }

  set(key: string, value: string): Observable<boolean> {
    return answerOf(SecureStoragePlugin.set({ key, value }), false);
  }

  remove(key: string): Observable<boolean> {
    return answerOf(SecureStoragePlugin.remove({ key }), false);
  }

  clear(): Observable<boolean> {
    return answerOf(SecureStoragePlugin.clear(), false);
  }

  getFromPlugin(key: string): Promise<{ value: string }> {
    return SecureStoragePlugin.get({ key });
  }

  setToPlugin(key: string, value: string): void {
    SecureStoragePlugin.set({ key, value }).catch(ignore);
  }

  saveLoginCredentials(username: string, password: string): void {
    this.setToPlugin(APP_LOGIN_CREDENTIALS, JSON.stringify({ username, password }));
    this.store.dispatch(new SetShopUsername(username));
  }

  getLoginCredentials(): Observable<LoginCredentials | null> {
    return this.get(APP_LOGIN_CREDENTIALS).pipe(map((text) => this.parseLoginCredentials(text)));
  }

  private parseLoginCredentials(text: string | null): LoginCredentials | null {
    try {
      return text ? (JSON.parse(text) as LoginCredentials) : null;
    } catch (error) {
      // Only the error's name: its message quotes the text, and that holds the password.
      const message = (error as Error).name;
      this.store.dispatch(new SetSentryBreadcrumb({ action: 'Function => parseLoginCredentials', message }));
      return null;
    }
  }
}
