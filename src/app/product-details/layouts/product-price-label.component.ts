/*
 * Spreads the product's price fields over the inputs of the price overview and adds the promotion
 * text. The large type is set through a custom property, which is inherited down into the child
 * where a scoped style rule would not reach.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PriceOverviewComponent } from '@app/product/price-overview/price-overview.component';
import type { Product } from '@app/product/product.model';

/** The price in large type, under the promotion text that the layout has chosen. */
@Component({
  selector: 'app-product-price-label',
  template: `
    @let item = product();
    <app-price-overview
      [promotion]="promotion()"
      [originalPrice]="item.originalPrice"
      [price]="item.price"
      [basePrice]="item.basePrice"
      [baseCapacity]="item.baseCapacity"
      [basePriceUnit]="item.basePriceUnit"
      [zelvopointsPromotion]="item.zelvoPointsPromotion"
      [isOnlyOnlinePromotion]="item.onlyOnlinePromotion"
    />
  `,
  styles: ':host { --price-font: var(--vemo-text-figure); display: block; min-width: 0; }',
  imports: [PriceOverviewComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductPriceLabelComponent {
  readonly product = input.required<Product>();
  /**
   * Optional, and not derived here, because the two layouts choose it differently.
   */
  readonly promotion = input<string>();
}
