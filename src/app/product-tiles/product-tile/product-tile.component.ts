import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { AddToCartComponent } from '@app/cart/widgets/add-to-cart.component';
import { AddToListComponent } from '@app/lists/widgets/add-to-list.component';
import { ProductBadgeComponent } from '@app/product/badge/product-badge.component';
import { ProductContentComponent } from '@app/product/content/product-content.component';
import { ProductCustomizeComponent } from '@app/product/customize/product-customize.component';
import { EnergyClassComponent } from '@app/product/energy-class/energy-class.component';
import { ProductFlagComponent } from '@app/product/flag/product-flag.component';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import { ProductPriceComponent } from '@app/product/price-overview/product-price.component';
import { ProductShippingCostsInfoComponent } from '@app/product/price-overview/product-shipping-costs-info.component';
import { type ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import { bundleCategoryOf, canBeOrdered, isRangeOffer, isWineFair, ProductUtils } from '@app/product/product-utils';
import { type Product, ProductType } from '@app/product/product.model';
import { RatingStarsComponent } from '@app/product/rating-stars/rating-stars.component';
import { DeviceSelectors } from '@common/device/device.selectors';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { chevronForward } from 'ionicons/icons';
import { TILE_BADGES } from '../badge-lists';
import { pricePerPortion } from './price-per-portion';
import { hasNotices, ProductNoticesComponent } from './product-notices.component';
import { ProductWineAdditionalInfoComponent } from './product-wine-additional-info.component';

/**
 * A product as a row of a list. The tile opens nothing itself: its host listens for `(click)`, which also comes from
 * the title's button for keyboards. The controls that act on their own keep their taps to themselves.
 */
@Component({
  selector: 'app-product-tile',
  templateUrl: './product-tile.component.html',
  styleUrl: './product-tile.component.scss',
  imports: [
    AddToCartComponent,
    AddToListComponent,
    EnergyClassComponent,
    IonIcon,
    ProductBadgeComponent,
    ProductContentComponent,
    ProductCustomizeComponent,
    ProductFlagComponent,
    ProductNoticesComponent,
    ProductPictureComponent,
    ProductPriceComponent,
    ProductShippingCostsInfoComponent,
    ProductWineAdditionalInfoComponent,
    RatingStarsComponent,
    TranslatePipe,
  ],
  host: { '[class.pressable]': 'backgroundActivated()', '[class.unavailable]': 'isUnavailable()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductTileComponent {
  private readonly tabletMode = inject(Store).selectSignal(DeviceSelectors.tabletMode);

  readonly product = input.required<Product>();
  /** Only "order-details" makes a difference. */
  readonly listType = input<string | null>();
  readonly noAddToList = input(false, { transform: booleanAttribute });
  readonly noRating = input(false, { transform: booleanAttribute });
  /** A button to choose the product takes the place of the cart control. */
  readonly selectInsteadOfCart = input(false, { transform: booleanAttribute });
  readonly quantityInOrder = input<number | null>(null);
  /** In the wine sub-shops, a wine shows what experts say about it. */
  readonly isUvaliaSubshop = input(false, { transform: booleanAttribute });
  readonly analyticsContext = input<ProductListContext>({ type: ProductListContextType.Other });
  /** The list stands in one of two panes. */
  readonly inSplittedLayout = input(false, { transform: booleanAttribute });
  readonly productSelected = output();

  protected readonly badges = TILE_BADGES;
  protected readonly chevron = chevronForward;

  protected readonly isOrdered = computed(() => this.listType() === 'order-details');
  protected readonly isUnavailable = computed(() => !!ProductUtils.GET_REASON_UNAVAILABLE_TEXT_TILE(this.product()));
  protected readonly isRangeOffer = computed(() => isRangeOffer(this.product()));
  protected readonly wineFair = computed(() => isWineFair(this.product()));
  protected readonly hasNotices = computed(() => hasNotices(this.product()));
  protected readonly portionPrice = computed(() => pricePerPortion(this.product()));
  protected readonly showsCartControl = computed(() => !this.selectInsteadOfCart() && canBeOrdered(this.product()));
  protected readonly showsChevron = computed(() => !!bundleCategoryOf(this.product()) && !this.isRangeOffer());

  protected readonly origin = computed(() => {
    const { originText, boxContentListView } = this.product();
    return [originText, boxContentListView].filter(Boolean).join(' | ');
  });

  protected readonly showPriceOverview = computed(() => {
    if (this.isOrdered() && !this.product().available) return false;
    return !(this.isRangeOffer() && this.inSplittedLayout());
  });

  protected readonly showsListButton = computed(() => {
    if (this.noAddToList()) return false;
    return !this.product().admBundle || (this.isRangeOffer() && !this.tabletMode());
  });

  /** Only a tile that leads somewhere answers a touch. */
  protected readonly backgroundActivated = computed(() => {
    const { available, admBundle, admBundleCategoryCode, weekPromotion, productType } = this.product();
    const isDeadEnd = (admBundle && !admBundleCategoryCode) || productType === ProductType.DUMMYPRODUCT;
    return !!available && !weekPromotion && !isDeadEnd;
  });
}
