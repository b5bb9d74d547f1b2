import { Directive, ElementRef, inject, input } from '@angular/core';
import type { Point, Turntable } from './turntable';

const DOUBLE_TAP_MS = 300;
/** A finger that has moved further has dragged, not tapped. */
const TAP_TOLERANCE_PX = 10;

interface Touch extends Point {
  time: number;
}

const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);
const middle = (a: Point, b: Point) => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });

/** One finger or the mouse turns, two fingers zoom and move, and a double tap zooms in and out. */
@Directive({
  selector: '[appTurnGestures]',
  host: {
    '(pointerdown)': 'press($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'release($event)',
    '(pointercancel)': 'touches.delete($event.pointerId)',
  },
})
export class TurnGesturesDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly turntable = input.required<Turntable>({ alias: 'appTurnGestures' });

  protected readonly touches = new Map<number, Touch>();
  private travelled = 0;
  private lastTapTime = -Infinity;

  protected press(event: PointerEvent): void {
    this.element.setPointerCapture(event.pointerId);
    if (!this.touches.size) this.travelled = 0;
    this.touches.set(event.pointerId, this.touchOf(event));
  }

  protected move(event: PointerEvent): void {
    const before = this.touches.get(event.pointerId);
    if (!before) return;
    const now = this.touchOf(event);
    const other = [...this.touches.values()].find((touch) => touch !== before);
    this.touches.set(event.pointerId, now);
    this.travelled += distance(before, now);

    const turntable = this.turntable();
    if (other) {
      const spread = distance(now, other) / (distance(before, other) || 1);
      turntable.zoomTo(turntable.view().z * spread, middle(before, other), middle(now, other));
    } else {
      const way = now.x - before.x;
      turntable.drag(way, way / Math.max(1, now.time - before.time));
    }
  }

  protected release(event: PointerEvent): void {
    this.touches.delete(event.pointerId);
    if (this.touches.size || this.travelled > TAP_TOLERANCE_PX) return;
    const isSecondTap = event.timeStamp - this.lastTapTime < DOUBLE_TAP_MS;
    this.lastTapTime = isSecondTap ? -Infinity : event.timeStamp;
    if (isSecondTap) this.turntable().toggleZoom(this.touchOf(event));
  }

  private touchOf({ clientX, clientY, timeStamp }: PointerEvent): Touch {
    const { left, top, width, height } = this.element.getBoundingClientRect();
    return { x: clientX - left - width / 2, y: clientY - top - height / 2, time: timeStamp };
  }
}
