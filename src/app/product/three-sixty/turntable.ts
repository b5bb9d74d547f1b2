import { signal } from '@angular/core';
import { FRAME_COUNT } from './frames';

const MIN_SCALE = 1;
const MAX_SCALE = 3;
/** Added to the speed of a drag, so that a slow one turns the product too. */
const BASE_SPEED = 0.85;
const DRAG_PER_FRAME = 2;

/** In px, from the centre of the picture at rest. */
export interface Point {
  x: number;
  y: number;
}

/** How the picture is moved (x, y) and scaled (z). */
export interface View extends Point {
  z: number;
}

const CENTRE: Point = { x: 0, y: 0 };

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most));

/** Which frame of a 360-degree series is shown, and how far it is zoomed. */
export class Turntable {
  readonly frame = signal(0);
  readonly view = signal<View>({ ...CENTRE, z: MIN_SCALE });

  private dragged = 0;

  /** @param size The side of the picture at rest, in px. */
  constructor(private readonly size: () => number) {}

  turn(by: number): void {
    this.frame.update((frame) => (frame + by + FRAME_COUNT) % FRAME_COUNT);
  }

  /** One move of a drag: its way in px, negative to the left, and its speed in px a millisecond. */
  drag(way: number, speed: number): void {
    if (!way) return;
    this.dragged = (this.dragged + Math.abs(way)) * (Math.abs(speed) + BASE_SPEED);
    if (this.dragged <= DRAG_PER_FRAME) return;
    this.dragged = 0;
    this.turn(way < 0 ? 1 : -1);
  }

  zoomBy(step: number): void {
    this.zoomTo(this.view().z + step, CENTRE);
  }

  toggleZoom(point: Point): void {
    this.zoomTo(this.view().z > MIN_SCALE ? MIN_SCALE : MIN_SCALE + 1, point);
  }

  /** What is under `from` ends up under `to`, as far as the picture's edges allow. */
  zoomTo(scale: number, from: Point, to = from): void {
    const before = this.view();
    const z = clamp(scale, MIN_SCALE, MAX_SCALE);
    // Without this limit, zooming out at another point than zooming in would leave the picture off the screen.
    const overhang = ((z - 1) * this.size()) / 2;
    const shift = (axis: keyof Point) => {
      const distanceOnPicture = (from[axis] - before[axis]) / before.z;
      return clamp(to[axis] - distanceOnPicture * z, -overhang, overhang);
    };
    this.view.set({ x: shift('x'), y: shift('y'), z });
  }
}
