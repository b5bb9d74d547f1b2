import { defer, finalize, throwError } from 'rxjs';
import { doOnSubscribe } from './do-on-subscribe';
import { ignore } from './ignore';

it('runs before the source at every subscription, and not earlier', () => {
  const steps: string[] = [];
  const failing$ = defer(() => throwError(() => steps.push('request'))).pipe(
    doOnSubscribe(() => steps.push('on')),
    finalize(() => steps.push('off')),
  );
  [1, 2].forEach(() => failing$.subscribe({ error: ignore }));
  expect(steps).toEqual(['on', 'request', 'off', 'on', 'request', 'off']);
});
