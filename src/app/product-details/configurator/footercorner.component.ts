import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { FishType } from '@app/product/counter.model';
import { type Product, ShopInShopType } from '@app/product/product.model';
import { JoinPipe } from '@app/shared/pipes/join.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { counterDataOf } from './counter-data';
import { SuffixForEachPipe } from './list.pipes';

/** The weight and the price of the configuration. What goes inside stands at the end, beside the price. */
@Component({
  selector: 'app-footercorner',
  templateUrl: './footercorner.component.html',
  styleUrl: './footercorner.component.scss',
  imports: [JoinPipe, SuffixForEachPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FootercornerComponent {
  readonly product = input.required<Product>();

  protected readonly fishType = FishType;
  protected readonly price = computed(() => counterDataOf(this.product())?.calculatedPrice);
  protected readonly hasUnitPrice = computed(() => Number(this.product().basePrice?.formattedValue) > 0);

  protected readonly cut = computed(() => {
    const { shopInShopType, beefCornerData, cheeseCornerData } = this.product();
    switch (shopInShopType) {
      case ShopInShopType.BEEFCORNER:
        return beefCornerData && { ...beefCornerData, label: 'app.beefcorner.meat.totalweight' };
      case ShopInShopType.CHEESECORNER:
        return cheeseCornerData && { ...cheeseCornerData, label: 'app.products.cheeseCorner.totalWeight.label' };
      default:
        return undefined;
    }
  });

  protected readonly fish = computed(() => {
    const { shopInShopType, fishCornerData } = this.product();
    return shopInShopType === ShopInShopType.FISHCORNER ? fishCornerData : undefined;
  });
}
