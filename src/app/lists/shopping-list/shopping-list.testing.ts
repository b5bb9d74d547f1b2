import type { TestRequest } from '@angular/common/http/testing';
import { ANNA, fail, type SignInApp, startSignIn } from '@app/auth/auth.testing';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { SetNetworkState } from '@common/network/network.actions';
import { elapse } from '@testing/app';
import { bridge } from '@testing/bridge';
import { maybeRefused } from '@testing/refusals';
import { ShopError } from '../../../../shop/core/errors';
import type { StoredList } from '../../../../shop/lists/lists.model';
import { SHOPPING_LIST_EDITS } from '../../../../shop/lists/shopping-list';
import { buildEntry } from './entries';
import { AddEntry, DeleteEntry, Synchronize, UpdateEntries } from './shopping-list.actions';
import type { ShoppingListAnswer, ShoppingListEntry } from './shopping-list.model';
import { SHOPPING_LIST } from './shopping-list.selectors';

/** What becomes of a request: answered, lost on its way there or back, or failed with this status. */
export type Fate = 'answered' | 'lost' | 'answer lost' | number;

/** What becomes of the requests of a random run. */
export const FATES: Fate[] = ['answered', 'answered', 'answered', 'lost', 'answer lost', 'answer lost', 500, 400];

/** The minimal standard generator: the same seed always plays the same run. */
export function dice(seed: number) {
  let state = seed * 7919;
  return <T>(choices: T[]) => choices[(state = (state * 48271) % 2147483647) % choices.length];
}

/** A product is called like its code. This one the shop does not know. */
export const UNKNOWN_PRODUCT = 'unknown';
export const productNamed = (code: string) => ({ code, title: code });

export const describeEntry = ({ name, quantity, checked }: { name?: string; quantity: number; checked?: boolean }) =>
  `${quantity} ${name}${checked ? ' ✓' : ''}`;

const pathOf = ({ request }: TestRequest) => request.url.split('/lists/shoppinglist')[1] ?? '';

const emptyList = (): StoredList => ({
  id: 'L',
  customerId: '',
  shareCode: '',
  lastModified: 0,
  lastEntryId: 0,
  entries: [],
});

/** The real state and synchronisation on a phone, and the shop's own list logic at the other end. */
export class ListWorld {
  app!: SignInApp;
  /** Such as "POST /add-entries", in order. */
  readonly calls: string[] = [];
  /** What the app has told the person since its start. */
  told: DisplayToast[] = [];
  private underWay: TestRequest[] = [];

  private constructor(readonly server: StoredList) {}

  /** Signed in, with these texts on the server and on the phone. */
  static async with(...names: string[]): Promise<ListWorld> {
    const world = new ListWorld(emptyList());
    await world.restart();
    await world.app.signIn(ANNA);
    names.forEach((name) => world.addElsewhere(name));
    world.synchronize();
    await world.settle();
    world.calls.length = 0;
    return world;
  }

  /** Two phones of one customer, both running, with one server. */
  static async withTwoPhones(): Promise<ListWorld[]> {
    const server = emptyList();
    const phones = [new ListWorld(server), new ListWorld(server)];
    for (const phone of phones) {
      bridge.stored.clear();
      await phone.start(true);
      await phone.app.signIn(ANNA);
    }
    return phones;
  }

  get list() {
    return this.app.store.selectSnapshot(SHOPPING_LIST);
  }

  get onScreen(): string[] {
    return this.list.entries.map(describeEntry).sort();
  }

  get onServer(): string[] {
    return this.server.entries
      .map((entry) => describeEntry({ ...entry, name: entry.productCode ?? entry.name }))
      .sort();
  }

  entry(name: string): ShoppingListEntry {
    const entry = this.list.entries.find((known) => known.name === name);
    if (!entry) throw new Error(`No entry is called ${name}`);
    return entry;
  }

