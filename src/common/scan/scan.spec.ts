import { elapse, startApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { DuplicateFilter, typedBarcode } from './capture/barcode';
import { classify } from './card-code-checks';
import { DidScanCode } from './scan.actions';
import type { ScanResult } from './scan.model';
import { SCANNER } from './scan.selectors';

it.each([
  ['7610200011435', 'ZELVO'],
  ['4006381333900', 'ZELVO'],
  ['7610200011436', 'UNKNOWN'],
  ['036000291452', 'UNKNOWN'],
  ['76102000114350', 'UNKNOWN'],
  ['761 200011435', 'UNKNOWN'],
  ['7610200011435\n', 'UNKNOWN'],
  ['1650212345678901', 'GIFTCARD'],
  ['1650112345678901', 'UNKNOWN'],
  ['1750212345678901', 'UNKNOWN'],
  ['CPP12345abcde', 'EMPLOYEE_DISCOUNT_CARD'],
  ['cpp12345abcde', 'UNKNOWN'],
  ['CPP12345abcd', 'UNKNOWN'],
  ['CPP12345-bcde', 'UNKNOWN'],
  ['https://vemo.example/p/1?a=b', 'URL'],
  ['//vemo.ch', 'URL'],
  ['http://localhost:8100', 'URL'],
  ['//localhost', 'URL'],
  ['www.vemo.example', 'UNKNOWN'],
  ['https://vemo.c', 'UNKNOWN'],
  ['https://vemo.example/a b', 'UNKNOWN'],
])('classifies %j as %s', (code, type) => expect(classify(code)).toBe(type));

it.each([
  ['7 610200 011435', '7610200011435', 'ean13Upca'],
  ['036000291452', '0036000291452', 'ean13Upca'],
  ['761020001143', '761020001143', 'ean13Upca'],
  ['9638 5074', '96385074', 'ean8'],
  ['1650212345678901', '1650212345678901', 'interleavedTwoOfFive'],
  [' CPP12345abcde ', 'CPP12345abcde', 'code128'],
  ['https://vemo.example/p/1', 'https://vemo.example/p/1', 'qr'],
])('takes the typed %j as %s in %s', (typed, code, symbology) =>
  expect(typedBarcode(typed)).toEqual({ code, symbology }),
);

it('holds each code back for 2000 ms, whatever is seen in between', async () => {
  vi.useFakeTimers();
  const filter = new DuplicateFilter();
  const see = (...codes: string[]) => filter.firstNew(codes.map((code) => ({ code, symbology: 'qr' })))?.code;

  expect([see('a', 'b'), see('b'), see('a', 'c')]).toEqual(['a', undefined, 'c']);
  await elapse(1999);
  expect(see('a')).toBeUndefined();
  await elapse(1);
  expect(see('a')).toBe('a');
});

it('stores the history encrypted, and comes back closed', async () => {
  const result: ScanResult = {
    code: '1650212345678901',
    symbology: 'code128',
    date: '2027-01-04T08:00:00.000Z',
    codeType: 'GIFTCARD',
  };
  const app = await startApp();
  app.patchState(SCANNER, { status: 'ACTIVE' });
  app.store.dispatch(new DidScanCode(result));
  await elapse(3000);
  const writes = bridge.callsOf<{ value: string }>('PersistentStorage.set');
  expect(writes.filter(({ value }) => value.includes(result.code))).toMatchObject([{ encrypted: true }]);

  const { store } = await startApp();
  expect(store.selectSnapshot(SCANNER)).toMatchObject({ status: 'CLOSED', history: [result], recentlyScanned: result });
});

it('forgets the oldest scans once there are fifty', async () => {
  const app = await startApp();
  const scan = (code: string): ScanResult => ({ code, symbology: 'qr', date: '', codeType: 'UNKNOWN' });
  for (let number = 1; number <= 51; number++) app.store.dispatch(new DidScanCode(scan(`${number}`)));

  const { history } = app.store.selectSnapshot(SCANNER);
  expect(history).toHaveLength(50);
  expect(history.at(-1)).toEqual(scan('51'));
});
