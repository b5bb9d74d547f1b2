import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Product } from '../product.model';
import { PriceOverviewComponent } from './price-overview.component';

/** The whole price label of a product, as lists show it. */
@Component({
  selector: 'app-product-price',
  template: `
    @let item = product();
    <app-price-overview
      [promotion]="item.listPromotions?.[0]"
      [price]="item.price"
      [originalPrice]="item.originalPrice"
      [basePrice]="item.basePrice"
      [baseCapacity]="item.baseCapacity"
      [basePriceUnit]="item.basePriceUnit"
      [zelvopointsPromotion]="item.zelvoPointsPromotion"
      [isButcherHitPromotion]="item.butcherHitPromotion"
      [isBundleProduct]="item.admBundle"
      [isOnlyOnlinePromotion]="item.onlyOnlinePromotion"
      [isHidden]="isHidden()"
    />
  `,
  styles: ':host { display: block; min-width: 0; }',
  imports: [PriceOverviewComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductPriceComponent {
  readonly product = input.required<Product>();
  /** From screen readers. */
  readonly isHidden = input(false, { transform: booleanAttribute });
}
