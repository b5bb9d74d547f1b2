/*
 * Sends reports the way the app would, over HTTP, and reads them back through the drawer's route.
 * The first test covers how each kind is parsed, the second how many are kept and how they are
 * filtered by time.
 */
import type { FastifyInstance } from 'fastify';
import { openShop } from '../testing';
import type { Report } from './reports.model';

const list = async (shop: FastifyInstance, since = 0) =>
  (await shop.inject(`/phone/reports?device=any&since=${since}`)).json<{ reports: Report[] }>().reports;

describe('reports', () => {
  it('lists conversions, crashes and attachments in the order they came', async () => {
    const { shop } = await openShop();
    const crash = { exception: { values: [{ type: 'TypeError', value: 'x is undefined' }] } };
    // Only a line right after an `event` line becomes a crash, here `crash` and `{ exception: 1
    // }`. The latter has no list of values and no message, so it gets the fallback title.
    const lines = [{}, { type: 'session' }, {}, { type: 'event' }, crash, { type: 'event' }, { exception: 1 }, null];
    const form = new FormData();
    form.append('file', new Blob(['{"log":[]}']), 'log.json');

    await shop.inject('/ddm/fls/z/u1=anonymous;u2=a%3Bb;cat=appstart;');
    // The last line is cut off on purpose: it must parse to null and not spoil the rest.
    const payload = `${lines.map((line) => JSON.stringify(line)).join('\n')}\n{broken`;
    await shop.inject({ method: 'POST', url: '/api/1/envelope/?sentry_version=7', payload });
    await shop.inject({ method: 'POST', url: '/api/1/events/e1/attachments/', payload: form });

    expect(await list(shop)).toMatchObject([
      { kind: 'conversion', title: 'appstart', detail: { u1: 'anonymous', u2: 'a;b' } },
      { kind: 'crash', title: 'TypeError: x is undefined', detail: crash },
      { kind: 'crash', title: 'Crash report' },
      { kind: 'attachment', title: 'log.json', detail: { eventId: 'e1', content: '{"log":[]}' } },
    ]);
  });

  it('keeps the last 200 and lists them from a given time', async () => {
    const { shop, clock } = await openShop();
    for (let count = 0; count < 205; count++) {
      clock.time += 1;
      await shop.inject('/ddm/fls/z/cat=login');
    }
    expect(await list(shop)).toHaveLength(200);
    // The bound is inclusive. Report 205 came at `clock.time` and 204 one tick earlier, so both
    // are listed.
    expect((await list(shop, clock.time - 1)).map(({ id }) => id)).toEqual([204, 205]);
  });
});
