import { Turntable } from './turntable';

let turntable: Turntable;

beforeEach(() => {
  turntable = new Turntable(() => 300);
});

it('turns round in both directions', () => {
  turntable.turn(-1);
  expect(turntable.frame()).toBe(23);
  turntable.turn(1);
  expect(turntable.frame()).toBe(0);
});

it('turns on the third pixel of a slow drag to the left', () => {
  turntable.drag(-1, 0);
  turntable.drag(-1, 0);
  expect(turntable.frame()).toBe(0);
  turntable.drag(-1, 0);
  expect(turntable.frame()).toBe(1);
});

it('zooms no further than three times', () => {
  for (let taps = 0; taps < 25; taps++) turntable.zoomBy(0.1);
  expect(turntable.view().z).toBe(3);
});

it('keeps the tapped point in place, and is centred again wherever the second double tap lands', () => {
  turntable.toggleZoom({ x: 100, y: -50 });
  expect(turntable.view()).toEqual({ x: -100, y: 50, z: 2 });
  turntable.toggleZoom({ x: -140, y: 140 });
  const { x, y, z } = turntable.view();
  expect(Math.hypot(x, y)).toBe(0);
  expect(z).toBe(1);
});
