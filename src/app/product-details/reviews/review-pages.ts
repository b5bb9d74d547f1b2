import { computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LoadStatus } from '@app/shared/loading/load-status';
import { filter, type Observable, tap } from 'rxjs';
import type { ProductReview, ProductReviews } from './reviews.model';

const PAGE_SIZE = 20;

/** A list of reviews that grows page by page. A page that failed is the next to be asked for. */
export class ReviewPages {
  private readonly destroyRef = inject(DestroyRef);
  private readonly answers = signal<ProductReviews[]>([]);
  private underWay?: Promise<unknown>;

  readonly status = new LoadStatus();
  /** The first answer, whose summary stays. */
  readonly overview = computed(() => this.answers().at(0));

  /** A review that is approved meanwhile shifts the pages, and the next one begins with one already shown. */
  readonly reviews = computed((): ProductReview[] => {
    const received = this.answers().flatMap(({ reviews }) => reviews ?? []);
    return [...new Map(received.map((review) => [review.id, review])).values()];
  });

  private readonly pagination = computed(() => this.answers().at(-1)?.pagination);
  readonly hasMorePages = computed(() => {
    const pagination = this.pagination();
    return !pagination || pagination.currentPage + 1 < pagination.totalPages;
  });

  constructor(private readonly request: (page: number, pageSize: number) => Observable<ProductReviews | null>) {}

  /** While a page is on its way, this only waits for it. */
  readonly loadMoreReviews = async (): Promise<void> => {
    if (!this.hasMorePages()) return;
    this.underWay ??= this.status.follow(this.nextPage()).finally(() => (this.underWay = undefined));
    await this.underWay;
  };

  private nextPage() {
    const { currentPage = -1, pageSize = PAGE_SIZE } = this.pagination() ?? {};
    return this.request(currentPage + 1, pageSize).pipe(
      takeUntilDestroyed(this.destroyRef),
      filter(Boolean),
      tap((answer) => this.answers.update((answers) => [...answers, answer])),
    );
  }
}
