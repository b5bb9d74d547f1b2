/*
 * Checks where the first button of the wine club page leads for different logins and accounts.
 * Each case patches the user state, renders the page, clicks and then looks at login windows,
 * membership actions and dialogs.
 */
import { ZvidLogin } from '@app/auth/auth.actions';
import { LoginTriggerType, LoginType } from '@app/auth/auth.model';
import { type Account, TitleCode } from '@app/auth/user/user.model';
import { USER } from '@app/auth/user/user.selectors';
import { elapse, startApp } from '@testing/app';
import { render } from '@testing/render';
import { ClubComponent } from './club.component';

const { Shop, ZelvoId } = LoginType;

describe('the wine club’s button', () => {
  it.each<[string, LoginType | null, Partial<Account>]>([
    ['login', null, {}],
    ['login', Shop, { uvalia: true, uvaliaWithShopLogin: true }],
    ['membership', ZelvoId, {}],
    ['refusal', Shop, { titleCode: TitleCode.Company }],
    ['refusal', ZelvoId, { titleCode: TitleCode.Company }],
    ['nothing', ZelvoId, { uvalia: true }],
  ])('leads to %s with the login %s and the account %j', async (outcome, loginType, account) => {
    const app = await startApp();
    // The state is patched before rendering, so that the page is drawn for this user from the
    // start.
    app.patchState(USER, { isLoggedIn: Boolean(loginType), loginType, account: account as Account });
    const memberships = app.watch(ZvidLogin);

    // A full member may have no button at all, hence the optional call.
    render(ClubComponent).all('ion-button')[0]?.click();
    await elapse();

    // All three effects are checked in each case, so a refusal must also open no login and start
    // no membership.
    expect(app.loginModals()).toEqual(outcome === 'login' ? [LoginTriggerType.UVALIA] : []);
    expect(memberships).toHaveLength(outcome === 'membership' ? 1 : 0);
    expect(app.dialogs()).toHaveLength(outcome === 'refusal' ? 1 : 0);
  });
});
