import { Pipe, type PipeTransform } from '@angular/core';
import type { AvailabilityMap, AvailabilityOverview } from '../locations.model';

/** One field of the overview of a product or a list at a store; nothing while the stock is not known. */
@Pipe({ name: 'availability' })
export class AvailabilityPipe implements PipeTransform {
  transform<Field extends keyof AvailabilityOverview>(
    overviews: AvailabilityMap,
    key: string,
    vstId: string,
    field: Field,
  ): AvailabilityOverview[Field] | undefined {
    return overviews[key]?.[vstId]?.[field];
  }
}
