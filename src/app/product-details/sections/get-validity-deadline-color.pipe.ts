import { Pipe, type PipeTransform } from '@angular/core';
import type { ActiveDcPromotion } from '@app/product/product.model';
import { appDate } from '@common/utils/app-date';

/** "danger" for a coupon that ends within so many days. */
@Pipe({ name: 'getValidityDeadlineColorPipe' })
export class GetValidityDeadlineColorPipe implements PipeTransform {
  transform({ endDate }: Pick<ActiveDcPromotion, 'endDate'>, days: number): 'danger' | 'primary' {
    const endsSoon = endDate && appDate().add(days, 'day').isSameOrAfter(endDate);
    return endsSoon ? 'danger' : 'primary';
  }
}
