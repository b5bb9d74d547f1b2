/** What a customer fills in. */
export interface ReviewDraft {
  /** From 1 to 5. */
  rating: number;
  alias: string;
  comment: string;
}

export interface ProductReview extends ReviewDraft {
  id: number;
  date: string;
  /** The retailer's public answer, in simple markup. */
  vemoResponse?: string;
  vemoResponseDate?: string;
}

export interface RatingCount {
  /** The number of stars. */
  key: number;
  value: number;
}

/** One page of reviews, with the summary of all of them. */
export interface ProductReviews {
  pagination: { currentPage: number; pageSize: number; totalPages: number };
  reviews?: ProductReview[];
  averageRating?: number;
  numberOfRatings?: number;
  /** The ratings that come with a comment. */
  numberOfReviews?: number;
  reviewsByRating?: RatingCount[];
}
