import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { USER } from '@app/auth/user/user.selectors';
import { CART } from '@app/cart/cart.selectors';
import { IP_LOCKOUT } from '@app/core/ip-lockout/ip-lockout.selectors';
import { TrackPromotionEvent } from '@app/shell/analytics/analytics.actions';
import { CMS } from '@app/shell/cms/cms.selectors';
import { NETWORK } from '@common/network/network.selectors';
import { elapse, startApp, type TestApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { HeaderComponent } from './header.component';

let app: TestApp;

beforeEach(async () => (app = await startApp()));

async function showHeader(inputs: Partial<Record<keyof HeaderComponent, unknown>> = {}) {
  const fixture = TestBed.createComponent(HeaderComponent);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  const header = fixture.nativeElement as HTMLElement;
  const settle = async (ms = 0) => {
    TestBed.tick();
    await elapse(ms);
  };
  await settle();
  const find = <T extends HTMLElement>(selector: string) => header.querySelector(selector) as T;
  return { component: fixture.componentInstance, find, settle };
}

describe('the notice strip', () => {
  const crisisBanner = { id: 'storm', text: 'Storm', color: 'warning' };

  it.each([
    [{ connected: false, maintenanceMode: true }, true, 'app.http.offline'],
    [{ maintenanceMode: true }, true, 'app.http.maintenance.title'],
    [{}, true, 'app.ipLockout.info.explanation'],
    [{}, false, 'Storm'],
  ])('says the most pressing thing: %j, locked out: %s', async (network, ipLockout, text) => {
    app.patchState(NETWORK, network);
    app.patchState(IP_LOCKOUT, { ipLockout });
    app.patchState(CMS, { crisisBanner });
    const { find } = await showHeader();
    expect([find('.strip p').textContent, find('.strip').dataset['color']]).toEqual([text, 'warning']);
  });

  it('keeps the status bar readable, counts a banner as seen once, and starts collapsed again', async () => {
    const views = app.watch(TrackPromotionEvent);
    const { find, settle } = await showHeader();
    const statusBarAfter = async (change: () => void) => {
      change();
      await settle();
      return bridge.callsOf('StatusBar.setStyle').at(-1)?.['style'];
    };
    expect(await statusBarAfter(() => app.patchState(CMS, { crisisBanner }))).toBe('LIGHT');
    expect(await statusBarAfter(() => find('.toggle').click())).toBe('LIGHT');
    expect(await statusBarAfter(() => app.patchState(NETWORK, { connectionType: 'cellular' }))).toBe('LIGHT');
    expect(await statusBarAfter(() => find('.actions button').click())).toBe('LIGHT');
    expect(await statusBarAfter(() => app.patchState(IP_LOCKOUT, { ipLockout: true }))).toBe('DARK');
    expect([find('.toggle').getAttribute('aria-expanded'), views.length]).toEqual(['false', 1]);
  });
});

it.each([
  [false, false, [], { amount: undefined, disabled: false }],
  [true, true, [], { amount: undefined, disabled: false }],
  [true, false, [], { amount: '84.35', disabled: false }],
  [false, true, [{ productId: '1', quantity: 1 }], { amount: undefined, disabled: true }],
])(
  'the cart button, signed in: %s, empty: %s, pending: %j',
  async (isLoggedIn, emptyCart, productsPendingInQueue, shown) => {
    app.patchState(USER, { isLoggedIn });
    app.patchState(CART, {
      emptyCart,
      productsPendingInQueue,
      subTotal: { value: 84.35, currencyIso: 'CHF', formattedValue: '84.35' },
    });
    const { find } = await showHeader({ cartButton: true });
    expect({ amount: find('.amount')?.textContent, disabled: find<HTMLButtonElement>('button').disabled }).toEqual(
      shown,
    );
  },
);

it('passes on one tap of a button in 750 ms', async () => {
  const { component, find, settle } = await showHeader({ titleEndButton: 'app.general.close' });
  let taps = 0;
  component.clickEndButton.subscribe(() => taps++);
  for (const pause of [400, 349, 1, 0]) {
    find('button').click();
    await settle(pause);
  }
  expect(taps).toBe(2);
});

it('does not open the scanner while offline', async () => {
  app.patchState(NETWORK, { isOnline: false });
  const { find } = await showHeader({ scannerButtonHandling: 'add_to_list' });
  find('app-scanner-button button').click();
  expect(app.toasts()).toEqual([{ message: 'app.shoppinglist.scannerbutton.offline.error' }]);
});

/** A text is typed, a number is a pause. */
type Step = string | number | { press: 'Enter' | 'clear' } | { paste: string };

it.each<[Step[], string[]]>([
  [['mi'], []],
  [['mil', 499, 'milk'], ['milk']],
  [
    ['milk', 500, 'milky'],
    ['milk', 'milky'],
  ],
  [[' m ', 499, 'mi', { press: 'Enter' }], []],
  [
    ['milk ', { press: 'Enter' }],
    ['milk ', 'key33press'],
  ],
  [['milk', { press: 'clear' }], ['keyClearpress']],
  [['milk', 499, ''], ['keyClearpress']],
  [[{ paste: 'm' }, 'm'], ['m']],
])('on the search page, %j is reported as %j', async (steps, reports) => {
  await TestBed.inject(Router).navigateByUrl('/search');
  const { component, find, settle } = await showHeader({ searchbar: true });
  const reported: string[] = [];
  component.valueSearch.subscribe((value) => reported.push(value));
  const field = find<HTMLInputElement>('input');

  for (const step of steps) {
    if (typeof step === 'number') await settle(step);
    else if (typeof step === 'string') Object.assign(field, { value: step }).dispatchEvent(new Event('input'));
    else if ('paste' in step)
      field.dispatchEvent(Object.assign(new Event('paste'), { clipboardData: { getData: () => step.paste } }));
    else if (step.press === 'Enter') field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
    else find('[aria-label="app.search.clear"]').click();
    await settle();
  }
  await settle(1000);
  expect(reported).toEqual(reports);
});
