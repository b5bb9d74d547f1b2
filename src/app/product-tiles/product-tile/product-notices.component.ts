import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import { AlertNotAvailableComponent } from '@app/product/notices/alert-not-available.component';
import { ProductGradualPromotionMessageComponent } from '@app/product/notices/product-gradual-promotion-message.component';
import { ProductTrophyMessageComponent } from '@app/product/notices/product-trophy-message.component';
import { isWineFair, ProductUtils } from '@app/product/product-utils';
import type { Product } from '@app/product/product.model';

const deliveryRestrictionOf = (product: Product) => product.available && product.deliveryRestrictionMessages?.[0];
const bundleInfoOf = (product: Product) => product.admBundle && product.admBundleDetailInfo;

/** Most products have none, and their tiles are spared the component. */
export const hasNotices = (product: Product) =>
  Boolean(
    ProductUtils.GET_REASON_UNAVAILABLE_TEXT_TILE(product) ||
    deliveryRestrictionOf(product) ||
    product.showTrophyMessage ||
    product.gradualPromotion ||
    bundleInfoOf(product),
  );

/** What there is to know before buying a product, under its tile. */
@Component({
  selector: 'app-product-notices',
  template: `
    <app-alert-not-available [product]="product()" [searchInFiliales]="!wineFair()" />
    @if (deliveryRestriction(); as restriction) {
      <app-notification-banner-item
        bannerType="information"
        bannerText="product.availability.tooltip.delivery.restriction.info"
        textSemiBold
        alertButtonLabel="app.general.show"
        [alertModalText]="restriction"
      />
    }
    <app-product-trophy-message withModal [product]="product()" />
    @if (product().gradualPromotion) {
      <app-product-gradual-promotion-message [product]="product()" />
    }
    @if (bundleInfo(); as details) {
      <app-notification-banner-item
        bannerType="information"
        bannerText="app.product.bundle.bannerText"
        textSemiBold
        alertButtonLabel="app.general.show"
        alertModalTitleText="app.product.bundle.bannerText"
        alertModalCloseText="app.general.close"
        [alertModalText]="details"
      />
    }
  `,
  styles: `
    :host {
      --banner-padding: var(--vemo-space-3);
      --banner-radius: var(--vemo-radius-sm);
      --banner-font-size: 0.875rem;
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vemo-space-2);
    }
  `,
  imports: [
    AlertNotAvailableComponent,
    NotificationBannerItemComponent,
    ProductGradualPromotionMessageComponent,
    ProductTrophyMessageComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductNoticesComponent {
  readonly product = input.required<Product>();

  protected readonly wineFair = computed(() => isWineFair(this.product()));
  protected readonly deliveryRestriction = computed(() => deliveryRestrictionOf(this.product()));
  protected readonly bundleInfo = computed(() => bundleInfoOf(this.product()));
}