  readonly dispatch = (action: object) => void this.app.store.dispatch(action).subscribe(maybeRefused);
  readonly synchronize = () => this.dispatch(new Synchronize({ enableActionCaching: false }));
  readonly add = (name: string) => this.dispatch(new AddEntry(buildEntry(undefined, name)));
  readonly delete = (name: string) => this.dispatch(new DeleteEntry(this.entry(name)));

  edit(name: string, fields: Partial<ShoppingListEntry>): void {
    this.dispatch(new UpdateEntries([{ ...this.entry(name), ...fields }]));
  }

  addElsewhere(name: string): void {
    this.apply('POST', '/add-entries', { entries: [{ name, quantity: 1 }] });
  }

  setConnected(connected: boolean): void {
    this.dispatch(new SetNetworkState({ connected, connectionType: 'wifi' }));
  }

  /** The app is closed without warning, and opened again. */
  async restart(): Promise<void> {
    if (vi.isFakeTimers()) vi.clearAllTimers();
    this.underWay = [];
    await this.start();
  }

  /** Lets time pass, and holds the list's requests to being strictly serial. */
  async wait(ms: number): Promise<void> {
    await elapse(ms);
    const sent = this.app.requests().filter(({ request }) => request.url.includes('/lists/shoppinglist'));
    this.underWay = [...this.underWay, ...sent].filter(({ cancelled }) => !cancelled);
    expect(this.underWay.length).toBeLessThanOrEqual(1);
  }

  /** Decides the request that is under way. False when there is none. */
  async serve(fate: Fate = 'answered'): Promise<boolean> {
    await this.wait(0);
    const call = this.underWay.shift();
    if (!call) return false;

    const { method } = call.request;
    const path = pathOf(call);
    this.calls.push(`${method} ${path}`.trim());
    try {
      if (typeof fate === 'number') throw new ShopError(fate, 'SomeError', 'Not now.');
      if (fate !== 'lost') this.apply(method, path, call.request.body);
      if (fate === 'answered') call.flush(this.answer());
      else fail(call, 504);
    } catch (error) {
      if (!(error instanceof ShopError)) throw error;
      fail(call, error.status, { errorType: error.errorType, message: error.message });
    }
    await this.wait(0);
    return true;
  }

  /** The server does what the request under way asks for, and keeps the phone waiting. */
  deliverWithoutAnswer(): void {
    for (const call of this.underWay) this.apply(call.request.method, pathOf(call), call.request.body);
  }

  /** Until nothing is sent any more. */
  async settle(fateOf: (method: string) => Fate = () => 'answered'): Promise<void> {
    for (let served = 0; served < 200; served++) {
      await this.wait(3000);
      if (!(await this.serve(fateOf(this.underWay[0]?.request.method ?? '')))) return;
    }
    throw new Error('The requests do not end');
  }

  private async start(staysAlive = false): Promise<void> {
    this.app = await startSignIn(staysAlive);
    this.told = this.app.watch(DisplayToast);
    this.app.finishColdStart();
    await this.wait(1000);
  }

  private apply(method: string, path: string, body: unknown): void {
    const [, name, entryId] = path.split('/');
    const [, , edit] =
      SHOPPING_LIST_EDITS.find((known) => known[0] === method && known[1].split('/')[1] === name) ?? [];
    edit?.(this.server, { body, entryId, now: Date.now(), isProduct: (code) => code !== UNKNOWN_PRODUCT });
  }

  private answer(): ShoppingListAnswer {
    const entries = this.server.entries.map(({ id, productCode, checked = false, ...values }) => ({
      ...values,
      id: String(id),
      checked,
      product: productCode ? productNamed(productCode) : undefined,
    }));
    const { id, lastModified, note } = this.server;
    const categories = entries.length ? [{ code: 'all', name: 'All', entries }] : undefined;
    return { list: { id, lastModified, note, productCount: entries.length, categories } };
  }
}
