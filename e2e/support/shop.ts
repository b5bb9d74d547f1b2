import { expect } from '@playwright/test';
import { type App, REST } from './app';

/** Calls the shop as the signed-in customer's other device would. */
export async function askShop<Reply>(app: App, method: string, path: string, body?: object): Promise<Reply> {
  const { oAuthToken } = await app.state<{ oAuthToken: { access_token: string } }>('auth');
  const { uuid } = await app.state<{ uuid: string }>('device');
  const reply = await fetch(app.origin + REST + path, {
    method,
    headers: {
      authorization: `Bearer ${oAuthToken.access_token}`,
      device_id: uuid,
      'content-type': 'application/json',
    },
    body: JSON.stringify(body),
  });
  expect(reply.status).toBe(200);
  return (await reply.json()) as Reply;
}
