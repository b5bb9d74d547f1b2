/*
 * Serves the web pages that the app opens at one address and tells apart by the redirectType in
 * the query. The route looks up the page function for that type and runs it on the call. Its
 * answer is either a page to draw or a string with the place to go to instead, which is how the
 * wine entries and a missing login work.
 */
import { RedirectType } from '@app/auth/auth.model';
import type { FastifyInstance } from 'fastify';
import type { Visit } from '../auth/auth.model';
import { checkoutPage } from '../cart/checkout-page';
import { queryChoice } from '../core/request';
import { type Answer, type Call, serveFormPages } from '../forms/form-pages';
import { pathsOf } from '../pages/information';
import { VINTAGES, WINE_CLUB, WINE_EVENTS } from '../pages/wine.data';
import { addressPage } from './address-page';
import { contactPage } from './contact-page';
import { passwordResetPage } from './password-reset-page';
import { profilePage } from './profile-page';
import { registrationPage } from './registration-page';

/**
 * Without a session the answer is the login path in the caller's language, such as /de/login, and
 * the page function does not run. The pages behind it can therefore rely on a visit.
 */
const forCustomers = (page: (call: Call, visit: Visit) => Answer) => (call: Call) =>
  call.visit?.session ? page(call, call.visit) : `/${call.language}/login`;

/**
 * The Record type makes the compiler demand an entry for each RedirectType.
 */
const PAGES: Record<RedirectType, (call: Call) => Answer> = {
  REGISTER: registrationPage,
  PASSWORD_RESET: passwordResetPage,
  CUSTOMER_FORM: contactPage,
  PROFILE: forCustomers(profilePage),
  ADD_DELIVERY_ADDRESS: forCustomers(addressPage),
  CHECKOUT: forCustomers(checkoutPage),
  UVALIA_CLUB: ({ language }) => pathsOf(WINE_CLUB)[language],
  UVALIA_EVENTS: ({ language }) => pathsOf(WINE_EVENTS)[language],
  UVALIA_VINTAGE_YEAR_REVIEW: ({ language }) => pathsOf(VINTAGES)[language],
};

export const accountPageRoutes = (web: FastifyInstance) =>
  serveFormPages(web, '/mobile-app-login', ['redirectType'], (call) =>
    PAGES[queryChoice(call.request, 'redirectType', RedirectType)](call),
  );
