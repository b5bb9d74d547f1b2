/*
 * Builds the phone's bar from the price label, the list button, the buy action and the shipping
 * costs note. Data only flows down from the inputs, and the sole way back is the request to go to
 * the similar products. The bottom padding takes the larger of the normal space and the device's
 * safe area, so the buttons stay clear of a home indicator.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { AddToListComponent } from '@app/lists/widgets/add-to-list.component';
import { ProductShippingCostsInfoComponent } from '@app/product/price-overview/product-shipping-costs-info.component';
import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import type { ProductListResult } from '../product-details.model';
import { BuyActionComponent } from './buy-action.component';
import { ProductPriceLabelComponent } from './product-price-label.component';

/** Keeps the price and the buttons in reach while a phone's page scrolls. */
@Component({
  selector: 'app-product-details-mobile-footer',
  template: `
    <app-product-price-label [product]="product()" [promotion]="promotion()" />
    <div class="end">
      <div class="actions">
        <app-add-to-list [product]="product()" [analyticsContext]="contextPdp()" />
        <app-buy-action
          [product]="product()"
          [similarProducts]="similarProducts()"
          [analyticsContext]="contextPdp()"
          (goToSimilarCollapse)="goToSimilarCollapse.emit()"
        />
      </div>
      <app-product-shipping-costs-info />
    </div>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      @include footer-bar;
      display: flex;
      flex-wrap: wrap;
      align-items: flex-end;
      gap: var(--vemo-space-2) var(--vemo-space-3);
      padding-bottom: max(var(--vemo-space-3), var(--ion-safe-area-bottom, 0px));
    }

    app-product-price-label {
      flex: 1 1 5rem;
    }

    .end {
      display: grid;
      justify-items: end;
      gap: 6px;
      margin-inline-start: auto;
    }

    .actions {
      display: flex;
      align-items: center;
      gap: var(--vemo-space-2);
    }
  `,
  imports: [AddToListComponent, BuyActionComponent, ProductPriceLabelComponent, ProductShippingCostsInfoComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductDetailsMobileFooterComponent {
  readonly product = input.required<Product>();
  /**
   * Used by the buy action alone, to decide whether an unavailable product gets a button.
   */
  readonly similarProducts = input<ProductListResult>();
  /**
   * Goes to both the list button and the buy action, so both report the same context.
   */
  readonly contextPdp = input<ProductListContext>();
  readonly goToSimilarCollapse = output();

  /**
   * The selected promotion wins over the list. The || also skips an empty text, which ?? would
   * keep: an empty selected text with a list of 'A' and 'B' gives 'A'. With neither source the
   * result is undefined, which the price label accepts. The tablet layout passes the selected text
   * only.
   */
  protected readonly promotion = computed(() => {
    const { selectedPromotion, listPromotions } = this.product();
    return selectedPromotion?.text || listPromotions?.[0];
  });
}
