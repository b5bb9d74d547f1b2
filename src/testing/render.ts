import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';

/** Draws a component with these inputs; `set` changes some of them and draws again. */
export function render<T>(component: Type<T>, inputs: Partial<Record<keyof T, unknown>> = {}) {
  const fixture = TestBed.createComponent(component);
  const set = (changed: typeof inputs = {}) => {
    for (const [name, value] of Object.entries(changed)) fixture.componentRef.setInput(name, value);
    TestBed.tick();
  };
  set(inputs);
  const all = (selector: string) => [...(fixture.nativeElement as Element).querySelectorAll<HTMLElement>(selector)];
  return { fixture, instance: fixture.componentInstance, set, all };
}
