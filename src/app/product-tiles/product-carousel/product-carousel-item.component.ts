import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { ProductBadgeComponent } from '@app/product/badge/product-badge.component';
import { ProductFlagComponent } from '@app/product/flag/product-flag.component';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import { PriceOverviewComponent } from '@app/product/price-overview/price-overview.component';
import { type ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import { injectProductPages } from '@app/product/product-pages';
import { bundleCategoryOf } from '@app/product/product-utils';
import type { Product } from '@app/product/product.model';
import { TrackProductListClick, TrackRdeProductClick } from '@app/shell/analytics/analytics.actions';
import { Store } from '@ngxs/store';
import { CARD_BADGES } from '../badge-lists';

/** The small card of a strip: picture, name and price. */
@Component({
  selector: 'app-product-carousel-item',
  templateUrl: './product-carousel-item.component.html',
  styleUrl: './product-carousel-item.component.scss',
  imports: [PriceOverviewComponent, ProductBadgeComponent, ProductFlagComponent, ProductPictureComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductCarouselItemComponent {
  private readonly store = inject(Store);
  private readonly pages = injectProductPages();

  readonly product = input<Product | null>();
  /** Off inside a carousel, which enlarges the card instead. */
  readonly clickOpensDetails = input(true, { transform: booleanAttribute });
  readonly showSkeleton = input(false, { transform: booleanAttribute });
  readonly showProductFlag = input(false, { transform: booleanAttribute });
  readonly analyticsContext = input<ProductListContext>({ type: ProductListContextType.Other });
  readonly analyticsListResultsCount = input(-1);

  protected readonly badges = CARD_BADGES;
  protected readonly brokenPicture = URLS.ASSETS.DEFAULT_IMAGE_ERROR;

  protected open(product: Product): void {
    const context = this.analyticsContext();
    this.store.dispatch(
      new TrackProductListClick({ context, product, listItemCount: this.analyticsListResultsCount() }),
    );
    if (product.rdeTrackingToken) this.store.dispatch(new TrackRdeProductClick({ context, product }));

    const bundleCategory = bundleCategoryOf(product);
    if (bundleCategory) this.pages.openBundle(bundleCategory, product.title);
    else if (this.clickOpensDetails()) this.pages.openDetails(product);
  }
}
