import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectText } from '@common/i18n/text';
import type { Product } from '../product.model';
import { badgesOf } from './badges';
import type { ProductBadgeType } from './product-badge.model';

/**
 * Those of the given badges that apply to the product. Most lie on a picture and place themselves in the nearest
 * positioned box; the megastore's and the small wine awards stand in the flow of the text.
 */
@Component({
  selector: 'app-product-badge',
  template: `
    @for (badge of badges(); track $index) {
      <span [class]="badge.look">
        @if (badge.symbols; as symbols) {
          <span
            role="img"
            [class]="symbols.kind"
            [style.--count]="symbols.count"
            [attr.aria-label]="symbols.count"
          ></span>
        } @else {
          <b>{{ badge.top }}</b>
        }
        {{ badge.bottom }}
      </span>
    }
  `,
  styleUrl: './product-badge.component.scss',
  host: {
    '[class.small]': 'smallBadge()',
    '[class.overlay]': 'overlayBadge()',
    '[class.waiting]': '!isMainImgLoaded()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductBadgeComponent {
  private readonly text = injectText();

  readonly product = input.required<Product>();
  readonly showTypeBadges = input.required<readonly ProductBadgeType[]>();
  /** Until then the badges on the picture stay invisible. */
  readonly isMainImgLoaded = input(true, { transform: booleanAttribute });
  readonly smallBadge = input(false, { transform: booleanAttribute });
  /** The points badge in a middle size. */
  readonly overlayBadge = input(false, { transform: booleanAttribute });

  protected readonly badges = computed(() => badgesOf(this.product(), this.showTypeBadges(), this.text));
}
