import { Pipe, type PipeTransform } from '@angular/core';

/** Anything but a list, and a list without a separator, passes unchanged. */
@Pipe({ name: 'join' })
export class JoinPipe implements PipeTransform {
  transform<T>(value: T, separator = ''): T | string {
    return Array.isArray(value) && separator ? value.join(separator) : value;
  }
}
