import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TriggerLogin } from '@app/auth/auth.actions';
import { UserSelectors } from '@app/auth/user/user.selectors';
import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { AddToCartScenario } from '@app/shell/analytics/analytics.model';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { basketOutline } from 'ionicons/icons';
import { AddFastProductListToCart } from '../cart.actions';
import type { CartUpdateItemFull } from '../cart.model';

/** One row that puts a whole list into the cart. */
@Component({
  selector: 'add-all-to-cart',
  template: `
    <button type="button" [class.centred]="centerContent()" (click)="addAllToCart()">
      <ion-icon [icon]="basketIcon" aria-hidden="true" />
      <span>{{ label() | translate: { count: addListToCartPayload()?.length ?? 0 } }}</span>
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: block;
      background: var(--vemo-surface);
    }

    button {
      @include row-button;

      & {
        padding-inline: var(--vemo-gutter);
        color: var(--vemo-orange-ink);
        font-weight: 700;
      }

      &:focus-visible {
        outline-offset: -2px;
      }
    }

    ion-icon {
      flex: none;
      font-size: 22px;
    }

    button.centred {
      justify-content: center;
      gap: var(--vemo-space-2);

      span {
        flex: initial;
      }
    }
  `,
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddAllToCartComponent {
  private readonly store = inject(Store);

  readonly addListToCartPayload = input<CartUpdateItemFull[] | null>(null);
  /** Every product of the list, also those that cannot be added. */
  readonly products = input<Product[] | null>(null);
  readonly analyticsContext = input.required<ProductListContext>();
  readonly centerContent = input(false, { transform: booleanAttribute });
  readonly showProductCount = input(false, { transform: booleanAttribute });

  protected readonly basketIcon = basketOutline;
  protected readonly label = computed(() =>
    this.showProductCount()
      ? 'app.components.cart.addAllToCart.message.withCount'
      : 'app.components.cart.addAllToCart.message',
  );

  protected addAllToCart(): void {
    const addList = new AddFastProductListToCart({
      products: this.products() ?? [],
      updateItems: this.addListToCartPayload() ?? [],
      context: this.analyticsContext(),
      scenario: AddToCartScenario.AddAll,
    });
    this.store.dispatch(this.store.selectSnapshot(UserSelectors.isLoggedIn) ? addList : new TriggerLogin());
  }
}
