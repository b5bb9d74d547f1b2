import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { PostLogout } from '@common/auth/common-auth.actions';
import { elapse, startApp } from '@testing/app';
import { render } from '@testing/render';
import { RegisterUser, ZvidCasLogout, ZvidLogin } from '../auth.actions';
import { type LoginTriggerType, LoginType, type ZvidLoginType } from '../auth.model';
import { USER } from '../user/user.selectors';
import { LoginFooterComponent } from './login-footer.component';
import { loginPagePropertiesOf } from './login-page-properties';

const signIn = (zvidLoginType: ZvidLoginType) => new ZvidLogin({ zvidLoginType });

async function footerOf(trigger: LoginTriggerType, loginType: LoginType | null = null) {
  const app = await startApp([{ provide: InModalNavComponent, useValue: {} }]);
  app.patchState(USER, { isLoggedIn: loginType !== null, loginType });
  const footer = render(LoginFooterComponent, { loginPageProperties: loginPagePropertiesOf(trigger) });
  const tap = (label: string) =>
    footer
      .all('button, ion-button')
      .find(({ textContent }) => textContent.includes(label))
      ?.click();
  return { ...app, ...footer, tap, sent: app.watch(ZvidLogin, RegisterUser, ZvidCasLogout) };
}

it.each<[LoginTriggerType, LoginType | null, string, object[]]>([
  ['DEFAULT', null, 'button.zelvoId', [signIn('LOGINWITHZVID')]],
  ['DEFAULT', null, 'button.register', [new RegisterUser()]],
  ['DC', null, 'question.link', [signIn('REGISTERZVID')]],
  ['DC', LoginType.ZelvoId, 'question.link', [signIn('REGISTERZVID')]],
  ['DSP', LoginType.Shop, 'question.link', [signIn('LINKSHOPACCOUNTWITHZVID')]],
  ['GAME', LoginType.Shop, 'question.link', [new RegisterUser()]],
  ['UVALIA', null, 'alreadyMember', [signIn('LOGINWITHZVIDANDCHECKUVALIAMEMBERSHIP')]],
  ['UVALIA', LoginType.Shop, 'alreadyMember', []],
])('on the page for %s with the login type %s, "%s" leads the right way', async (trigger, loginType, label, sent) => {
  const footer = await footerOf(trigger, loginType);
  footer.tap(label);
  expect(footer.sent).toStrictEqual(sent);
});

it.each<[LoginTriggerType, string]>([
  ['UVALIA', 'becomeMember'],
  ['UVALIA_ONLY_PRODUCT', 'getmember'],
])('joins the wine club from %s once, and only after the web logout', async (trigger, label) => {
  const footer = await footerOf(trigger);
  footer.tap(label);
  await elapse(2000);
  footer.tap(label);
  footer.set();
  expect(footer.sent).toStrictEqual([new ZvidCasLogout()]);
  expect(footer.all('ion-spinner')).toHaveLength(1);

  footer.store.dispatch(new PostLogout(LoginType.ZelvoId));
  await elapse();
  footer.set();
  expect(footer.sent).toStrictEqual([new ZvidCasLogout(), signIn('CREATEUVALIAMEMBERSHIP')]);
  expect(footer.all('ion-spinner')).toHaveLength(0);
});
