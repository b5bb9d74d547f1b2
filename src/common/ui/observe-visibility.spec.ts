import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { render } from '@testing/render';
import { ObserveVisibilityDirective } from './observe-visibility.directive';

@Component({
  template: '<p vemochObserveVisibility>{{ count() }}</p>',
  imports: [ObserveVisibilityDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Host {
  readonly count = input(0);
}

let observing: number;

beforeEach(() => {
  vi.useFakeTimers();
  observing = 0;
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe = () => observing++;
      disconnect = () => observing--;
    },
  );
});

afterEach(() => vi.unstubAllGlobals());

it.each([
  [0, 100],
  [450, 550],
  [Infinity, 5000],
])('on a page that keeps drawing for %d ms, observing begins after %d ms', (busyFor, expected) => {
  const { set, fixture } = render(Host);
  let now = 0;
  while (!observing && now < 9000) {
    vi.advanceTimersByTime(50);
    now += 50;
    if (now <= busyFor) set({ count: now });
  }
  expect(now).toBe(expected);
  fixture.destroy();
  expect(observing).toBe(0);
});

it('never begins when it is destroyed first', () => {
  render(Host).fixture.destroy();
  vi.advanceTimersByTime(5000);
  expect(observing).toBe(0);
});
