import { type Observable, Subject } from 'rxjs';
import { ListLoads } from './list-loads';
import { LoadStatus } from './load-status';

describe('the loads of a list', () => {
  const loads = new ListLoads();

  function ask(kind: 'replacing' | 'appending', listId: string) {
    const server$ = new Subject<string>();
    const received: string[] = [];
    const request$: Observable<string> = loads[kind](server$, listId);
    request$.subscribe({ next: (page) => received.push(page), error: () => received.push('failure') });
    return { server$, received };
  }

  it('drops the page that a refresh has overtaken, and leaves other lists alone', () => {
    const [oldPage, otherList] = [ask('appending', 'fruit'), ask('appending', 'cheese')];
    ask('replacing', 'fruit');
    oldPage.server$.next('page 1');
    otherList.server$.next('page 1');
    expect(oldPage.received).toEqual([]);
    expect(otherList.received).toEqual(['page 1']);
  });

  it('asks for a further page only when nothing is under way, and again after a failure', () => {
    const first = ask('replacing', 'bread');
    expect(ask('appending', 'bread').server$.observed).toBe(false);
    first.server$.error(new Error());
    expect(ask('appending', 'bread').server$.observed).toBe(true);
  });
});

it('shows how the latest load stands, whatever an earlier one does later', async () => {
  const status = new LoadStatus();
  const [earlier$, latest$] = [new Subject<void>(), new Subject<void>()];
  const [earlier, latest] = [status.follow(earlier$), status.follow(latest$)];
  earlier$.complete();
  await earlier;
  expect(status.isLoading()).toBe(true);
  latest$.error(new Error());
  expect(await latest).toBe(false);
  expect(status.hasFailed()).toBe(true);
});
