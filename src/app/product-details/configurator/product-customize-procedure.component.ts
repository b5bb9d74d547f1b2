/*
 * Shows a link row for a product from one of the counters listed below and opens the fresh food
 * tutorial on a tap. The product's counter type is looked up in a map of translation keys, and the
 * key found decides both the text and whether there is a button at all. Without a key Angular
 * leaves only comment nodes in the host, which :empty ignores, so the card with its padding
 * vanishes too.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { type Product, ShopInShopType } from '@app/product/product.model';
import { TutorialService } from '@app/shared/tutorial/tutorial.service';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronForward } from 'ionicons/icons';

/**
 * Partial, because a counter type without an entry is allowed and simply shows no row.
 */
const LABELS: Partial<Record<ShopInShopType, string>> = {
  [ShopInShopType.BEEFCORNER]: 'app.products.beefCorner.processOfBeefOrder',
  [ShopInShopType.CHEESECORNER]: 'app.products.cheeseCorner.processOfCheeseOrder',
  [ShopInShopType.FISHCORNER]: 'app.product.fishCorner.processOfFishOrder',
};

/** Opens the tutorial on how an order at a counter works. Takes no room for other products. */
@Component({
  selector: 'app-product-customize-procedure',
  template: `
    @if (label(); as label) {
      <button type="button" (click)="goToHowToPage()">
        <span>{{ label | translate }}</span>
        <ion-icon [icon]="chevron" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    @use 'mixins' as *;
    @use './counter' as *;

    :host {
      @include card;
      display: block;
      padding-inline: var(--vemo-space-4);
    }

    :host(:empty) {
      display: none;
    }

    button {
      @include link-row;
    }
  `,
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductCustomizeProcedureComponent {
  private readonly tutorials = inject(TutorialService);

  readonly product = input.required<Product>();

  protected readonly chevron = chevronForward;
  /**
   * A missing type falls through the && and yields a falsy label. CHEESECORNER, for example,
   * yields 'app.products.cheeseCorner.processOfCheeseOrder', which the template then translates.
   */
  protected readonly label = computed(() => {
    const { shopInShopType } = this.product();
    return shopInShopType && LABELS[shopInShopType];
  });

  /**
   * All counters lead to the same tutorial, so the label plays no part here.
   */
  protected goToHowToPage(): void {
    void this.tutorials.open('fresh', '/products/tutorial-fresh-food');
  }
}
