/*
 * Renders up to two kinds of banner straight into the parent's flow, as the host has no box of its
 * own. Restriction messages appear only for an available product, while the reason depends on its
 * key alone. Messages are tracked by index, so two equal texts do not clash.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import type { Product } from '@app/product/product.model';

/** Why the product cannot be ordered, or what limits its delivery. */
@Component({
  selector: 'app-delivery-notices',
  template: `
    @if (unavailableTextKey(); as reason) {
      <app-notification-banner-item bannerType="notification" textSemiBold [bannerText]="reason" />
    }
    @if (product().available) {
      @for (message of product().deliveryRestrictionMessages; track $index) {
        <app-notification-banner-item bannerType="information" withIco textSemiBold [bannerText]="message" />
      }
    }
  `,
  styles: ':host { display: contents; }',
  imports: [NotificationBannerItemComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryNoticesComponent {
  readonly product = input.required<Product>();
  /**
   * A falsy key renders no banner.
   */
  readonly unavailableTextKey = input('');
}
