/*
 * Chooses between the cart control, a button towards similar products, and nothing. An orderable
 * product gets the cart control. Otherwise the button needs both an unavailable product and at
 * least one similar product, so a product that is available but not orderable shows neither.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { AddToCartComponent } from '@app/cart/widgets/add-to-cart.component';
import type { ProductListContext } from '@app/product/product-list-context.model';
import { canBeOrdered } from '@app/product/product-utils';
import type { Product } from '@app/product/product.model';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProductListResult } from '../product-details.model';

/** The cart control, or the way to a replacement when the product cannot be had. */
@Component({
  selector: 'app-buy-action',
  template: `
    @if (isOrderable()) {
      <app-add-to-cart [product]="product()" [analyticsContext]="analyticsContext()" />
    } @else if (!product().available && similarProducts()?.products?.length) {
      <ion-button fill="outline" (click)="goToSimilarCollapse.emit()">
        {{ 'app.product.details.similarProducts.title' | translate }}
      </ion-button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    ion-button {
      --border-color: var(--vemo-line-strong);
    }
  `,
  imports: [AddToCartComponent, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BuyActionComponent {
  readonly product = input.required<Product>();
  /**
   * May arrive later than the product. Until it holds a non-empty list, an unavailable product has
   * no button.
   */
  readonly similarProducts = input<ProductListResult>();
  readonly analyticsContext = input<ProductListContext>();
  /**
   * Carries no value. Both layouts pass it on unchanged to their own parent.
   */
  readonly goToSimilarCollapse = output();

  /**
   * Takes precedence over availability: the similar products are looked at only when this is
   * false.
   */
  protected readonly isOrderable = computed(() => canBeOrdered(this.product()));
}
