import { USER } from '@app/auth/user/user.selectors';
import { CheckCartChanges } from '@app/cart/cart.actions';
import { WinelistUpdate } from '@app/lists/wine-list/wine-list.actions';
import { GetFavoriteLocations } from '@app/locations/locations.actions';
import { NETWORK } from '@common/network/network.selectors';
import { elapse, startApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { CmsUpdateAlertModal, CmsUpdateCrisisBanner, CmsUpdateSitewideBanner } from '../cms/cms.actions';
import { UpdateI18nTranslations } from '../i18n/i18n.actions';
import { InitialFetchAppStart } from './main.actions';

const PERSONAL = [WinelistUpdate, GetFavoriteLocations, CheckCartChanges];
const FOR_EVERYONE = [UpdateI18nTranslations, CmsUpdateSitewideBanner, CmsUpdateAlertModal, CmsUpdateCrisisBanner];

it.each([
  [true, true, [...PERSONAL, ...FOR_EVERYONE]],
  [true, false, FOR_EVERYONE],
  [false, true, []],
])('online: %s, signed in: %s; fetches once and hides the splash screen', async (isOnline, isLoggedIn, fetched) => {
  const app = await startApp();
  const actions = app.watch(...PERSONAL, ...FOR_EVERYONE);
  app.patchState(NETWORK, { isOnline });
  app.patchState(USER, { isLoggedIn });
  app.store.dispatch(new InitialFetchAppStart({ enableActionCaching: true }));
  app.store.dispatch(new InitialFetchAppStart({ enableActionCaching: true }));
  await elapse();

  expect(actions.map(({ constructor }) => constructor)).toEqual(fetched);
  expect(bridge.callsOf('SplashScreen.hide')).toHaveLength(1);
});

it('makes up for a start without a network or during maintenance, until the server has answered', async () => {
  const app = await startApp();
  const fetches = app.watch(CmsUpdateCrisisBanner);
  const turn = (isOnline: boolean) => app.patchState(NETWORK, { isOnline });
  turn(false);
  app.store.dispatch(new InitialFetchAppStart({ enableActionCaching: true }));
  expect(fetches).toHaveLength(0);
  [true, false, true].forEach(turn);
  expect(fetches).toHaveLength(2);

  app.requests().forEach((request) => request.flush({}));
  await elapse();
  [false, true].forEach(turn);
  expect(fetches).toHaveLength(2);
});
