import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import type { Product } from '../product.model';

@Component({
  selector: 'app-product-trophy-message',
  template: `
    @if (product().showTrophyMessage) {
      @if (withModal()) {
        <app-notification-banner-item
          bannerType="information"
          bannerText="product.availability.tooltip.delivery.restriction.info"
          textSemiBold
          alertButtonLabel="app.general.show"
          alertModalText="trophy.info.message"
        />
      } @else {
        <app-notification-banner-item bannerType="information" bannerText="trophy.info.message" textSemiBold />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    :host(:empty) {
      display: none;
    }

    :host(.spaced) {
      margin-top: var(--vemo-space-3);
    }
  `,
  imports: [NotificationBannerItemComponent],
  host: { '[class.spaced]': 'inDetailsPage()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductTrophyMessageComponent {
  readonly product = input.required<Product>();
  /** A short banner, whose dialog holds the message. */
  readonly withModal = input(false, { transform: booleanAttribute });
  readonly inDetailsPage = input(false, { transform: booleanAttribute });
}
