import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { AddAllToCartComponent } from '@app/cart/widgets/add-all-to-cart.component';
import { NewListButtonComponent } from '@app/lists/widgets/new-list-button.component';
import { injectOpenNewListPrompt } from '@app/lists/widgets/open-new-list-prompt';
import { ProductTileComponent } from '@app/product-tiles/product-tile/product-tile.component';
import { ProductListContextType } from '@app/product/product-list-context.model';
import { injectProductPages } from '@app/product/product-pages';
import { canBeOrdered, ProductUtils } from '@app/product/product-utils';
import { type Product, ProductsSortOrder } from '@app/product/product.model';
import { LongListDirective, LongListRowDirective } from '@app/shared/long-list/long-list.directives';
import { ProductsSortService } from '@app/shared/products-sort/products-sort.service';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { TrackProductListClick } from '@app/shell/analytics/analytics.actions';
import { DeviceSelectors } from '@common/device/device.selectors';
import { injectText } from '@common/i18n/text';
import { appDate } from '@common/utils/app-date';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { listOutline } from 'ionicons/icons';
import { SetOrderDetailSorting } from '../orders.actions';
import type { Order } from '../orders.model';

const CONTEXT = { type: ProductListContextType.ProductListOrder };

export const trackedList = ({ orderedProducts = [] }: Order) => ({
  context: CONTEXT,
  listItemCount: orderedProducts.length,
});

/** Such as the cloth bag that comes with a large order. */
const isGiveaway = (product: Product) => product.price?.value === 0 && !canBeOrdered(product);

/** What was bought, and the ways to buy it again. */
@Component({
  selector: 'app-order-products',
  templateUrl: './order-products.component.html',
  styleUrl: './order-products.component.scss',
  imports: [
    AddAllToCartComponent,
    LongListDirective,
    LongListRowDirective,
    NewListButtonComponent,
    ProductTileComponent,
    ThrottledClickDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderProductsComponent {
  private readonly store = inject(Store);
  private readonly sortDialog = inject(ProductsSortService);
  private readonly productPages = injectProductPages();
  private readonly openNewListPrompt = injectOpenNewListPrompt();
  private readonly text = injectText();

  readonly order = input.required<Order>();

  protected readonly analyticsContext = CONTEXT;
  protected readonly listIcon = listOutline;
  protected readonly tabletMode = this.store.selectSignal(DeviceSelectors.tabletMode);
  protected readonly products = computed(() => (this.order().orderedProducts ?? []).map(({ product }) => product));
  /**
   * What a shopping list can hold: nobody plans to buy a giveaway, or misses it when it is not on sale. A new list takes
   * over what its products say to be in the cart, and so the quantities of the order.
   */
  protected readonly boughtProducts = computed(() =>
    (this.order().orderedProducts ?? [])
      .filter(({ product }) => !isGiveaway(product))
      .map(({ product, quantity }) => ({ ...product, quantityInCart: quantity })),
  );

  protected readonly sortedLines = computed(() => {
    const { orderedProducts = [], sortOptions, productsSortOrder } = this.order();
    const codes = sortOptions?.find(({ code }) => code === productsSortOrder)?.order;
    if (!codes) return orderedProducts;
    // A counter's product can be ordered twice, prepared in two ways.
    return [...new Set(codes)].flatMap((code) => orderedProducts.filter(({ product }) => product.code === code));
  });

  protected readonly addListToCartPayload = computed(() =>
    ProductUtils.TRANSFORM_CART_UPDATE_ITEMS(this.order().addListToCartPayload?.products, this.products()),
  );

  protected readonly numberOfUnavailableProducts = computed(
    () => this.boughtProducts().filter((product) => ProductUtils.GET_REASON_UNAVAILABLE_TEXT_TILE(product)).length,
  );

  protected async sort(): Promise<void> {
    const order = this.order();
    const initialSorting = Object.values(ProductsSortOrder).find((known) => known === order.productsSortOrder);
    const result = await this.sortDialog.ask({ screenId: '/lists/orders/details/sort', initialSorting });
    this.store.dispatch(new SetOrderDetailSorting(order, result?.selectedSorting));
  }

  protected saveAsList(): void {
    const day = appDate(this.order().deliveryDate).format('DD.MM.YYYY');
    const listName = `${this.text('app.lists.orders.saveAsListListName')} ${day}`;
    void this.openNewListPrompt({ listName, products: this.boughtProducts(), analyticsContext: CONTEXT });
  }

  protected openProduct(product: Product): void {
    if (product.notPurchasableInApp || !product.purchasable || product.isRetailOnlyProduct) return;
    this.store.dispatch(new TrackProductListClick({ ...trackedList(this.order()), product }));
    this.productPages.openDetails(product);
  }
}
