import { inject } from '@angular/core';
import { type CanActivateFn, type ResolveFn, Router, type Routes } from '@angular/router';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { DeeplinkPage } from './deeplink.page';

const { URL_PATH } = ENVIRONMENT.DEEPLINKS_CONFIG;

/** The address as the browser got it: the router's copy ends at a "//" and has its query encoded anew. */
const openedLink: ResolveFn<string> = (_, { url }) =>
  location.pathname.startsWith(URL_PATH) ? location.href : location.origin + url;

/** The link that a phone's browser would have intercepted in its place. */
const returnLink: ResolveFn<string | null> = ({ paramMap, queryParamMap }) => {
  const outcome = `/${paramMap.get('type')}/${paramMap.get('subtype')}`;
  const link = ENVIRONMENT.URLS.HOST + URL_PATH + outcome;
  const token = queryParamMap.get('code') ?? queryParamMap.get('refresh_token') ?? '';
  if (outcome === '/zvid-login/success') return `${link}?code=${token}`;
  return outcome === '/zvid-logout/success' ? link : null;
};

/**
 * The widget is tapped at the till, so its link does not wait for the home page to be built first. With a query it
 * takes the usual way, on which campaigns are counted.
 */
const straightToCards: CanActivateFn = (_, { url }) =>
  url === `${URL_PATH}/widget/cards` ? inject(Router).parseUrl('/tabs/more/cards') : true;

const forwarding = (path: string, link: ResolveFn<string | null>) => ({
  path,
  component: DeeplinkPage,
  resolve: { link },
  data: { onlyForwards: true },
});

/** Below the deep-link path. */
export const appLinkRoutes: Routes = [{ ...forwarding('**', openedLink), canActivate: [straightToCards] }];

/** Where the single sign-on returns to in a desktop browser. */
export const returnRoutes: Routes = [forwarding(':type', returnLink), forwarding(':type/:subtype', returnLink)];
