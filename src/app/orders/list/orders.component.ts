import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { RefreshDirective } from '@app/shared/loading/loading.directives';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { ScrollToTopComponent } from '@app/shared/scroll-to-top/scroll-to-top.component';
import { DeviceSelectors } from '@common/device/device.selectors';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { OrderDetailsComponent } from '../details/order-details.component';
import { injectOrderPages } from '../order-pages';
import { OrdersSelectors } from '../orders.selectors';
import { OrdersListComponent } from './orders-list.component';

/** The order history as a segment of the lists tab. On a tablet the chosen order stands beside it. */
@Component({
  selector: 'app-orders',
  templateUrl: './orders.component.html',
  styleUrl: './orders.component.scss',
  imports: [
    IonContent,
    IonRefresher,
    IonRefresherContent,
    NoContentPlaceholderComponent,
    OrderDetailsComponent,
    OrdersListComponent,
    RefreshDirective,
    ScrollToTopComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrdersComponent {
  private readonly store = inject(Store);
  private readonly orderPages = injectOrderPages();

  protected readonly tabletMode = this.store.selectSignal(DeviceSelectors.tabletMode);
  protected readonly orders = this.store.selectSignal(OrdersSelectors.orders);
  protected readonly selectedOrderId = signal<string | undefined>(undefined);

  protected openOrder(orderId: string): void {
    if (this.tabletMode()) this.selectedOrderId.set(orderId);
    else this.orderPages.openDetails(orderId);
  }
}
