import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { CartSelectors } from '../cart.selectors';

/** The presents that come with the order. Takes no room without any. */
@Component({
  selector: 'app-gift-section',
  template: `
    <h2>
      {{ 'cart.giveaway.gift.section' | translate }}
      <img src="assets/illustrations/gift.webp" alt="" width="36" height="36" />
    </h2>
    @for (gift of gifts(); track gift.uid) {
      <p><app-product-picture [product]="gift.product" />{{ gift.product.title }}</p>
    }
  `,
  styles: `
    @use 'mixins' as *;
    @use '../cart' as cart;

    :host(:not([hidden])) {
      @include cart.box;
    }

    h2,
    p {
      display: flex;
      align-items: center;
      gap: 14px;
    }

    h2 {
      @include heading(section);
      justify-content: space-between;
    }

    p {
      margin: var(--vemo-space-2) 0 0;
      font: var(--vemo-text-row);
      overflow-wrap: anywhere;
    }

    app-product-picture {
      flex: none;
      width: 64px;
    }
  `,
  host: { '[hidden]': '!gifts().length' },
  imports: [ProductPictureComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GiftSectionComponent {
  protected readonly gifts = inject(Store).selectSignal(CartSelectors.giftSectionProducts);
}
