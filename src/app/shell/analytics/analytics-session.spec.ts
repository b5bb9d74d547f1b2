import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AuthComplete, SessionEnded } from '@app/auth/auth.actions';
import { AUTH } from '@app/auth/auth.selectors';
import { GetAccount } from '@app/auth/user/user.actions';
import type { Account } from '@app/auth/user/user.model';
import { USER } from '@app/auth/user/user.selectors';
import { CreateEmployeeDiscountCard, DeleteEmployeeDiscountCard } from '@app/cards/cards.actions';
import { CARDS } from '@app/cards/cards.selectors';
import { SETTINGS } from '@app/core/environment/settings';
import { Capacitor } from '@capacitor/core';
import { LoginFailed, PostLogout } from '@common/auth/common-auth.actions';
import { SetRingerMode } from '@common/device/device.actions';
import { DEVICE } from '@common/device/device.selectors';
import { SetActiveLanguage } from '@common/i18n/common-i18n.actions';
import { elapse, startApp, type TestApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { I18N } from '../i18n/i18n.selectors';
import { SetScreen } from './analytics.actions';
import { bootstrap, event, sentEvents, sentProperties } from './analytics.testing';

const ADDRESS = 'https://ads.example/ddm/fls/z/';
const settings = { ...SETTINGS };
const account: Account = { customerId: '42', customerCsmId: 'csm 7', onlineId: 'o' };

let app: TestApp;

/** Answers every request for the account that is under way. */
async function sendAccount(sent: Account | null = account) {
  app.requests('/account').forEach((request) => request.flush(sent));
  await elapse();
}

beforeEach(async () => {
  Object.assign(SETTINGS, { conversionHost: 'https://ads.example', advertiserId: '77' });
  bridge.answer('Advertising.getAdvertisingIdentifier', () => ({ advertisingIdentifier: 'ad-1' }));
  app = await startApp();
});

afterEach(() => void Object.assign(SETTINGS, settings));

/** Takes the pairs of the conversion requests that are under way. */
const conversions = () =>
  TestBed.inject(HttpTestingController)
    .match(({ url }) => url.includes('/ddm/'))
    .map(({ request }) => request.urlWithParams.replace(ADDRESS, ''));

async function dispatch(...actions: object[]) {
  app.store.dispatch(actions);
  await elapse();
}

/** Starts, and forgets what the start has sent. */
async function started() {
  bootstrap();
  await elapse();
  conversions();
  bridge.restart();
}

describe('the start', () => {
  it('sets the first properties and reports one conversion', async () => {
    app.patchState(DEVICE, { platform: 'android', canVibrate: true });
    app.patchState(I18N, { currentLang: 'fr' });
    vi.spyOn(Math, 'random').mockReturnValue(2 ** -20);
    bootstrap();
    await dispatch(new SetScreen({ url: '/tabs/home', data: { screenType: 'home' } }));

    expect(sentProperties()).toEqual([
      'deviceinfo_vibration=y',
      'logged_in=n',
      'employee_discount_card=n',
      'user_zelvo_connected=n',
      'screen_language=fr',
    ]);
    expect(conversions()).toEqual([
      'u1=anonymous;u2=;u3=ch-fr;u4=other;u5=;u8=not_set;u15=vemo-supermarkt;u27=Android;u30=vemo-supermarkt;' +
        'dc_rdid=ad-1;dc_lat=0;tag_for_child_directed_treatment=0;ordString=9536743.1640625;type=interact;src=77;cat=appstart;',
    ]);
  });

  it('reports no conversion when the advertising id cannot be read', async () => {
    bridge.fail('Advertising.getAdvertisingIdentifier');
    bootstrap();
    await elapse();
    expect(conversions()).toEqual([]);
  });

  it('does not ask for the advertising id when there is nowhere to send it', async () => {
    SETTINGS.conversionHost = '';
    bootstrap();
    await elapse();
    expect([conversions(), bridge.callsOf('Advertising.getAdvertisingIdentifier')]).toEqual([[], []]);
  });

  it('keeps the event of a screen that comes before it', async () => {
    await dispatch(new SetScreen({ url: '/early' }));
    expect(sentEvents()).toEqual([event('screen_view_custom', 'content')]);
  });

  it('lets nothing out of a desktop browser, before it or after', async () => {
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(false);
    bridge.answer('Device.getInfo', () => ({ platform: 'web' }));
    app = await startApp();
    await dispatch(new SetScreen({ url: '/early' }));
    bootstrap();
    app.patchState(USER, { account });
    await dispatch(new SetScreen({ url: '/late' }), new AuthComplete(), new GetAccount());
    await elapse(500);

    const methods = ['logEvent', 'setScreenName', 'setUserId', 'setUserProperty'].map((name) => `Firebase.${name}`);
    expect([...methods, 'Advertising.getAdvertisingIdentifier'].flatMap((name) => bridge.callsOf(name))).toEqual([]);
    expect(conversions()).toEqual([]);
  });
});

describe('user properties', () => {
  it.each([
    [
      {
        titleCode: '0001',
        defaultAddress: { postalCode: '3000' },
        newsletters: [{ isSubscribed: false }, { isSubscribed: true }],
        language: { isocode: 'it' },
        kinfolio: true,
      },
      'user_gender=f user_zip=3000 user_email_subscriber=y user_language=it customer_type=b2c user_member_kinfolio=y user_member_uvalia=n',
    ],
    [
      { titleCode: '0003', uvalia: true },
      'user_gender=company user_email_subscriber=n customer_type=b2b user_member_kinfolio=n user_member_uvalia=y',
    ],
    [{}, 'user_gender= user_email_subscriber=n customer_type= user_member_kinfolio=n user_member_uvalia=n'],
  ])('describe the account %#', async (fields, described) => {
    await started();
    app.patchState(USER, { loginType: 'ZelvoId' });
    await dispatch(new GetAccount());
    await sendAccount({ ...account, ...fields });

    expect(bridge.callsOf('Firebase.setUserId')).toEqual([{ userId: '42' }]);
    expect(sentProperties().join(' ')).toBe(`user_ccrgp_id=42 ${described} user_registered=y user_login_method=zelvo`);
  });

  it('follow the language, the ringer and the cards', async () => {
    app.patchState(CARDS, { zelvo: { zelvoId: '1' } });
    await started();

    await dispatch(new SetActiveLanguage('it'), new SetRingerMode('silent'), new DeleteEmployeeDiscountCard());
    app.patchState(CARDS, { zelvo: null });
    app.store.dispatch(new CreateEmployeeDiscountCard('1'));
    await vi.waitFor(() => app.passSessionCheck());
    (await vi.waitFor(() => app.request('/create'))).flush({ employeeDiscountCard: {} });
    await elapse();

    expect(sentProperties()).toEqual([
      'screen_language=it',
      'settings_ringermode=silent',
      'employee_discount_card=n',
      'user_zelvo_connected=y',
      'employee_discount_card=y',
      'user_zelvo_connected=n',
    ]);
  });
});

describe('signing in and out', () => {
  beforeEach(started);

  it.each([
    ['de', 'ch-de'],
    ['en', 'en'],
  ] as const)('reports a login once, with a conversion in %s', async (currentLang, sentAs) => {
    app.patchState(I18N, { currentLang });
    await dispatch(new SetScreen({ url: '/in?code=1234', data: { screenType: 'login' } }));
    await dispatch(new AuthComplete(), new AuthComplete(true), new GetAccount());
    await sendAccount();
    await elapse(500);

    expect(sentEvents().map(({ name }) => name)).toEqual(['screen_view_custom', 'login']);
    const [pairs, ...others] = conversions();
    expect(pairs).toContain(`u1=registered;u2=csm%207;u3=${sentAs};u4=login;u5=;u8=%2Fin%3Fcode%3D%5Bhidden%5D;`);
    expect(pairs).toMatch(/;u27=iOS;.*;cat=login;$/);
    expect(others).toEqual([]);
  });

  it('sends a login and a hasty logout in order, each half a second late', async () => {
    app.patchState(AUTH, { loginType: 'Shop' });
    await dispatch(new AuthComplete());
    await sendAccount();
    await elapse(100);
    await dispatch(new PostLogout('Shop'), new LoginFailed(false, 'ZelvoId'));
    await elapse(399);
    expect(sentProperties().filter((it) => it.startsWith('logged_in'))).toEqual(['logged_in=y', 'logged_in=n']);
    expect(sentEvents()).toEqual([event('login_fail', 'other', { method: 'ZelvoId' })]);

    await elapse(101);
    expect(sentEvents().slice(1)).toEqual([
      event('login', 'login', { method: 'Shop' }),
      event('logout_success', 'other', { method: 'Shop' }),
    ]);
  });

  it('leaves no card of one customer to the next', async () => {
    app.patchState(CARDS, { zelvo: { zelvoId: '1' } });
    await dispatch(new SessionEnded());
    expect(sentProperties()).toContain('user_employeecard_added=null');
    expect(sentProperties()).toContain('user_zelvo_connected=n');
  });

  it.each([
    ['a renewed token', true, account, []],
    ['a login whose account did not come', false, null, ['login_fail']],
  ])('takes an account after %s for no login', async (_, tokenRefresh, first, events) => {
    await dispatch(new AuthComplete(tokenRefresh));
    await sendAccount(first);
    await dispatch(new GetAccount());
    await sendAccount();
    await elapse(500);

    expect([sentEvents().map(({ name }) => name), conversions()]).toEqual([events, []]);
    expect(sentProperties()).toContain('user_ccrgp_id=42');
  });
});
