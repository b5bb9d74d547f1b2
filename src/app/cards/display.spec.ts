import { TestBed } from '@angular/core/testing';
import { elapse, startApp, type TestApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { render } from '@testing/render';
import type { RechargeStatus } from './cards.model';
import { AmountPipe, CardNumberFormattingPipe, RekaProgressPipe, ThousandSeparatorPipe } from './cards.pipes';
import { BarcodeComponent } from './parts/barcode.component';
import { BrightnessService } from './section/brightness.service';
import { cardPose } from './slider/slides';
import { TILES, tilesOverLimit } from './top-up/blocks';

it.each([
  [null, ''],
  [999, '999'],
  [1_234_567, "1'234'567"],
  [1234.5678, "1'234.5678"],
  [-123, '-123'],
  [-1234, "-1'234"],
])('sets off the thousands of %s', (value, shown) => {
  expect(new ThousandSeparatorPipe().transform(value)).toBe(shown);
});

it('formats amounts, card numbers and progress', () => {
  expect(new AmountPipe().transform(123_450)).toBe('1,234.50');
  expect(new AmountPipe().transform(500, 2)).toBe('05.00');
  expect(new CardNumberFormattingPipe().transform('2501447709123')).toBe('2501 4477 0912 3');
  expect(new CardNumberFormattingPipe().transform('250144770912')).toBe('250144770912');
  expect(new RekaProgressPipe().transform({ amountExchanged: 5, amountMax: 0, amountCurrency: 'CHF' })).toBe(0);
});

it.each([
  ['the year', { exchangableAmountFromYearlyLimit: 3000 }, [], [1, 2, 3]],
  ['the year', { exchangableAmountFromYearlyLimit: 3000 }, [2], [1]],
  ['the card', { digitalPaymentCardBalance: 47_001 }, [], [1, 2]],
  ['one conversion', {}, [1], [1, 2, 3, 4]],
  ['one conversion', { maxBlocks: 0 }, [], []],
])('within the limit of %s (%o), beside the tiles %o there is room for %o', (_, limits, chosen, free) => {
  const status = {
    maxBlocks: 5,
    amountPerBlock: 1000,
    exchangableAmountFromYearlyLimit: 90_000,
    digitalPaymentCardBalance: 0,
    digitalPaymentCardBalanceMax: 50_000,
    ...limits,
  } as RechargeStatus;
  expect(TILES.filter((tile) => !tilesOverLimit(status, chosen).includes(tile))).toEqual(free);
});

it.each([
  [-0.5, 0.85, 10, 'right center'],
  [0.5, 0.85, -10, 'left center'],
  [1.5, 0.7, -20, 'left center'],
])('poses a card %f slides from the middle', (offset, scale, shift, origin) => {
  expect(cardPose(offset)).toEqual({
    scale: expect.closeTo(scale) as number,
    shift: expect.closeTo(shift) as number,
    origin,
  });
});

it('draws a barcode again for a new number, and none for a number that cannot be encoded', async () => {
  await startApp();
  const { all, set } = render(BarcodeComponent, { code: '1600471100002018', barcodeType: 'ITF' });
  const bars = () => all('path')[0]?.getAttribute('d');
  const first = bars();
  set({ code: '1600471100002026' });
  expect(bars()).toMatch(/^M0/);
  expect(bars()).not.toBe(first);
  set({ code: '160' });
  expect(all('svg')).toEqual([]);
});

describe('the brightness', () => {
  const levels = () => bridge.callsOf('ScreenBrightness.setBrightness').map(({ brightness }) => brightness);
  let app: TestApp;

  beforeEach(async () => {
    app = await startApp();
    bridge.answer('ScreenBrightness.getBrightness', () => ({ brightness: levels().at(-1) ?? 0.3 }));
  });

  it('is given back once, after the last of two cards pages', async () => {
    const brightness = TestBed.inject(BrightnessService);
    const leaveFirst = brightness.raise();
    await elapse();
    const leaveSecond = brightness.raise();
    leaveFirst();
    await elapse();
    leaveSecond();
    await elapse();
    expect(levels()).toEqual([1, 0.3]);
  });

  it('is given back while the app is left, and raised again over what the phone has set meanwhile', async () => {
    const leave = TestBed.inject(BrightnessService).raise();
    await elapse();
    bridge.answer('ScreenBrightness.getBrightness', () => ({ brightness: 0.6 }));
    await app.pauseFor(10);
    leave();
    await elapse();
    expect(levels()).toEqual([1, 0.3, 1, 0.6]);
  });

  it('is not touched when it cannot be read', async () => {
    bridge.fail('ScreenBrightness.getBrightness');
    const leave = TestBed.inject(BrightnessService).raise();
    await elapse();
    leave();
    await elapse();
    expect(levels()).toEqual([]);
  });
});
