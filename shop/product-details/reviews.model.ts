import type { ReviewDraft } from '@app/product-details/reviews/reviews.model';

/** A review that a customer has sent. A customer has one for each article. */
export interface CustomerReview extends ReviewDraft {
  id: number;
  code: string;
  customerId: string;
  /** When it was last changed; its approval is counted from then. */
  writtenAt: number;
}
