/*
 * Checks the account routes and the account's form pages through requests injected into a shop
 * that each test opens for itself. Most tests sign in a sample customer, open a page with the
 * token in its query and submit a form from the page they got back. They then look at the
 * redirect, at the refused fields or at the account as the REST routes report it. Instead of
 * waiting, tests move clock.time forward to age tokens and pages.
 */
import type { DeliveryAddress } from '@app/auth/user/user.model';
import type { FastifyInstance } from 'fastify';
import { REST_BASE } from '../core/rest';
import { DAY, MINUTE } from '../core/time';
import {
  accountOf,
  exchange,
  headersOf,
  refresh,
  refusedFields,
  shopLogin,
  submit,
  withToken,
} from '../forms/forms.testing';
import { getRest, openShop } from '../testing';

const APP = '/apps/vemo-app';
/**
 * Closes an attribute and a textarea before its script element, so text that is put into either
 * place unescaped shows up as a script tag.
 */
const ATTACK = '"></textarea><script>alert(1)</script>';

/**
 * The text in more is appended as it is, so it has to begin with an ampersand.
 */
const open = (shop: FastifyInstance, type: string, more = '') =>
  shop.inject(`/de/mobile-app-login?redirectType=${type}${more}`);

describe('the account', () => {
  it.each([
    ['accept-agb', 'userHasNotAcceptedMostRecentAGBError'],
    ['accept-shop-agb', 'shopUserHasNotAcceptedSpecifiedShopAGBVersionError'],
    ['accept-dsv', 'userHasNotAcceptedMostRecentDSVError'],
  ])('%s clears %s, for the caller only', async (path, flag) => {
    const { shop } = await openShop();
    const waiting = {
      userHasNotAcceptedMostRecentAGBError: true,
      shopUserHasNotAcceptedSpecifiedShopAGBVersionError: true,
      userHasNotAcceptedMostRecentDSVError: true,
    };
    // All customers start with all three flags set, so clearing a second flag, or a flag of
    // somebody else, would be noticed.
    for (const { account } of shop.store.customers) Object.assign(account, waiting);
    const [noah, sara] = [await shopLogin(shop, 'noah'), await shopLogin(shop, 'sara')];
    const accept = (headers = {}) =>
      shop.inject({ method: 'POST', url: `${REST_BASE}/account/${path}`, headers, payload: {} });

    expect((await accept()).statusCode).toBe(401);
    expect((await accept(headersOf(noah))).json()).toEqual({ success: true });
    expect(await accountOf(shop, noah)).toMatchObject({ ...waiting, [flag]: false });
    expect(await accountOf(shop, sara)).toMatchObject(waiting);
  });

  it('has a card number that a till can read', async () => {
    const cards = (await openShop()).shop.store.customers.flatMap(({ account }) => account.zelvo ?? []);
    // Counting from the left, the digits weigh 1 and 3 in turn, and the sum has to be a multiple
    // of 10, as in a 13-digit EAN. For 1234567890128 the sum is 100, so it would pass.
    const weighted = (card: string) => [...card].reduce((sum, digit, at) => sum + +digit * (at % 2 ? 3 : 1), 0);
    // The expected array also fixes the number of cards among the sample customers at four.
    expect(cards.map((card) => [card.length, weighted(card) % 10])).toEqual(Array(4).fill([13, 0]));
  });
});

