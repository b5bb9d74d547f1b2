/*
 * Puts into words how many services of one cluster are among the chosen ids.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { injectText } from '@common/i18n/text';
import type { ServiceCluster } from '../locations.model';

/** "None", "2 selected" or "All". */
@Pipe({ name: 'getNumberOfSelectedServices' })
export class NumberOfSelectedServicesPipe implements PipeTransform {
  private readonly text = injectText();

  transform({ services = [] }: ServiceCluster, chosenIds: string[] = []): string {
    const count = services.filter(({ id }) => chosenIds.includes(id)).length;
    // Must come before the comparison below: in a cluster without services 0 equals 0, which would
    // read as "All".
    if (!count) return this.text('app.general.none');
    if (count === services.length) return this.text('app.product.filter.label.all');
    return `${count} ${this.text('app.general.selected')}`;
  }
}
