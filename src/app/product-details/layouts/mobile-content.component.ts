/*
 * Arranges the phone's upper area from the shared layout parts, top to bottom: heading, picture,
 * delivery notices, notes. One product input feeds them all, and a tap on the rating leaves as an
 * output. The share button, title and rating are projected into the heading, which places them by
 * selector, and the customize control is projected into the notes. The tablet layout puts that
 * control above the price instead.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ProductCustomizeComponent } from '@app/product/customize/product-customize.component';
import type { Product } from '@app/product/product.model';
import { ShareComponent } from '@app/product/share/share.component';
import { DeliveryNoticesComponent } from './delivery-notices.component';
import { ProductHeadingComponent } from './product-heading.component';
import { ProductMediaComponent } from './product-media.component';
import { ProductNotesComponent } from './product-notes.component';
import { ProductRatingComponent } from './product-rating.component';

/** The upper area on a phone. The price and the buttons stand in the footer. */
@Component({
  selector: 'app-product-details-mobile-content',
  template: `
    @let item = product();
    <app-product-heading [product]="item">
      <app-share [product]="item" />
      <h1>{{ item.title }}</h1>
      <app-product-rating [product]="item" (tapped)="goToReviewCollapse.emit()" />
    </app-product-heading>
    <app-product-media [product]="item" />
    <app-delivery-notices [product]="item" [unavailableTextKey]="unavailableTextKey()" />
    <app-product-notes [product]="item">
      <app-product-customize [product]="item" [isTile]="false" />
    </app-product-notes>
  `,
  styles: `
    @use './layout' as *;

    :host {
      @include stack;
      padding: 0 var(--vemo-gutter) 14px;
    }

    // A phone on its side would otherwise show nothing but picture.
    app-product-media {
      width: min(100%, 400px);
      margin: 2px auto;
    }
  `,
  imports: [
    DeliveryNoticesComponent,
    ProductCustomizeComponent,
    ProductHeadingComponent,
    ProductMediaComponent,
    ProductNotesComponent,
    ProductRatingComponent,
    ShareComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductDetailsMobileContentComponent {
  /**
   * The template reads it once into a local constant, so all parts get the same object in one
   * pass.
   */
  readonly product = input.required<Product>();
  /**
   * Handed through to the delivery notices, which decide whether a banner appears.
   */
  readonly unavailableTextKey = input('');
  /**
   * Emitted when the rating is tapped. Opening the reviews is left to the parent, since they are
   * not part of this template.
   */
  readonly goToReviewCollapse = output();
}
