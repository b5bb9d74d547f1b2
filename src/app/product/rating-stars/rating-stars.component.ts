import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  type OnChanges,
  output,
  type SimpleChanges,
} from '@angular/core';
import { injectText } from '@common/i18n/text';
import { TranslatePipe } from '@ngx-translate/core';

/** `--star-size` sets the size of the read-only stars. */
@Component({
  selector: 'app-rating-stars',
  template: `
    @if (isEditable()) {
      <span class="choices" role="group" [attr.aria-label]="spoken()">
        @for (star of stars; track star) {
          <button
            type="button"
            [attr.aria-label]="'app.product.rating.stars' | translate: { rating: star }"
            [attr.aria-pressed]="star <= value()"
            (click)="rate(star)"
          >
            <span class="stars" [style.--filled]="filled() - star + 1"></span>
          </button>
        }
      </span>
    } @else {
      <span class="stars" role="img" [attr.aria-label]="spoken()" [style.--filled]="filled()"></span>
    }
    <ng-content />
    {{ countText() }}
  `,
  styleUrl: './rating-stars.component.scss',
  imports: [TranslatePipe],
  host: { '[class.violet]': 'colorViolet()', '[class.unrated]': '!value() && !isEditable()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RatingStarsComponent implements OnChanges {
  private readonly text = injectText();

  readonly rating = input<number | string | null>();
  readonly numOfRatings = input<number | null>();
  readonly isEditable = input(false, { transform: booleanAttribute });
  /** "12 ratings" instead of "(12)". */
  readonly showText = input(false, { transform: booleanAttribute });
  readonly colorViolet = input(false, { transform: booleanAttribute });
  /** Each new record takes back what was tapped, also when `rating` itself has not changed. */
  readonly forceRatingChange = input({ inc: 0, value: 0 });
  readonly productRated = output<number>();

  protected readonly stars = [1, 2, 3, 4, 5];
  protected readonly value = linkedSignal(() => Number(this.rating()) || 0);
  /** Any fraction counts as half a star. */
  protected readonly filled = computed(() => (Math.floor(this.value()) + Math.ceil(this.value())) / 2);

  protected readonly spoken = computed(() => {
    if (!this.value()) return this.text('product.noRatings');
    return this.text('app.product.rating.stars', { rating: Number(this.value().toFixed(1)) });
  });

  protected readonly countText = computed(() => {
    const count = this.numOfRatings() ?? 0;
    if (!this.showText()) return count > 0 ? `(${count})` : '';
    if (count < 1) return this.text('product.noRatings');
    return `${count} ${this.text(count > 1 ? 'product.ratings.text' : 'product.ratings.text.single')}`;
  });

  ngOnChanges({ forceRatingChange }: SimpleChanges<RatingStarsComponent>): void {
    if (forceRatingChange && !forceRatingChange.firstChange) this.value.set(this.forceRatingChange().value);
  }

  /** A tap on the last filled star takes that star back. */
  protected rate(star: number): void {
    const rating = Math.floor(this.value()) === star ? star - 1 : star;
    this.value.set(rating);
    this.productRated.emit(rating);
  }
}
