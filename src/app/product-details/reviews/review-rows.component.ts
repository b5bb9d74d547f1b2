/*
 * Draws the reviews it is given and leaves loading and paging to its parent. Each row keeps its
 * list item in place, but the stars, date, name and comment inside are built only while the row
 * reports that it is near. The retailer's answer follows if there is one, shortened by the
 * component for long markup. A review without an alias is shown under a translated name for
 * anonymous customers.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RatingStarsComponent } from '@app/product/rating-stars/rating-stars.component';
import { LongListDirective, LongListRowDirective } from '@app/shared/long-list/long-list.directives';
import { appDate } from '@common/utils/app-date';
import { TranslatePipe } from '@ngx-translate/core';
import { ShowLessMoreTextComponent } from '../panels/show-less-more-text.component';
import type { ProductReview } from './reviews.model';

/** Reviews one under the other, each with the retailer's answer. */
@Component({
  selector: 'app-review-rows',
  template: `
    <div appLongList="96" role="list">
      @for (review of reviews(); track review.id) {
        <div #row="row" role="listitem" [appLongListRow]="$index">
          @if (row.near()) {
            <app-rating-stars [rating]="review.rating" />
            <small>
              {{ 'review.ratedAt' | translate }} {{ shortDate(review.date) }} |
              {{ review.alias || ('app.components.productDetails.comments.anonym' | translate) }}
            </small>
            @if (review.comment) {
              <p>{{ review.comment }}</p>
            }
            @if (review.vemoResponse; as response) {
              <div class="response">
                <div>
                  <img src="assets/images/logo-vemo.svg" alt="Logo Vemo" height="20" />
                  <small>{{ 'review.respondedAt' | translate }} {{ shortDate(review.vemoResponseDate) }}</small>
                </div>
                <app-show-less-more-text [text]="response" />
              </div>
            }
          }
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      overflow-wrap: anywhere;
    }

    [role='listitem'] {
      padding-block: var(--vemo-space-3);

      + * {
        border-top: 1px solid var(--vemo-line);
      }
    }

    small {
      display: block;
      color: var(--vemo-muted);
      font: var(--vemo-text-small);
    }

    p {
      margin: var(--vemo-space-1) 0 0;
      line-height: 1.45;
      white-space: pre-line;
    }

    .response {
      margin-top: var(--vemo-space-3);
      padding-inline-start: var(--vemo-space-3);
      border-inline-start: 3px solid var(--vemo-orange);

      > div {
        display: flex;
        flex-wrap: wrap;
        align-items: center;
        column-gap: var(--vemo-space-2);
      }
    }
  `,
  imports: [LongListDirective, LongListRowDirective, RatingStarsComponent, ShowLessMoreTextComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewRowsComponent {
  /**
   * Rows are tracked by review id, so ids must not repeat. ReviewPages ensures this by keeping one
   * review per id when pages overlap.
   */
  readonly reviews = input.required<ProductReview[]>();

  /**
   * The fifth of March 2024 reads "05.03.24". A missing date gives no text, which matters for an
   * answer that comes without its date, as that field is optional.
   */
  protected shortDate(date?: string): string {
    return date ? appDate(date).format('DD.MM.YY') : '';
  }
}
