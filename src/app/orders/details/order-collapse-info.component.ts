import { DatePipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { AddressType, TitleCode } from '@app/auth/user/user.model';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { CollapseComponent } from '@app/shared/collapse/collapse.component';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { OrderAddressComponent } from '../order-address.component';
import type { Order } from '../orders.model';

/** The particulars of an order, in sections that start closed. */
@Component({
  selector: 'app-order-collapse-info',
  templateUrl: './order-collapse-info.component.html',
  styles: `
    @use '../orders' as *;

    :host {
      @include band;
      display: block;
    }

    dl {
      @include facts;

      & {
        padding-block: 0 var(--vemo-space-3);
      }
    }
  `,
  imports: [CollapseComponent, DatePipe, NgTemplateOutlet, OrderAddressComponent, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderCollapseInfoComponent {
  private readonly account = inject(Store).selectSignal(UserSelectors.account);

  readonly order = input.required<Order>();

  protected readonly customerIsCompany = computed(() => this.account()?.titleCode === TitleCode.Company);

  protected readonly dateLabel = computed(() => {
    const { deliveryAddress, isLegacyOrder } = this.order();
    const isPickup = deliveryAddress?.addressType === AddressType.PICKUP;
    if (isPickup) return isLegacyOrder ? 'app.order.pickedUpAt' : 'app.order.pickingAt';
    return isLegacyOrder ? 'app.order.deliveredAt' : 'app.order.deliveryAt';
  });
}
