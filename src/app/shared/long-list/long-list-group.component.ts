import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, contentChild, TemplateRef } from '@angular/core';

const GROUP_SIZE = 20;

/** Cuts a list into groups; `start` is the position of a group's first item in the whole list. */
export function inGroups<T>(items: readonly T[]): { start: number; items: T[] }[] {
  const starts = Array.from({ length: Math.ceil(items.length / GROUP_SIZE) }, (_, group) => group * GROUP_SIZE);
  return starts.map((start) => ({ start, items: items.slice(start, start + GROUP_SIZE) }));
}

/**
 * For an `appLongList` that can reach many hundred rows. When one row comes near the screen, Angular checks every row
 * of the same component; inside this one, that is only its group. The rows go into an `ng-template`.
 */
@Component({
  selector: 'app-long-list-group',
  template: '<ng-container [ngTemplateOutlet]="rows()" />',
  styles: ':host { display: block; }',
  imports: [NgTemplateOutlet],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LongListGroupComponent {
  protected readonly rows = contentChild.required(TemplateRef);
}
