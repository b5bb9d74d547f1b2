import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { crashReporter } from '@common/recording/crash-reporter';
import { elapse, startApp, type TestApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { rest } from '../http/rest';
import type { RestError } from '../http/rest-error.model';
import { IP_LOCKOUT } from './ip-lockout.selectors';
import { IpLockoutService } from './ip-lockout.service';

let app: TestApp;

/** Resolves with the message that the caller gets. */
async function failCall(status = 451) {
  let message = '';
  TestBed.inject(HttpClient)
    .get(rest`/account`)
    .subscribe({ error: (failure: RestError) => (message = failure.message) });
  app.request('/account').error(new ProgressEvent('error'), { status });
  await elapse();
  return message;
}

/** Answers one round of probes, leaving a host silent where no answer is given, and waits for the next round. */
async function probe(imageHost?: object, webHost?: object) {
  const [myIp, pixel] = [app.request('/myip.json'), app.request('/img/pixel.json')];
  if (imageHost) myIp.flush(imageHost);
  if (webHost) pixel.flush(webHost);
  await elapse(5000);
}

const watchModal = () => vi.spyOn(IpLockoutService.prototype, 'showIpLockoutUi').mockReturnValue();

it.each([
  [{ userip: '1.2.3.4' }, '1.2.3.4', { myIp: '1.2.3.4', ipLockoutType: 'GeoReputation' }],
  [{}, 'invalid_ip', { myIp: 'invalid_ip', ipLockoutType: 'GeoReputation' }],
  [undefined, '', { ipLockoutType: 'Blacklist' }],
])(
  'with the image host answering %j, is locked once and until the web host answers',
  async (imageHost, userip, tags) => {
    const [modal, report] = [watchModal(), vi.spyOn(crashReporter, 'captureError')];
    app = await startApp();
    await failCall();
    await failCall(0);
    await probe(imageHost);
    await probe(imageHost);
    expect(app.store.selectSnapshot(IP_LOCKOUT)).toMatchObject({ ipLockout: true, userip });
    expect(modal).toHaveBeenCalledOnce();
    const reports = report.mock.calls.map(([error, details]) => [String(error), details?.tags]);
    expect(reports).toEqual([['IpLockoutError: IP lockout detected', { deviceId: 'device-1', ...tags }]]);

    await probe(imageHost, { reachable: true });
    expect([app.store.selectSnapshot(IP_LOCKOUT).ipLockout, app.requests()]).toEqual([false, []]);
  },
);

it('calls it a broken connection when nobody answers, and a lockout once the web host alone is silent', async () => {
  const modal = watchModal();
  app = await startApp();
  expect(await failCall(0)).toBe('app.http.connectionFailed');
  await probe();
  expect([modal.mock.calls, app.requests()]).toEqual([[], []]);

  await failCall(0);
  await probe({ userip: '1.2.3.4' });
  expect(await failCall(0)).toBe('app.ipLockout.info.heading');
  expect(modal).toHaveBeenCalledOnce();
});

it('takes silence for no lockout in the background, and other failures for none at all', async () => {
  const modal = watchModal();
  app = await startApp();
  await failCall(500);
  expect(app.requests()).toEqual([]);

  bridge.answer('App.getState', () => ({ isActive: false }));
  await failCall();
  await probe();
  expect([modal.mock.calls, app.requests()]).toEqual([[], []]);
});

it('never starts locked, and keeps naming the client when told to', async () => {
  bridge.stored.set('STATE_ip_lockout', '{"ipLockout":true,"userip":"1.2.3.4","isXClientIdRequestHeaderSet":true}');
  app = await startApp();
  expect(app.store.selectSnapshot(IP_LOCKOUT)).toMatchObject({ ipLockout: false, userip: '1.2.3.4' });
  await failCall();
  expect(app.request('/myip.json').request.headers.get('X-Client-ID')).toBe('APP_VEMOCH');
});
