/*
 * Taps the cellar button as four kinds of visitor and compares its pressed state, the logins
 * offered and the dialogs opened. Only the member gets the toggle; the company gets a dialog and
 * no login, even though it is in the club.
 */
import { type Account, TitleCode } from '@app/auth/user/user.model';
import { USER } from '@app/auth/user/user.selectors';
import { startApp } from '@testing/app';
import { render } from '@testing/render';
import { WinelistToolbarComponent } from './winelist-toolbar.component';

it.each<[string, Partial<Account> | undefined, { pressed: string; logins: string[]; dialogs: number }]>([
  ['a guest', undefined, { pressed: 'false', logins: ['UVALIA'], dialogs: 0 }],
  ['a customer outside the club', {}, { pressed: 'false', logins: ['UVALIA'], dialogs: 0 }],
  [
    'a company in the club',
    { uvalia: true, titleCode: TitleCode.Company },
    { pressed: 'false', logins: [], dialogs: 1 },
  ],
  ['a member', { uvalia: true }, { pressed: 'true', logins: [], dialogs: 0 }],
])('the cellar button of %s', async (_who, account, { pressed, logins, dialogs }) => {
  const app = await startApp();
  // An empty account object is truthy, so that row is logged in; only undefined makes a guest.
  app.patchState(USER, { isLoggedIn: !!account, account: account as Account | undefined });
  const toolbar = render(WinelistToolbarComponent, { product: { code: '7', wine: true } });
  const [cellar] = toolbar.all('button');
  cellar?.click();
  toolbar.set();

  // No request has been answered here, so 'true' shows that the button doesn't wait for the
  // server.
  expect(cellar?.getAttribute('aria-pressed')).toBe(pressed);
  expect(app.loginModals()).toEqual(logins);
  expect(app.dialogs()).toHaveLength(dialogs);
});
