import { TestBed } from '@angular/core/testing';
import { USER } from '@app/auth/user/user.selectors';
import { SETTINGS } from '@app/core/environment/settings';
import { DEVICE } from '@common/device/device.selectors';
import { crashReporter } from '@common/recording/crash-reporter';
import { elapse, startApp, type TestApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { FloodlightFootprintService } from './floodlight-footprint.service';
import {
  IabChangedUrl,
  IabClose,
  IabDevDeeplinkTrigger,
  IabInterceptedUrl,
  IabLoad,
  IabPostClose,
  IabPostCloseInfo,
} from './in-app-browser.actions';
import { IabType } from './in-app-browser.model';
import { InAppBrowserSelectors } from './in-app-browser.selectors';
import { InAppBrowserService } from './in-app-browser.service';

const HOST = SETTINGS.host;
const PAGE = `${HOST}/de/page`;

let app: TestApp;

beforeEach(async () => {
  app = await startApp();
  TestBed.inject(InAppBrowserService).addIabListeners();
  await elapse();
});

async function load(options: Partial<IabLoad['options']> = {}) {
  app.store.dispatch(new IabLoad({ url: PAGE, ...options }));
  await elapse();
}

const isVisible = () => app.store.selectSnapshot(InAppBrowserSelectors.visible);

describe('the in-app browser', () => {
  it.each([
    [IabType.typeUserProfile, 'app.general.close'],
    [IabType.typeRating, 'app.general.cancel'],
    [undefined, 'app.general.cancel'],
  ])('opens a page of type %s with the button %s', async (type, closeButtonTitle) => {
    await load({ type });
    expect(bridge.callsOf('BrowserPro.loadUrl')).toEqual([{ url: `${PAGE}?source=app` }]);
    expect(bridge.callsOf('BrowserPro.open')).toMatchObject([{ closeButtonTitle }]);
  });

  it.each([
    ['the person', () => bridge.emit('BrowserPro.close')],
    ['the app', () => void app.store.dispatch(new IabClose())],
  ])('is visible until %s closes it, and then tells what has closed', async (_, close) => {
    const closed = app.watch(IabPostCloseInfo);
    await load({ type: IabType.typeUserProfile });
    bridge.emit('BrowserPro.inAppBrowserInterceptor', { url: 'app://intercepted' });
    bridge.emit('BrowserPro.loadstop', { url: PAGE });
    expect(isVisible()).toBe(true);

    close();
    expect(isVisible()).toBe(false);
    expect(closed).toEqual([{ iabData: { url: 'app://intercepted', type: 'user_profile' } }]);
  });

  it('is not visible for an unseen page, nor when it fails to open', async () => {
    await load({ invisible: true });
    expect([isVisible(), bridge.callsOf('BrowserPro.open')]).toEqual([false, []]);

    bridge.fail('BrowserPro.open');
    await load();
    expect(isVisible()).toBe(false);
  });

  it.each([
    [900_000, true],
    [900_001, false],
  ])('after a pause of %i ms is still open: %s', async (pause, open) => {
    await load();
    await app.pauseFor(pause);
    expect(isVisible()).toBe(open);
  });

  it('reports failed pages and pages of the app store without their secrets', () => {
    const sink = { addBreadcrumb: vi.fn(), captureException: vi.fn(), captureEvent: vi.fn(), setUser: vi.fn() };
    crashReporter.connect(sink);
    vi.clearAllMocks();
    bridge.emit('BrowserPro.loaderror', { message: 'Timeout', url: `${PAGE}?access_token=SECRET` });
    bridge.emit('BrowserPro.loadstop', { url: PAGE });
    bridge.emit('BrowserPro.loadstop', { url: 'https://play.google.com/store?code=SECRET' });

    const message = `Load error with message: "Timeout" for url: "${PAGE}?access_token=[hidden]"`;
    expect(sink.addBreadcrumb.mock.calls).toMatchObject([[{ data: { message } }]]);
    expect(sink.captureException.mock.calls).toMatchObject([
      [{ name: 'IABGooglePlayUrlOpenedError' }, { tags: { url: 'https://play.google.com/store?code=[hidden]' } }],
    ]);
  });
});

describe('the dialog of a desktop browser', () => {
  const LINK = `${HOST}/apps/vemo-app`;

  it.each<[string, string[], object[]]>([
    ['', ['Close'], []],
    [PAGE, ['Close'], [new IabChangedUrl(PAGE)]],
    ['', ['Close with Deeplink'], []],
    [`${LINK}/cart`, ['Close with Deeplink'], [new IabInterceptedUrl(`${LINK}/cart`)]],
    [
      `${PAGE}?code=T`,
      ['Close with Deeplink', 'ZVID Login'],
      [new IabInterceptedUrl(`${LINK}/zvid-login/success?code=T`)],
    ],
    ['no address', ['Close with Deeplink', 'ZVID Logout'], [new IabInterceptedUrl(`${LINK}/zvid-logout/success`)]],
  ])('answered with "%s" and %j reports that and then the closing', async (url, taps, reports) => {
    const dispatched = app.watch(IabChangedUrl, IabInterceptedUrl, IabPostClose);
    app.store.dispatch(new IabDevDeeplinkTrigger());
    await vi.waitUntil(() => app.dialogs().length);
    for (const tap of taps) {
      const button = app
        .dialogs()
        .at(-1)
        ?.buttons?.find(({ text }) => text === tap);
      await button?.handler?.({ url });
      await elapse(500);
    }
    expect(dispatched).toStrictEqual([...reports, new IabPostClose()]);
  });
});

describe('the footprint', () => {
  const footprint = () => TestBed.inject(FloodlightFootprintService);

  it.each([
    ['https://www.localhost/a?source=x#b', undefined, 'https://www.localhost/a?source=app#b'],
    ['https://localhost/?ffoid=old', { customerId: '1' }, 'https://localhost/?ffoid=1&source=app'],
    ['https://localhost', { customerId: '1', customerCsmId: '2' }, 'https://localhost/?ffoid=2&source=app'],
    ['https://NotLocalhost?a b', { customerId: '1' }, 'https://NotLocalhost?a b'],
    ['https://localhost@evil.example', { customerId: '1' }, 'https://localhost@evil.example'],
  ])('turns %s for %j into %s', (url, account, decorated) => {
    app.patchState(USER, { account: account && { onlineId: '', ...account } });
    expect(footprint().addUrlParameters(url)).toBe(decorated);
  });

  it.each([
    ['https://ads.example', true, ['https://ads.example/ddm/fls/z/a=x%20y;b=%3B1;']],
    ['https://ads.example', false, []],
    ['', true, []],
  ])('reports a conversion to "%s" from a phone (%s)', (conversionHost, isRealDevice, sent) => {
    vi.spyOn(SETTINGS, 'conversionHost', 'get').mockReturnValue(conversionHost);
    app.patchState(DEVICE, { isRealDevice });
    footprint().sendUserTrackingRequest([
      ['a', 'x y'],
      ['b', ';1'],
    ]);
    expect(app.requests(';').map(({ request }) => request.url)).toEqual(sent);
  });
});
