/*
 * Shows the reviews with one star rating, page by page, for the product and rating named in the
 * address. Entering the page asks for the first reviews, and scrolling towards the end asks for
 * more through the same function. Until the first answer arrives there are placeholders, or a
 * retry panel if the request failed. After that the list stays, even if a later page fails.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadMoreDirective } from '@app/shared/loading/loading.directives';
import { injectText } from '@common/i18n/text';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { ReviewPages } from './review-pages';
import { ReviewRowsComponent } from './review-rows.component';
import { ReviewsService } from './reviews.service';

/** All reviews of a product that gave it a certain number of stars. */
@Component({
  selector: 'app-review-list',
  template: `
    <ion-header><app-header backButton hasBorderBottom [title]="pageTitle" /></ion-header>

    <ion-content>
      <!-- It takes the focus, or a list without any button could not be scrolled by keyboard. -->
      <div class="column" tabindex="0">
        @if (pages.overview()) {
          <app-review-rows [reviews]="pages.reviews()" />
        } @else if (pages.status.hasFailed()) {
          <app-load-failed (retry)="pages.loadMoreReviews()" />
        } @else {
          @for (row of placeholders; track row) {
            <div class="placeholder">
              <ion-skeleton-text animated />
              <ion-skeleton-text animated />
              <ion-skeleton-text animated />
            </div>
          }
        }
      </div>
      <ion-infinite-scroll threshold="1000px" [appLoadMore]="pages.loadMoreReviews" [disabled]="!pages.hasMorePages()">
        <ion-infinite-scroll-content loadingSpinner="lines-small" />
      </ion-infinite-scroll>
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: var(--vemo-surface);
    }

    .column {
      max-width: 46rem;
      margin-inline: auto;
      padding: 0 var(--vemo-gutter) var(--ion-safe-area-bottom, 0);
    }

    .placeholder {
      display: grid;
      grid-template-rows: 20px 10px 15px;
      gap: var(--vemo-space-2);
      padding-block: var(--vemo-space-4);

      @each $line, $width in (1: 30%, 2: 50%, 3: 80%) {
        :nth-child(#{$line}) {
          width: $width;
        }
      }
    }
  `,
  imports: [
    HeaderComponent,
    IonContent,
    IonHeader,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    IonSkeletonText,
    LoadFailedComponent,
    LoadMoreDirective,
    ReviewRowsComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewListPage {
  private readonly reviewsService = inject(ReviewsService);
  /**
   * A snapshot is enough for an instance that shows one product and rating; it does not follow
   * later changes of the address. The fields below read it, so it must be initialised before them.
   */
  private readonly params = inject(ActivatedRoute).snapshot.paramMap;
  private readonly productId = this.params.get('code') ?? '';
  /**
   * "3" gives 3. A missing value, one that is not a number, or 0 falls back to 1. There is no
   * upper limit here.
   */
  private readonly numOfStars = parseInt(this.params.get('stars') ?? '', 10) || 1;

  protected readonly placeholders = [1, 2, 3, 4, 5, 6];
  /**
   * One star takes the singular key, two or more the plural. The text is looked up once, when the
   * page is created.
   */
  protected readonly pageTitle = injectText()(
    `app.components.productDetails.ratingsDetails.title.${this.numOfStars < 2 ? 'singular' : 'plural'}`,
    { ratings: this.numOfStars },
  );
  /**
   * Must be created in a field initialiser or constructor, because ReviewPages injects a
   * DestroyRef of its own and needs an injection context.
   */
  protected readonly pages = new ReviewPages((page, pageSize) =>
    this.reviewsService.getProductReviewsByRating(this.productId, this.numOfStars, page, pageSize),
  );

  /**
   * Ionic calls this on each entry, also on the return to a page kept in the stack. It then asks
   * for the next page if there is one, and does nothing once all are loaded.
   */
  ionViewWillEnter(): void {
    void this.pages.loadMoreReviews();
  }
}
