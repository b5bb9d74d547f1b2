/*
 * Loads a product's reviews for the details page and offers the ways on from there: the list for
 * one star rating, and the editor for the customer's own review. ReviewPages holds the answers,
 * the first of which also supplies the summary. Writing needs a login; for a logged-in customer
 * the component first asks the shop for an existing review and then opens the editor with it, or
 * without one. A flag keeps a second check from starting meanwhile.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TriggerLogin } from '@app/auth/auth.actions';
import { LoginTriggerType } from '@app/auth/auth.model';
import { UserSelectors } from '@app/auth/user/user.selectors';
import type { RestError } from '@app/core/http/rest-error.model';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import type { Product } from '@app/product/product.model';
import { RatingStarsComponent } from '@app/product/rating-stars/rating-stars.component';
import { BusyLabelComponent } from '@app/shared/busy-label/busy-label.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { injectOpenModal } from '@app/shared/open-modal';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { injectText } from '@common/i18n/text';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { chevronForward } from 'ionicons/icons';
import { finalize } from 'rxjs';
import { refusalToast } from './refusal-toast';
import { ReviewPages } from './review-pages';
import { ReviewRowsComponent } from './review-rows.component';
import type { ProductReview } from './reviews.model';
import { ReviewsService } from './reviews.service';

/**
 * Writes 4 as "4.0" and 3.66667 as "3.667", with a decimal point whatever the language of the app.
 * One formatter is shared, as creating them is comparatively costly.
 */
const AVERAGE = new Intl.NumberFormat('en', { minimumFractionDigits: 1, maximumFractionDigits: 3 });

/** A product's ratings in sum and by stars, its reviews, and the way to write one. */
@Component({
  selector: 'app-pd-exp-reviews',
  templateUrl: './reviews.component.html',
  styleUrl: './reviews.component.scss',
  imports: [
    BusyLabelComponent,
    IonButton,
    IonIcon,
    IonSkeletonText,
    LoadFailedComponent,
    RatingStarsComponent,
    ReviewRowsComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdExpReviewsComponent implements OnInit {
  private readonly store = inject(Store);
  private readonly reviewsService = inject(ReviewsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dropAfterLogout = injectDropAfterLogout();
  private readonly openModal = injectOpenModal();
  private readonly text = injectText();

  readonly product = input.required<Product>();

  protected readonly chevronForward = chevronForward;
  protected readonly average = AVERAGE;
  protected readonly isChecking = signal(false);
  /**
   * The product is read inside the callback, when a page is requested. Reading it while the fields
   * are initialised would throw, because a required input has no value yet.
   */
  protected readonly pages = new ReviewPages((page, pageSize) =>
    this.reviewsService.getProductReviews(this.product().code, page, pageSize),
  );

  /**
   * The first moment at which the required product input is set, hence the place for the first
   * request.
   */
  ngOnInit(): void {
    void this.pages.loadMoreReviews();
  }

  protected ratingsText(ratings: number): string {
    // Only exactly 1 is singular; 0 takes the plural key.
    return this.text(`app.components.productDetails.ratings.${ratings === 1 ? 'singular' : 'plural'}`, { ratings });
  }

  /**
   * The default covers a summary without a count, which then reads like 0 comments.
   */
  protected commentsText(comments = 0): string {
    return this.text(`app.components.productDetails.comments.${comments === 1 ? 'singular' : 'plural'}`, { comments });
  }

  protected showReviewsDetails(stars: number): void {
    // Must match the path 'details/:code/review-list/:stars' of the routes. Encoding keeps a code
    // with a slash within its segment.
    const url = `/product/details/${encodeURIComponent(this.product().code)}/review-list/${stars}`;
    this.store.dispatch(new NavigateToPage({ route: { url, routeType: RouteType.DetailPage } }));
  }

  /**
   * Without a login this only triggers one and ends; it does not go on to the editor by itself.
   * While a check is running, further taps are ignored.
   */
  protected createOrEditReview(): void {
    if (!this.store.selectSnapshot(UserSelectors.isLoggedIn)) {
      this.store.dispatch(new TriggerLogin(LoginTriggerType.REVIEWS));
    } else if (!this.isChecking()) {
      this.editOwnReview();
    }
  }

  private editOwnReview(): void {
    // Set before the request starts. The finalize below resets it on success, on failure and when
    // the component is destroyed, so the button cannot stay locked.
    this.isChecking.set(true);
    this.reviewsService
      .checkProductReview(this.product().code)
      .pipe(
        this.dropAfterLogout,
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.isChecking.set(false)),
      )
      .subscribe({
        // Only the first of the customer's reviews is used. A null answer or an empty list gives
        // undefined, and the editor then starts a new review.
        next: (own) => this.openEditModal(own?.reviews?.[0]),
        error: (failure: RestError) => this.store.dispatch(refusalToast(failure)),
      });
  }

  private openEditModal(review?: ProductReview): void {
    // Imported on demand, so the editor's code is not loaded with the page. The promise itself is
    // handed on, and the modal receives it while loading may still be under way.
    const editor = import('./review-edit.component').then((file) => file.ReviewEditComponent);
    const inputs = { product: this.product(), review, screenId: '/product/review-edit' };
    void this.openModal(editor, { label: 'review.put', inputs });
  }
}
