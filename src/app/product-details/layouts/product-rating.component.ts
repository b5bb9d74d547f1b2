/*
 * Wraps the stars in one button and reports a tap without opening anything itself. The average is
 * also printed with one decimal, so 4 reads '4.0' and 4.26 reads '4.3'. A missing or zero average
 * prints no number. The printed number is hidden from screen readers.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Product } from '@app/product/product.model';
import { RatingStarsComponent } from '@app/product/rating-stars/rating-stars.component';

/** The stars under the title, which lead to the reviews. */
@Component({
  selector: 'app-product-rating',
  template: `
    <button type="button" (click)="tapped.emit()">
      <app-rating-stars showText [rating]="product().averageRating" [numOfRatings]="product().numberOfRatings">
        @if (product().averageRating; as average) {
          <b aria-hidden="true">{{ average.toFixed(1) }}</b>
        }
      </app-rating-stars>
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    button {
      @include plain-button;
      @include touch-margin;
      display: flex;
      padding-top: var(--vemo-space-2);
    }

    app-rating-stars {
      --star-size: 1.125rem;
      column-gap: 6px;
      font: var(--vemo-text-body);
    }

    b {
      color: var(--vemo-ink);
      font-weight: 750;
    }
  `,
  imports: [RatingStarsComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductRatingComponent {
  readonly product = input.required<Product>();
  /**
   * Carries no value. The layouts turn it into their goToReviewCollapse.
   */
  readonly tapped = output();
}
