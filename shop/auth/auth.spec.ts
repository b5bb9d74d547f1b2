/*
 * Tests the token endpoint and the session check through real requests, with a clock that is moved
 * by hand. The helpers build on each other: post sends a raw body, grant adds the client and
 * device to a form, refresh turns a token into such a form, and call uses an access token on a
 * REST route. Expiry is tested at the exact limit, where a token no longer counts as valid.
 */
import type { FastifyInstance } from 'fastify';
import { DAY, MINUTE } from '../core/time';
import { getRest, openShop } from '../testing';
import { issueTemporaryToken } from './sessions';

/**
 * Success and failure share one type; the fields of the other case are undefined at run time.
 */
type Answer = Record<'access_token' | 'refresh_token' | 'error' | 'error_description', string>;

const ANNA = { grant_type: 'password', username: 'anna@vemo.example', password: 'erdbeere' };

const post = (shop: FastifyInstance, payload: string, type = 'application/x-www-form-urlencoded') =>
  shop.inject({ method: 'POST', url: '/rest/oauth/token', headers: { 'content-type': type }, payload });

async function grant(shop: FastifyInstance, fields: Record<string, string>) {
  // The given fields come last, so a test can replace the client or the device.
  const form = new URLSearchParams({ client_id: 'mobile', device_id: 'phone', ...fields });
  return (await post(shop, form.toString())).json<Answer>();
}

const refresh = (shop: FastifyInstance, token: string, fields = {}) =>
  grant(shop, { grant_type: 'refresh_token', refresh_token: token, ...fields });

/**
 * Sums up a reply as one string, so that the status and the error type are compared together.
 */
async function call(shop: FastifyInstance, token: string, { path = '/knock-knock', device = 'phone' } = {}) {
  const reply = await getRest(shop, path, { authorization: `Bearer ${token}`, device_id: device });
  return reply.statusCode === 200 ? 'ok' : `${reply.statusCode} ${reply.json<{ errorType: string }>().errorType}`;
}

describe('tokens', () => {
  it('last 15 minutes, and can be renewed for 90 days', async () => {
    const { shop, clock } = await openShop();
    const first = await grant(shop, ANNA);
    // One millisecond before the limit the token still works; the next step lands exactly on it.
    clock.time += 15 * MINUTE - 1;
    expect(await call(shop, first.access_token)).toBe('ok');
    clock.time += 1;
    expect(await call(shop, first.access_token)).toBe('401 AccessDeniedError');
    // The hook refuses the expired token on a product route too, instead of treating the caller as
    // a guest.
    expect(await call(shop, first.access_token, { path: '/products/123' })).toBe('401 AccessDeniedError');

    const second = await refresh(shop, first.refresh_token);
    expect(await call(shop, second.access_token)).toBe('ok');
    // Renewing writes a new access token into the same session, so the earlier one is no longer
    // found.
    expect(await call(shop, first.access_token)).toBe('401 AccessDeniedError');
    // The 90 days count from the renewal, not from the first sign-in.
    clock.time += 90 * DAY;
    expect((await refresh(shop, second.refresh_token)).error_description).toBe('Invalid refresh token (expired)');
  });

  it('belong to one device and one client, and end when revoked', async () => {
    const { shop } = await openShop();
    const { access_token, refresh_token } = await grant(shop, ANNA);
    expect(await call(shop, access_token, { device: 'other' })).toBe('401 InvalidDeviceIdError');
    // Neither a wrong device nor a wrong client ends the session: the same access token still
    // works below.
    expect((await refresh(shop, refresh_token, { device_id: 'other' })).error).toBe('invalid_grant');
    expect((await refresh(shop, refresh_token, { client_id: 'mobile-zelvo-id' })).error).toBe('invalid_grant');

    expect(await call(shop, access_token, { path: '/oauth/revoke' })).toBe('ok');
    expect(await call(shop, access_token)).toBe('401 AccessDeniedError');
    expect((await refresh(shop, refresh_token)).error).toBe('invalid_grant');
  });

  it('are not needed for the session check, but for revoking', async () => {
    const { shop } = await openShop();
    expect((await getRest(shop, '/knock-knock')).json()).toEqual({ whoIsThere: 'vemo-local-shop' });
    expect((await getRest(shop, '/oauth/revoke')).statusCode).toBe(401);
  });

  it('come from a temporary token only once, soon, and for its client', async () => {
    const { shop, clock } = await openShop();
    // This id is the third entry of the sample customers, who has only a loyalty id, so moving the
    // samples around would change who is meant here.
    const issue = () => issueTemporaryToken(shop.store, '1000003', 'mobile-zelvo-id');
    const exchange = (token: string) => refresh(shop, token, { client_id: 'mobile-zelvo-id' });
    // Both tokens are issued at the same moment; the second is kept until its five minutes are
    // over.
    const [used, late] = [issue(), issue()];
    expect(await call(shop, (await exchange(used)).access_token)).toBe('ok');
    expect((await exchange(used)).error).toBe('invalid_grant');
    // The refresh helper sends the client "mobile" unless told otherwise, which does not match the
    // client the token was issued for.
    expect((await refresh(shop, issue())).error).toBe('invalid_grant');
    clock.time += 5 * MINUTE;
    expect((await exchange(late)).error).toBe('invalid_grant');
  });

  // Undefined means success, as that reply has no error field. The blocked customer with a wrong
  // password gets the plain refusal, and learns of the block only with the right one. That
  // customer has both logins, so the row also shows that the block is checked before the link. The
  // decomposed umlaut must match the composed one that was hashed.
  it.each([
    [{ username: 'Luc+vin@vemo.example', password: 'pain+vin & sel=1' }, undefined],
    [{ password: 'wrong' }, 'invalid_grant'],
    [{ username: '__proto__' }, 'invalid_grant'],
    [{ username: 'ben@vemo.example', password: 'wrong' }, 'invalid_grant'],
    [{ username: 'ben@vemo.example', password: 'pretzel' }, 'ShopLoginNotAllowedDueToUserBeingBlocked'],
    [{ username: 'giulia@vemo.example', password: 'limone' }, 'shopLoginNotAllowedDueToLinkedZelvoIdLogin'],
    [{ username: 'mara@vemo.example', password: 'bergkäse' }, 'invalid_grant'],
    [{ username: 'kantine@vemo.example', password: 'znüni'.normalize('NFD') }, undefined],
    [{ device_id: '' }, 'invalid_request'],
    [{ client_id: 'stranger' }, 'invalid_client'],
    [{ client_id: 'mobile-zelvo-id' }, 'unauthorized_client'],
    [{ grant_type: 'implicit' }, 'unsupported_grant_type'],
  ])('a sign-in with %o has the error %s', async (fields, error) => {
    const { shop } = await openShop();
    expect((await grant(shop, { ...ANNA, ...fields })).error).toBe(error);
  });

  // An undefined type falls back to the form type of the helper. The second body repeats a field,
  // which must be refused like a missing one.
  it.each([
    ['', undefined],
    ['client_id=mobile&client_id=mobile', undefined],
    ['{}', 'application/json'],
  ])('the body "%s" is an invalid request', async (payload, type) => {
    const reply = await post((await openShop()).shop, payload, type);
    expect([reply.statusCode, reply.json<Answer>().error]).toEqual([400, 'invalid_request']);
    // The messages quote field names with double quotes, which have to be replaced before sending.
    expect(reply.json<Answer>().error_description).not.toContain('"');
    expect(reply.headers['cache-control']).toBe('no-store');
  });
});
