import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { AddToCartComponent } from '@app/cart/widgets/add-to-cart.component';
import { AddToListComponent } from '@app/lists/widgets/add-to-list.component';
import { ProductBadgeComponent } from '@app/product/badge/product-badge.component';
import { ProductContentComponent } from '@app/product/content/product-content.component';
import { EnergyClassComponent } from '@app/product/energy-class/energy-class.component';
import { ProductFlagComponent } from '@app/product/flag/product-flag.component';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import { ProductPriceComponent } from '@app/product/price-overview/product-price.component';
import { ProductShippingCostsInfoComponent } from '@app/product/price-overview/product-shipping-costs-info.component';
import { type ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import { injectProductPages } from '@app/product/product-pages';
import { bundleCategoryOf, canBeOrdered, isRangeOffer, isWineFair, ProductUtils } from '@app/product/product-utils';
import type { Product } from '@app/product/product.model';
import { RatingStarsComponent } from '@app/product/rating-stars/rating-stars.component';
import { TrackProductListClick } from '@app/shell/analytics/analytics.actions';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { PopoverController } from '@common/ui/ionic';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { chevronForward } from 'ionicons/icons';
import { CARD_BADGES } from '../badge-lists';

/** The large card that a tap on a strip opens, from which the product can be bought at once. */
@Component({
  selector: 'app-product-carousel-overlay-item',
  templateUrl: './product-carousel-overlay-item.component.html',
  styleUrl: './product-carousel-overlay-item.component.scss',
  imports: [
    AddToCartComponent,
    AddToListComponent,
    EnergyClassComponent,
    IonIcon,
    ProductBadgeComponent,
    ProductContentComponent,
    ProductFlagComponent,
    ProductPictureComponent,
    ProductPriceComponent,
    ProductShippingCostsInfoComponent,
    RatingStarsComponent,
    TranslatePipe,
  ],
  host: { '[attr.aria-hidden]': '!isActive()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductCarouselOverlayItemComponent {
  private readonly store = inject(Store);
  private readonly popovers = inject(PopoverController);
  private readonly pages = injectProductPages();

  readonly product = input.required<Product>();
  readonly index = input(0);
  readonly activeSlideIndex = input(0);
  readonly analyticsContext = input<ProductListContext>({ type: ProductListContextType.Other });
  readonly analyticsListResultsCount = input(-1);

  private isLeaving = false;

  protected readonly badges = CARD_BADGES;
  protected readonly chevron = chevronForward;

  protected readonly isActive = computed(() => this.index() === this.activeSlideIndex());
  protected readonly wineFair = computed(() => isWineFair(this.product()));
  protected readonly isRangeOffer = computed(() => isRangeOffer(this.product()));
  protected readonly unavailableText = computed(() => ProductUtils.GET_REASON_UNAVAILABLE_TEXT_TILE(this.product()));

  /** Only the card on screen and the one that a swipe brings next have one. */
  protected readonly showsCartControl = computed(() => {
    const isNear = this.isActive() || this.index() === this.activeSlideIndex() + 1;
    return isNear && canBeOrdered(this.product());
  });

  protected async open(): Promise<void> {
    if (this.isLeaving) return;
    const product = this.product();
    const listItemCount = this.analyticsListResultsCount();
    this.store.dispatch(new TrackProductListClick({ context: this.analyticsContext(), listItemCount, product }));

    this.isLeaving = true;
    const hasClosed = await this.popovers.dismiss(product).catch(() => false);
    this.isLeaving = false;
    if (!hasClosed) return;

    const bundleCategory = bundleCategoryOf(product);
    if (bundleCategory) this.pages.openBundle(bundleCategory);
    else this.pages.openDetails(product);
  }
}
