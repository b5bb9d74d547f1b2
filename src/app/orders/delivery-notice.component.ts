import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import { Store } from '@ngxs/store';
import { Cancel } from './orders.actions';
import type { Order } from './orders.model';

/** When an open order will come, and the button that cancels it while there is time. */
@Component({
  selector: 'app-delivery-notice',
  template: `
    <app-notification-banner-item
      bannerType="notification"
      textSemiBold
      [bannerText]="order().orderStatusText"
      [buttonText]="order().cancellable ? 'app.order.will.be.cancel' : null"
      (buttonClicked)="cancel()"
    />
  `,
  styles: `
    :host {
      --vemo-surface: var(--vemo-canvas);
      --banner-font-size: 0.875rem;
      --banner-padding: 10px var(--vemo-space-3);
      display: block;
      margin-top: var(--vemo-space-3);
    }
  `,
  imports: [NotificationBannerItemComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryNoticeComponent {
  private readonly store = inject(Store);

  readonly order = input.required<Order>();

  protected cancel(): void {
    this.store.dispatch(new Cancel(this.order().orderId));
  }
}
