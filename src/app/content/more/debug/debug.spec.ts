import { TestBed } from '@angular/core/testing';
import { ANNA, BEN, startSignIn } from '@app/auth/auth.testing';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { SETTINGS } from '@app/core/environment/settings';
import { PostLogout } from '@common/auth/common-auth.actions';
import { elapse, startApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { injectBrowserTools } from './browser-tools';
import { injectChangeEnvironment } from './change-environment';
import { STORAGE_TOOLS } from './storage-tools';

const TAP = new Event('click');
const OTHER_HOST = 'https://other.example';

afterEach(() => {
  Object.assign(ENVIRONMENT.API, { HOST: SETTINGS.host });
  Object.assign(ENVIRONMENT.URLS, { HOST: SETTINGS.host });
});

it('switches the host only when the session has ended, and the next login is the new host’s own', async () => {
  const app = await startSignIn();
  await app.signIn(ANNA);
  app.passSessionCheck();
  app.skipOpenRequests();

  void TestBed.runInInjectionContext(injectChangeEnvironment)(OTHER_HOST);
  app.request(`${SETTINGS.host}${ENVIRONMENT.API.BASE}/oauth/revoke`).flush({ success: true });
  await elapse();
  expect(ENVIRONMENT.API.HOST).toBe(SETTINGS.host);

  app.store.dispatch(new PostLogout('Shop'));
  await elapse(5000);
  const toOtherHost = app.requests().filter(({ request }) => request.url.startsWith(OTHER_HOST));
  expect(toOtherHost).not.toHaveLength(0);
  expect(toOtherHost.filter(({ request }) => request.headers.has('Authorization'))).toEqual([]);

  app.store.dispatch({
    type: '[Auth] get oAuth token with shop-login credentials',
    userCredentials: { username: BEN.email, password: 'secret' },
  });
  expect(app.request('/oauth/token').request.url).toBe(`${OTHER_HOST}/rest/oauth/token`);
});

it('dumps encrypted entries by their key alone, and the others without secrets', async () => {
  const lines = vi.spyOn(console, 'info').mockReturnValue();
  bridge.stored.set('STATE_auth', '{"loginType":"Shop"}');
  bridge.stored.set('STATE_cards', '{"balance":20}');
  bridge.stored.set('STATE_user', '{"zelvo":"2501234567890"}');
  bridge.stored.set('long', 'x'.repeat(150));

  await STORAGE_TOOLS.storageDump.run(TAP);

  expect(lines.mock.calls.flat()).toEqual([
    '[storage.dump] key: STATE_auth',
    '[storage.dump] key: STATE_cards',
    '[storage.dump] key: STATE_user value (truncated): {"zelvo":"[hidden]"}',
    `[storage.dump] key: long value (truncated): ${'x'.repeat(100)}`,
  ]);
});

it('shows the browser’s events without their tokens, and as text', async () => {
  const app = await startApp();
  await TestBed.runInInjectionContext(injectBrowserTools)['browserProAddListeners']?.run(TAP);

  bridge.emit('BrowserPro.loadstart', { url: 'https://shop.example/?access_token=SECRET&q=<b>' });

  const message = app.toasts().at(-1)?.message;
  expect(message).toMatch(/^loadstart .*access_token=\[hidden\]/);
  expect(message).not.toMatch(/SECRET|<b>/);
});
