/*
 * Arranges the tablet's upper area in two columns from the same parts as the phone, but with the
 * price and buttons included, so it takes the inputs that the phone splits between content and
 * footer. The information block comes before the picture in the markup, so a screen reader meets
 * the title first although the picture stands on the left. The two outputs only pass taps upwards.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { AddToListComponent } from '@app/lists/widgets/add-to-list.component';
import { ProductCustomizeComponent } from '@app/product/customize/product-customize.component';
import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { ShareComponent } from '@app/product/share/share.component';
import type { ProductListResult } from '../product-details.model';
import { BuyActionComponent } from './buy-action.component';
import { DeliveryNoticesComponent } from './delivery-notices.component';
import { ProductHeadingComponent } from './product-heading.component';
import { ProductMediaComponent } from './product-media.component';
import { ProductNotesComponent } from './product-notes.component';
import { ProductPriceLabelComponent } from './product-price-label.component';
import { ProductRatingComponent } from './product-rating.component';

/** The upper area on a tablet: the picture on the left, everything else with price and buttons on the right. */
@Component({
  selector: 'app-product-details-tablet-content',
  template: `
    @let item = product();
    <div class="information">
      <app-product-heading [product]="item">
        <app-share [product]="item" />
        <h1>{{ item.title }}</h1>
        <app-product-rating [product]="item" (tapped)="goToReviewCollapse.emit()" />
      </app-product-heading>
      <app-product-customize [product]="item" [isTile]="false" />
      <app-product-price-label [product]="item" [promotion]="item.selectedPromotion?.text" />
      <app-delivery-notices [product]="item" [unavailableTextKey]="unavailableTextKey()" />
      <div class="actions">
        <app-buy-action
          [product]="item"
          [similarProducts]="similarProducts()"
          [analyticsContext]="contextPdp()"
          (goToSimilarCollapse)="goToSimilarCollapse.emit()"
        />
        <app-add-to-list [product]="item" [analyticsContext]="contextPdp()" />
      </div>
      <app-product-notes [product]="item" />
    </div>
    <app-product-media [product]="item" />
  `,
  styles: `
    @use './layout' as *;

    :host {
      @include two-columns;
    }

    .information {
      @include stack;
    }

    app-product-price-label {
      margin-top: var(--vemo-space-2);
    }

    .actions {
      display: flex;
      align-items: center;
      gap: var(--vemo-space-2);
      margin-block: var(--vemo-space-1) var(--vemo-space-2);
    }
  `,
  imports: [
    AddToListComponent,
    BuyActionComponent,
    DeliveryNoticesComponent,
    ProductCustomizeComponent,
    ProductHeadingComponent,
    ProductMediaComponent,
    ProductNotesComponent,
    ProductPriceLabelComponent,
    ProductRatingComponent,
    ShareComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductDetailsTabletContentComponent {
  /**
   * Also the source of the promotion text: only the selected promotion is passed to the price
   * label, without the phone footer's step to the first list entry.
   */
  readonly product = input.required<Product>();
  /**
   * Reaches the buy action alone, which offers the way to them when the product is unavailable.
   */
  readonly similarProducts = input<ProductListResult>();
  /**
   * The delivery notices stand between price and buttons here, so the reason is read right before
   * the place where the cart control would be.
   */
  readonly unavailableTextKey = input('');
  /**
   * Shared by the cart control and the list button. Optional, as in the phone footer.
   */
  readonly contextPdp = input<ProductListContext>();
  /**
   * Comes from the rating projected into the heading.
   */
  readonly goToReviewCollapse = output();
  /**
   * Comes from the buy action, so it can fire only while its button for similar products is shown.
   */
  readonly goToSimilarCollapse = output();
}