describe('the account pages', () => {
  it('take an aged token, outlive its renewal, and never repeat it', async () => {
    const { shop, clock } = await openShop();
    const token = await shopLogin(shop, 'anna');
    // The token is a day old when the page is opened, and it still has to be good enough.
    clock.time += DAY;
    const page = await open(shop, 'PROFILE', withToken(token));
    expect(page.headers).toMatchObject({ 'cache-control': 'no-store', 'referrer-policy': 'no-referrer' });
    expect(page.body).not.toContain(token.access_token);

    // The renewal falls between opening the page and submitting it. The open form has to go on
    // working although the app holds a new token by then.
    const renewed = await refresh(shop, token.refresh_token, 'mobile');
    // The markup is accepted as a last name; what counts is that the page shows it escaped. No
    // newsletter value is given, as with an unticked box, which is why the subscription is
    // expected to be false.
    const saved = await submit(shop, page, 'details', { titleCode: '0001', firstName: 'Annina', lastName: ATTACK });
    expect(saved.body).toContain('role="status"');
    expect(saved.body).not.toContain('<script');
    expect(await accountOf(shop, renewed)).toMatchObject({
      firstName: 'Annina',
      newsletters: [{ isSubscribed: false }],
    });
  });

  it.each(['PROFILE', 'ADD_DELIVERY_ADDRESS', 'CHECKOUT'])('%s needs a live session of that device', async (type) => {
    const { shop, clock } = await openShop();
    const good = withToken(await shopLogin(shop, 'anna'));
    const leadsTo = async (more: string) => (await open(shop, type, more)).headers.location;
    expect(await leadsTo(good)).toBeUndefined();
    // No token, an unknown token, and a good query with one character appended, so that its last
    // value no longer matches.
    for (const bad of ['', '&access_token=xxx&device_id=phone', `${good}2`])
      expect(await leadsTo(bad)).toBe('/de/login');
    // The very link that worked above has to fail once enough time has passed.
    clock.time += 90 * DAY;
    expect(await leadsTo(good)).toBe('/de/login');
  });

  it('close after an hour, and with the session', async () => {
    const { shop, clock } = await openShop();
    const send = async (page: Awaited<ReturnType<typeof open>>) =>
      (await submit(shop, page, 'details')).headers.location;
    const old = await open(shop, 'PROFILE', withToken(await shopLogin(shop, 'anna')));
    // The page is submitted exactly 60 minutes after it was opened, so the limit itself already
    // counts as too late.
    clock.time += 60 * MINUTE;
    expect(await send(old)).toBe('/de/login');

    const token = await shopLogin(shop, 'anna');
    const page = await open(shop, 'PROFILE', withToken(token));
    // This page is still fresh, so only the revoked session can be the reason for the redirect to
    // the login.
    await getRest(shop, '/oauth/revoke', headersOf(token));
    expect(await send(page)).toBe('/de/login');
  });

  it('register only what is complete and new, and hand the code to the app alone', async () => {
    const { shop } = await openShop();
    // The deeplink names a foreign host. The redirect after registration, checked below, has to
    // lead into the app regardless.
    const page = await open(shop, 'REGISTER', '&deeplink=evil.example-80');
    const ida = { titleCode: '0001', firstName: 'Ida', lastName: 'Roth', email: 'Ida@vemo.example', terms: 'on' };
    const register = (changes = {}) =>
      submit(shop, page, 'register', { ...ida, newPassword: ' geheimnis ', ...changes });

    // Five values are wrong at once: an unknown title, a blank name, a malformed address, a short
    // password and an unticked box. The last name stays valid and must not be among the refused
    // fields.
    const faulty = await register({ titleCode: '7', firstName: ' ', email: ATTACK, newPassword: 'kurz', terms: '' });
    expect(refusedFields(faulty)).toEqual(['titleCode', 'firstName', 'email', 'newPassword', 'terms']);
    // A refused form comes back without the password that was typed.
    expect(faulty.body).not.toMatch(/<script|kurz/);
    // The address is in capitals to show that a different case does not make it a new one.
    expect(refusedFields(await register({ email: 'MARA@vemo.example' }))).toEqual(['email']);

    const done = await register();
    expect(done.headers.location).toMatch(/^\/apps\/vemo-app\/register\/success\?code=[\w-]+$/);
    // The code from the redirect is exchanged for a token first. The account it opens has the
    // address in lower case, although it was typed with a capital.
    expect(await accountOf(shop, await exchange(shop, done, 'mobile'))).toMatchObject({ email: 'ida@vemo.example' });
    // The spaces around the password belong to it, so signing in has to work with them included.
    expect((await shopLogin(shop, 'ida', ' geheimnis ')).error).toBeUndefined();
    // Neither the new password nor that of the samples may be in the store as plain text.
    expect(JSON.stringify(shop.store.customers)).not.toMatch(/geheimnis|erdbeere/);
  });

  it('change a password only with the old one, and sign the other devices out', async () => {
    const { shop } = await openShop();
    // Two sessions of the same customer: the change is made in the first, and the second has to
    // end.
    const [here, there] = [await shopLogin(shop, 'anna'), await shopLogin(shop, 'anna')];
    const page = await open(shop, 'PROFILE', withToken(here));
    const change = (password: string) => submit(shop, page, 'password', { password, newPassword: 'himbeere' });

    // The refused attempt must change nothing, as the next one still uses the old password from
    // the same page.
    expect(refusedFields(await change('wrong'))).toEqual(['password']);
    expect((await change('erdbeere')).headers.location).toBe(`${APP}/my-account/password-change/success`);
    expect((await shopLogin(shop, 'anna')).error).toBe('invalid_grant');
    expect((await shopLogin(shop, 'anna', 'himbeere')).error).toBeUndefined();
    expect((await refresh(shop, here.refresh_token, 'mobile')).error).toBeUndefined();
    expect((await refresh(shop, there.refresh_token, 'mobile')).error).toBe('invalid_grant');

    const samples = await shop.inject('/de/mobile-app-login/zvid-login?zvidLoginType=LOGINWITHZVID');
    // The page with the sample accounts marks this one as changed and shows neither the old
    // password nor the new one.
    expect(samples.body).toMatch(/anna@vemo.example<\/code>\s*<i>geändert/);
    expect(samples.body).not.toMatch(/erdbeere|himbeere/);
  });

  it('store a delivery address once it is right', async () => {
    const { shop } = await openShop();
    const token = await shopLogin(shop, 'noah');
    const page = await open(shop, 'ADD_DELIVERY_ADDRESS', withToken(token));
    const address = { firstName: 'Noah', lastName: 'Gerber', line1: 'Weg 1', postalCode: '3011', town: 'Bern' };

    const refused = await submit(shop, page, 'address', { ...address, postalCode: '301' });
    expect(refusedFields(refused)).toEqual(['postalCode']);
    // Sent from the refused page, which has to be a working form itself. The extra addressType is
    // there to be ignored: the address is expected as NORMAL below.
    const stored = await submit(shop, refused, 'address', { ...address, addressType: 'PICKUP' });
    expect(stored.headers.location).toBe(`${APP}/my-account/new-delivery-address/success`);
    const reply = await getRest(shop, '/account/addresses/shipping?language=fr', headersOf(token));
    // An array has to match in length too, so this also proves that the refused attempt stored
    // nothing.
    expect(reply.json<{ addresses: DeliveryAddress[] }>().addresses).toMatchObject([
      { ...address, addressType: 'NORMAL', country: { name: 'Suisse' } },
    ]);
  });

  // The plus sign checks the encoding as well, since a bare one in a query can be read as a space.
  it.each(['luc+vin@vemo.example', 'nobody@vemo.example'])('do not tell whether %s is known', async (email) => {
    const { shop } = await openShop();
    const { headers } = await submit(shop, await open(shop, 'PASSWORD_RESET'), 'reset', { email });
    expect(headers.location).toBe(`${APP}/my-account/password-reset/e-mail/success?email=${encodeURIComponent(email)}`);
  });

  it('take a guest’s message, and keep it harmless while it is incomplete', async () => {
    const { shop } = await openShop();
    const typed = { firstName: 'Ida', lastName: 'Roth', message: ATTACK };
    // No token is passed, so no account can fill in the missing email address, and that is the one
    // field refused.
    const refused = await submit(shop, await open(shop, 'CUSTOMER_FORM'), 'contact', typed);
    expect(refusedFields(refused)).toEqual(['email']);
    expect(refused.body).not.toContain('<script');
    expect((await submit(shop, refused, 'contact', { ...typed, email: 'ida@vemo.example' })).body).toContain('Danke');
  });
});
