import type { FastifyInstance, LightMyRequestResponse } from 'fastify';
import type { OAuthToken } from '@app/auth/auth.model';
import type { Account } from '@app/auth/user/user.model';
import type { ClientId } from '../auth/auth.model';
import { SAMPLES } from '../auth/customers.data';
import { getRest } from '../testing';

type Fields = Record<string, string>;

const DEVICE = 'phone';

const post = (shop: FastifyInstance, url: string, fields: Fields) =>
  shop.inject({
    method: 'POST',
    url,
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    payload: new URLSearchParams(fields).toString(),
  });

const grant = async (shop: FastifyInstance, fields: Fields) =>
  (await post(shop, '/rest/oauth/token', { device_id: DEVICE, ...fields })).json<OAuthToken & { error?: string }>();

export function credentialsOf(name: string) {
  const email = `${name}@vemo.example`;
  return { email, password: SAMPLES.find((sample) => sample.email === email)?.password ?? '' };
}

export const shopLogin = (shop: FastifyInstance, name: string, password = credentialsOf(name).password) =>
  grant(shop, { client_id: 'mobile', grant_type: 'password', username: credentialsOf(name).email, password });

export const refresh = (shop: FastifyInstance, token: string, clientId: ClientId) =>
  grant(shop, { client_id: clientId, grant_type: 'refresh_token', refresh_token: token });

/** Does what the app does with the code in a return address. */
export const exchange = (shop: FastifyInstance, { headers }: LightMyRequestResponse, clientId: ClientId) =>
  refresh(shop, /success\?code=(.*)/.exec(headers.location ?? '')?.[1] ?? '', clientId);

export const headersOf = ({ access_token }: OAuthToken) => ({
  authorization: `Bearer ${access_token}`,
  device_id: DEVICE,
});

export const accountOf = async (shop: FastifyInstance, token: OAuthToken) =>
  (await getRest(shop, '/account', headersOf(token))).json<Account>();

export const withToken = ({ access_token }: OAuthToken) => `&access_token=${access_token}&device_id=${DEVICE}`;

/** Sends one of a page's forms as a browser would: to its action, with its hidden fields. */
export function submit(shop: FastifyInstance, { body }: LightMyRequestResponse, name: string, typed: Fields = {}) {
  const form = body.match(/<form.*?<\/form>/gs)?.find((text) => text.includes(`name="form" value="${name}"`));
  const action = form && /action="(.*?)"/.exec(form)?.[1];
  if (!action) throw new Error(`The page has no form "${name}".`);
  const hidden = [...form.matchAll(/type="hidden" name="(.*?)" value="(.*?)"/g)].map(
    ([, key = '', value = '']) => [key, value] as const,
  );
  return post(shop, action.replaceAll('&#38;', '&'), { ...Object.fromEntries(hidden), ...typed });
}

export const refusedFields = ({ body }: LightMyRequestResponse) =>
  [...body.matchAll(/id="[\w-]+-(\w+)-remark" class="error"/g)].map(([, name]) => name);
