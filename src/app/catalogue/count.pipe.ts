import { Pipe, type PipeTransform } from '@angular/core';

/** A number of products as it follows a name: "(1’046)". Thousands are written the Swiss way in every language. */
@Pipe({ name: 'count' })
export class CountPipe implements PipeTransform {
  transform(count: number | undefined): string {
    return count === undefined ? '' : `(${String(count).replace(/\B(?=(\d{3})+$)/g, '’')})`;
  }
}
