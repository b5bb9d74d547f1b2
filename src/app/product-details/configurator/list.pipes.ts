import { Pipe, type PipeTransform } from '@angular/core';
import type { Step } from '@app/product/counter.model';
import { containsIdenticalValues } from './counter-data';

/** Adds a unit to each element that does not end with it yet. Anything but a list passes unchanged. */
@Pipe({ name: 'suffixForEach' })
export class SuffixForEachPipe implements PipeTransform {
  transform<T>(value: T, suffix = ''): T | string[] {
    if (!Array.isArray(value) || !suffix) return value;
    return value.map(String).map((text) => (text.endsWith(suffix) ? text : text + suffix));
  }
}

/** Whether all portions share one value. False for an empty or missing list. */
@Pipe({ name: 'arrayContainsIdenticalValues' })
export class ArrayContainsIdenticalValuesPipe implements PipeTransform {
  transform(list?: Step[]): boolean {
    return containsIdenticalValues(list);
  }
}
