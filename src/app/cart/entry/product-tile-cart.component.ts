import { ChangeDetectionStrategy, Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { counterConfigsOf } from '@app/lists/lists.model';
import { ProductBadgeComponent } from '@app/product/badge/product-badge.component';
import { ProductBadgeType } from '@app/product/badge/product-badge.model';
import { AlertNotAvailableComponent } from '@app/product/notices/alert-not-available.component';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import { PriceOverviewComponent } from '@app/product/price-overview/price-overview.component';
import { injectProductPages } from '@app/product/product-pages';
import { ProductType } from '@app/product/product.model';
import { succeeds } from '@app/shared/loading/load-status';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { selectWith } from '@app/shared/select-with';
import { UndoRowComponent } from '@app/shared/undo-row/undo-row.component';
import { TrackProductListClick } from '@app/shell/analytics/analytics.actions';
import { CONFIG } from '@app/shell/config/config.selectors';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { escapeMarkup } from '@common/utils/escape-markup';
import { ignore } from '@common/utils/ignore';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { ticket, trashOutline } from 'ionicons/icons';
import {
  AddFastProducts,
  DeleteFastProducts,
  DeleteProductWithUndo,
  SelectEntry,
  SendProductAsGift,
  UnselectEntry,
  UnsetProductAsGift,
} from '../cart.actions';
import { CART_CONTEXT, type CartCategory, type CartEntry } from '../cart.model';
import { CartSelectors } from '../cart.selectors';
import { AddToCartComponent } from '../widgets/add-to-cart.component';
import { promotionLabelOf } from './promotion-label';

/** One entry of the cart page or, once it has been deleted, its undo row. */
@Component({
  selector: 'app-product-tile-cart',
  templateUrl: './product-tile-cart.component.html',
  styleUrl: './product-tile-cart.component.scss',
  host: { '[class.editing]': 'isEditingList()', '[class.first]': 'entryIndex() === 0' },
  imports: [
    AddToCartComponent,
    AlertNotAvailableComponent,
    IonCheckbox,
    IonIcon,
    IonItem,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    IonSpinner,
    PriceOverviewComponent,
    ProductBadgeComponent,
    ProductPictureComponent,
    SafeHtmlPipe,
    TranslatePipe,
    UndoRowComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductTileCartComponent {
  private readonly store = inject(Store);
  private readonly productPages = injectProductPages();

  readonly entry = input.required<CartEntry>();
  readonly entryIndex = input.required<number>();
  readonly entryCategory = input.required<CartCategory>();
  /** Among all categories of the cart, also those that the page does not list. */
  readonly entryCategoryIndex = input.required<number>();
  readonly isEditingList = input(false);

  private readonly sliding = viewChild(IonItemSliding);
  private readonly pending = this.store.selectSignal(CartSelectors.productsPendingInQueue);
  private readonly quantities = this.store.selectSignal(CartSelectors.quantitiesByProduct);
  private readonly areAmountsOutdated = this.store.selectSignal(CartSelectors.areAmountsOutdated);
  private readonly isChangingGift = signal(false);

  protected readonly icons = { ticket, trashOutline };
  protected readonly badges = [ProductBadgeType.ZELVOPOINTS];
  protected readonly analyticsContext = CART_CONTEXT;

  protected readonly product = computed(() => this.entry().product);
  protected readonly titleAsMarkup = computed(() => escapeMarkup(this.product().title ?? ''));
  protected readonly label = computed(() => promotionLabelOf(this.product()));
  protected readonly issue = selectWith(() => CartSelectors.getIssueByProduct(this.product().code));

  /** Not known when the quantity or a counter's weight has changed and the cart could not be fetched since. */
  protected readonly price = computed(() => {
    const { product, quantity, totalPrice } = this.entry();
    const mayHaveChanged = product.hasShopInShopConfig || this.quantities().get(product.code) !== quantity;
    return this.areAmountsOutdated() && mayHaveChanged ? undefined : totalPrice;
  });

  /** A row with a stepper leaves it to the stepper to show that its product is pending. */
  protected readonly showLoader = computed(() => {
    const { isDeleted, available, product } = this.entry();
    const isPending = this.pending().some(({ productId }) => productId === product.code);
    return this.isChangingGift() || (isPending && (isDeleted || !available));
  });

  protected goToProductDetails(): void {
    const product = this.product();
    const listItemCount = this.store.selectSnapshot(CartSelectors.nbrOfRows);
    this.store.dispatch(new TrackProductListClick({ context: CART_CONTEXT, listItemCount, product }));

    const winefair = this.store.selectSnapshot(CONFIG).properties['WINEFAIR'] || ENVIRONMENT.CATEGORIES.WINEFAIR;
    const fromCategory = product.productType === ProductType.WINEFAIR ? winefair : undefined;
    this.productPages.openDetails(product, { fromCategory });
  }

  protected onToggleEntry(): void {
    const { uid, selected } = this.entry();
    this.store.dispatch(selected ? new UnselectEntry(uid) : new SelectEntry(uid));
  }

  protected deleteUnavailable(): void {
    this.store.dispatch(new DeleteFastProducts({ products: [this.product().code] }));
  }

  protected deleteEntry(): void {
    this.sliding()?.close().catch(ignore);
    const entry = this.entry();
    // The entry's own figure lags behind for as long as other products keep the queue busy.
    const quantity =
      this.store.selectSnapshot(CartSelectors.quantitiesByProduct).get(entry.product.code) || entry.quantity;
    this.store.dispatch(
      new DeleteProductWithUndo({
        entry: { ...entry, quantity, product: { ...entry.product, quantityInCart: quantity } },
        category: this.entryCategory(),
        entryIndex: this.entryIndex(),
        categoryIndex: this.entryCategoryIndex(),
      }),
    );
  }

  protected undoDelete(): void {
    if (this.showLoader()) return;
    const { product, quantity } = this.entry();
    const item = { productId: product.code, product, quantity, isUndoDelete: true, ...counterConfigsOf(product) };
    // The row goes with the fetch that finds the product back in the cart. Until then it can be tried again.
    this.store.dispatch(new AddFastProducts({ updateItems: [item], context: CART_CONTEXT }));
  }

  protected async toggleProductAsGift(): Promise<void> {
    const { product, sendAsGift } = this.entry();
    this.isChangingGift.set(true);
    await succeeds(
      this.store.dispatch(sendAsGift ? new UnsetProductAsGift(product.code) : new SendProductAsGift(product.code)),
    );
    this.isChangingGift.set(false);
  }
}
