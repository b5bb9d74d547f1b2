import { SETTINGS } from '@app/core/environment/settings';
import { DisplayLoadingSpinner } from '@app/shell/app/app.actions';
import { AppSelectors } from '@app/shell/app/app.selectors';
import { IabChangedUrl, IabLoad, IabPostClose } from '@app/shell/in-app-browser/in-app-browser.actions';
import { PostLogout } from '@common/auth/common-auth.actions';
import { ZvidCasLogout } from '../auth.actions';
import { ANNA, fail, type SignInApp, startSignIn } from '../auth.testing';
import { GetAccount, GetDeliveryAddresses } from './user.actions';

const { host, loyaltyHost } = SETTINGS;

let app: SignInApp;

beforeEach(async () => {
  app = await startSignIn();
  await app.signIn(ANNA);
});

afterEach(() => {
  SETTINGS.loyaltyHost = loyaltyHost;
});

it('keeps the account when it cannot be loaded again, and passes the server’s words on', () => {
  app.store.dispatch(new GetAccount());
  fail(app.request('/account'), 500, { errorType: 'ServerError', message: 'Later, please' });
  expect([app.user().account, app.messages().at(-1)]).toEqual([ANNA, 'Later, please']);
});

it('takes an account that has lost or gained its loyalty card', () => {
  for (const zelvo of [undefined, '999']) {
    app.store.dispatch(new GetAccount());
    app.request('/account').flush({ ...ANNA, zelvo });
    expect(app.user().account?.zelvo).toBe(zelvo);
  }
});

it('keeps the addresses when they cannot be loaded again, and ends the spinner either way', () => {
  const addresses = [{ id: '1', addressType: 'NORMAL' }];
  const failed = vi.fn();
  for (const status of [200, 500]) {
    app.store.dispatch([new DisplayLoadingSpinner(), new GetDeliveryAddresses()]).subscribe({ error: failed });
    fail(app.request('/shipping'), status, { addresses });
    expect([app.user().deliveryAddresses, app.store.selectSnapshot(AppSelectors.loading)]).toEqual([addresses, false]);
  }
  expect(failed).toHaveBeenCalledOnce();
});

it('reads the account again when the profile page closes, unless its customer has gone', () => {
  app.store.dispatch([new IabLoad({ url: host, type: 'user_profile' }), new IabPostClose()]);
  app.request('/account');
  app.store.dispatch([new PostLogout('Shop'), new IabPostClose()]);
  expect(app.requests()).toEqual([]);
});

it.each([
  [`${host}/fr/zvid/onboarding/2`, 1],
  ['https://id.zelvo.example/de/onboarding', 1],
  ['http://id.zelvo.example/de/onboarding', 0],
  ['https://zelvo.example.evil.example/de/onboarding', 0],
  [`${host}/de/agb.html`, 0],
])('signs out of the loyalty programme after a page closed at %s: %i', (url, times) => {
  SETTINGS.loyaltyHost = 'https://www.zelvo.example';
  const logouts = app.watch(ZvidCasLogout);
  app.store.dispatch([new IabChangedUrl(url), new IabPostClose()]);
  expect(logouts).toHaveLength(times);
});
