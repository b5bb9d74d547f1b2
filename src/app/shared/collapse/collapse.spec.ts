import { TrackNavigationEvent, TrackPanelOpen } from '@app/shell/analytics/analytics.actions';
import { startApp } from '@testing/app';
import { render } from '@testing/render';
import { CollapseComponent } from './collapse.component';

it.each([
  [{}, {}, false],
  [{ initialStateOpen: 'true', disabled: false }, {}, true],
  [{ disabled: true }, {}, true],
  [{ initialStateOpen: true }, { initialStateOpen: false }, true],
  [{ initialStateOpen: false }, { initialStateOpen: true }, true],
  [{ disabled: false }, { disabled: true }, true],
  [{ initialStateOpen: true, disabled: true }, { disabled: false }, false],
  [{}, { title: 'Other' }, false],
])('started with %j and then given %j, open is %s', async (first, later, isOpen) => {
  await startApp();
  const { instance, set, all } = render(CollapseComponent, { title: 'Title', ...first });
  set(later);
  expect(instance.isOpen()).toBe(isOpen);
  expect(all('button')).toHaveLength(instance.disabled() ? 0 : 1);
});

const context = { type: 'ProductDetail' } as const;

it.each([
  [
    { trackingName: 'info', analyticsContext: context },
    [new TrackPanelOpen({ panelName: 'info', context }), TrackNavigationEvent.to('info', 'Productdetail Tabs')],
  ],
  [{ trackingName: 'info' }, []],
  [{ analyticsContext: context }, []],
])('with %j, tracks the opening only if it has both, and never the closing', async (inputs, expected) => {
  const tracked = (await startApp()).watch(TrackPanelOpen, TrackNavigationEvent);
  const { instance, all } = render(CollapseComponent, inputs);
  const states: boolean[] = [];
  instance.toggle.subscribe((isOpen) => states.push(isOpen));
  all('button')[0]?.click();
  all('button')[0]?.click();
  expect(states).toEqual([true, false]);
  expect(tracked).toEqual(expected);
});
