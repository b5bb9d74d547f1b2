/*
 * Holds a draft of a review, sends it as a new one or as an update, and then switches to a
 * submitted state. The draft starts from the review passed in, or from the customer's first name
 * if there is none. Submitting is locked while a request runs. If a failure leaves open whether
 * the shop stored the review, the customer's own review is fetched and compared with the draft
 * before the failure is shown.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { UserSelectors } from '@app/auth/user/user.selectors';
import type { RestError } from '@app/core/http/rest-error.model';
import { ProductContentComponent } from '@app/product/content/product-content.component';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import type { Product } from '@app/product/product.model';
import { RatingStarsComponent } from '@app/product/rating-stars/rating-stars.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { IllustrationComponent } from '@app/shared/illustration/illustration.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonInput } from '@ionic/angular/ion-input';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { catchError, filter, finalize, of, throwError, throwIfEmpty } from 'rxjs';
import { refusalToast } from './refusal-toast';
import type { ProductReview, ReviewDraft } from './reviews.model';
import { ReviewsService } from './reviews.service';

/** The modal in which a customer writes a review, or changes the one written before. */
@Component({
  selector: 'app-review-edit',
  templateUrl: './review-edit.component.html',
  styleUrl: './review-edit.component.scss',
  imports: [
    HeaderComponent,
    IllustrationComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonInput,
    IonTextarea,
    ProductContentComponent,
    ProductPictureComponent,
    RatingStarsComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewEditComponent extends ModalScreen {
  private readonly store = inject(Store);
  private readonly reviewsService = inject(ReviewsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly firstName = this.store.selectSnapshot(UserSelectors.account)?.firstName ?? '';

  readonly product = input.required<Product>();
  /** Missing for a new review. */
  readonly review = input<ProductReview>();

  /**
   * A linked signal can be edited like any other, yet starts afresh when the review input changes,
   * which discards the edits. A rating of 0 stands for "none chosen yet" and blocks submitting.
   */
  protected readonly draft = linkedSignal((): ReviewDraft => {
    const review = this.review();
    if (!review) return { rating: 0, alias: this.firstName, comment: '' };
    return { rating: review.rating, alias: review.alias ?? '', comment: review.comment ?? '' };
  });
  protected readonly reviewSubmitted = signal(false);
  private readonly isSending = signal(false);

  /**
   * Needs a rating and an alias that is more than blanks; the comment may stay empty. It turns
   * false while sending, so the same check also stops a second tap.
   */
  protected readonly canSubmit = computed(() => {
    const { rating, alias } = this.draft();
    return rating > 0 && alias.trim() !== '' && !this.isSending();
  });

  protected change(fields: Partial<ReviewDraft>): void {
    // Builds a new object, since a signal given the same mutated object would not notify its
    // readers.
    this.draft.update((draft) => ({ ...draft, ...fields }));
  }

  protected submitReview(): void {
    if (!this.canSubmit()) return;
    this.isSending.set(true);
    // The operators' order matters. The lookup in catchError comes before takeUntilDestroyed, so
    // closing the modal ends that request as well. The finalize at the end releases the lock after
    // success, failure or closing.
    this.send()
      .pipe(
        catchError((failure: RestError) =>
          failure.isOutcomeUnknown ? this.findSent(failure) : throwError(() => failure),
        ),
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.isSending.set(false)),
      )
      .subscribe({
        next: () => this.reviewSubmitted.set(true),
        error: (failure: RestError) => this.store.dispatch(refusalToast(failure)),
      });
  }

  private send() {
    const { code } = this.product();
    const review = this.review();
    if (!review) return this.reviewsService.postProductReview(code, this.draft());
    // The draft is spread last so that its three fields win, while the others, such as id and
    // date, keep the values of the existing review.
    return this.reviewsService.updateProductReview(code, Number(review.id), { ...review, ...this.draft() });
  }

  /** Only an answer got lost if the shop has the review. Otherwise the failure stands. */
  private findSent(failure: RestError) {
    // Compares with the trimmed draft, so " Anna " matches a stored "Anna". A match is emitted and
    // counts as success. A different review, none at all or a failed lookup leaves the stream
    // empty, and throwIfEmpty then raises the first failure, not that of the lookup.
    const { rating, alias, comment } = this.draft();
    const isSent = (own?: ProductReview) =>
      own?.rating === rating && own.alias === alias.trim() && own.comment === comment.trim();
    return this.reviewsService.checkProductReview(this.product().code).pipe(
      catchError(() => of(null)),
      filter((own) => isSent(own?.reviews?.[0])),
      throwIfEmpty(() => failure),
    );
  }
}
