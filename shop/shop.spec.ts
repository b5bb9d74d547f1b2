/*
 * Checks what holds across the shop and not for one feature: the shape of error replies, the order
 * of body parsing and routing, the handling of unexpected faults, and which messages are sent.
 * Requests are injected, so no port is opened.
 */
import type { MessageList } from '@app/shell/i18n/i18n.model';
import { messagesIn, PRELOAD_TIME } from '../scripts/lib/texts';
import { REST_BASE } from './core/rest';
import { createShop } from './shop';
import { getRest, openShop } from './testing';

describe('the REST interface', () => {
  // `__proto__` and `constructor` exist on every plain object, so a careless lookup would find
  // them and not answer 404. `%E0%A4%A` is broken percent-encoding, and a repeated query key
  // arrives as an array where one value is expected.
  it.each([
    ['/nothing', 404],
    ['/nothing.json', 404],
    ['/products/__proto__', 404],
    ['/products/category/constructor', 404],
    ['/products/%E0%A4%A', 400],
    ['/products/category/m_1011?pageSize=0', 400],
    ['/products/category/m_1011?currentPage=-1', 400],
    ['/messages/since/yesterday', 400],
    ['/config?language=xx', 400],
    ['/config?language=de&language=fr', 400],
    ['/knock-knock?a=1&a=2', 400],
  ])('answers %s with the error shape and %i', async (path, status) => {
    const { shop } = await openShop();
    // Asking for HTML must make no difference: REST errors stay JSON.
    const reply = await getRest(shop, path, { accept: 'text/html' });
    expect([reply.statusCode, Object.keys(reply.json())]).toEqual([status, ['errorType', 'message']]);
  });

  // The path has no route, yet a faulty body is reported first. Only the empty body gets as far as
  // the 404.
  it.each([
    ['application/json', '', 404],
    ['text/plain', '{}', 415],
    ['application/json', '{"broken', 400],
    ['application/json', '{"__proto__":{}}', 400],
  ])('reads a body of type %s, "%s", before it answers %i', async (type, payload, status) => {
    const { shop } = await openShop();
    const reply = await shop.inject({
      method: 'POST',
      url: `${REST_BASE}/x`,
      headers: { 'content-type': type },
      payload,
    });
    expect([reply.statusCode, Object.keys(reply.json())]).toEqual([status, ['errorType', 'message']]);
  });

  it('takes further routes, and keeps their faults out of the reply', async () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    const shop = await createShop({ distDir: '/not-built' });
    // Added after `createShop` has returned, outside the scopes of the features, so the handler
    // and hook set on the shop itself have to cover it.
    shop.get('/fault', () => Promise.reject(new Error('inner workings')));
    const reply = await shop.inject('/fault');
    expect([reply.statusCode, reply.headers['current-server']]).toEqual([500, 'vemo-local-shop']);
    expect(reply.body).not.toContain('inner workings');
    expect(log).toHaveBeenCalledOnce();
    log.mockRestore();
  });

  it('sends only the messages that the app lacks', async () => {
    const { shop } = await openShop();
    const since = async (time?: number) =>
      (await getRest(shop, `/messages/since/${time}?language=fr`)).json<MessageList>().messages;
    const late = await since(PRELOAD_TIME);
    expect(late).toMatchObject([{ language: 'fr', value: 'Bienvenue chez Vemo' }]);
    expect(await since(0)).toEqual([...messagesIn('fr'), ...late]);
    // Asking with a message's own time returns nothing, so only strictly later ones are sent.
    expect(await since(late[0]?.lastModified)).toEqual([]);
  });
});
