import { TestBed } from '@angular/core/testing';
import { SecureStorageService } from '@app/core/storage/secure-storage.service';
import { RemoveOverlay } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { LoginComplete } from '@common/auth/common-auth.actions';
import { elapse, startApp } from '@testing/app';
import { AuthFailed, GetTokenFromTempRefreshToken, GetTokenShopLogin, Logout } from '../../auth.actions';
import { LoginType } from '../../auth.model';
import type { BiometricAuthType } from '../../biometrics/biometrics.model';
import { BIOMETRICS } from '../../biometrics/biometrics.selectors';
import { ShopLoginService } from './shop-login.service';

const ANNA = { username: 'anna@vemo.example', password: 'erdbeere' };
const COMPLETE = new LoginComplete(false, LoginType.Shop);

async function submit(biometricAuthType: BiometricAuthType | null, biometricAuthUsername: string | null) {
  const app = await startApp();
  app.patchState(BIOMETRICS, { biometricAuthType, biometricAuthUsername });
  const saved = vi.spyOn(TestBed.inject(SecureStorageService), 'saveLoginCredentials').mock.calls;
  TestBed.inject(ShopLoginService).signIn(ANNA);
  const follow = async (...actions: object[]) => {
    actions.forEach((action) => app.store.dispatch(action));
    await elapse();
  };
  return { ...app, saved, follow };
}

it.each<[BiometricAuthType | null, string | null, string | undefined, string | undefined, boolean]>([
  ['face', null, 'app.login.biometric.enable', 'app.general.yes', true],
  ['face', null, 'app.login.biometric.enable', 'app.general.no', false],
  ['touch', 'ben@vemo.example', 'app.login.biometric.enable.override', 'app.general.yes', true],
  ['touch', 'ben@vemo.example', 'app.login.biometric.enable.override', undefined, false],
  ['touch', ANNA.username, undefined, undefined, true],
  ['none', ANNA.username, undefined, undefined, false],
  [null, null, undefined, undefined, false],
])('a phone with %s that knows %s asks %s, hears %s, and keeps: %s', async (type, known, question, answer, keeps) => {
  const app = await submit(type, known);
  await app.follow(COMPLETE);
  const [dialog] = app.dialogs();
  void dialog?.buttons?.find(({ text }) => text === answer)?.handler?.(undefined);
  app.store.dispatch(new RemoveOverlay(RouteType.Alert));
  await elapse();

  expect(dialog?.message).toBe(question);
  expect(app.saved).toEqual(keeps ? [[ANNA.username, ANNA.password]] : []);
});

it.each<[string, object[]]>([
  ['a renewal', [new LoginComplete(true, LoginType.Shop)]],
  ['a login with the loyalty id', [new LoginComplete(false, LoginType.ZelvoId)]],
  ['a registration', [new GetTokenFromTempRefreshToken({ refresh_token: 'r', loginType: LoginType.Shop }), COMPLETE]],
  ['a login with other credentials', [new GetTokenShopLogin({ username: 'noah', password: 'zopf' }), COMPLETE]],
  ['a login that follows a failure', [new AuthFailed(), COMPLETE]],
  ['a login that follows refused terms', [new Logout(), COMPLETE]],
])('keeps nothing after %s', async (_, actions) => {
  const app = await submit('face', ANNA.username);
  await app.follow(...actions);
  expect(app.saved).toEqual([]);
});
