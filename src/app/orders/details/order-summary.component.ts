import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { AddressType } from '@app/auth/user/user.model';
import { injectOpenModal } from '@app/shared/open-modal';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { TrackDownloadEvent } from '@app/shell/analytics/analytics.actions';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { injectText } from '@common/i18n/text';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { appDate } from '@common/utils/app-date';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import {
  buildOutline,
  chatbubbleEllipsesOutline,
  documentTextOutline,
  navigateOutline,
  starOutline,
} from 'ionicons/icons';
import { DeliveryNoticeComponent } from '../delivery-notice.component';
import { injectOrderPages } from '../order-pages';
import { isOpen, type Order, OrderPdfType } from '../orders.model';
import { OrdersService } from '../orders.service';

/** As the analytics reports know the documents, in every language. */
const REPORTED_AS: Record<OrderPdfType, string> = {
  RECEIPT: 'Kassenzettel (PDF)',
  INVOICE: 'Rechnung (PDF)',
  WARRANTY: 'Garantieschein (PDF)',
};

/** The head of an order: what it cost, how it stands, and all that can be done with it. */
@Component({
  selector: 'app-order-summary',
  templateUrl: './order-summary.component.html',
  styleUrl: './order-summary.component.scss',
  imports: [DatePipe, DeliveryNoticeComponent, IonIcon, SafeHtmlPipe, ThrottledClickDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderSummaryComponent {
  private readonly store = inject(Store);
  private readonly ordersService = inject(OrdersService);
  private readonly orderPages = injectOrderPages();
  private readonly openModal = injectOpenModal();
  private readonly text = injectText();

  readonly order = input.required<Order>();

  protected readonly isOpen = computed(() => isOpen(this.order()));
  protected readonly isPickup = computed(() => this.order().deliveryAddress?.addressType === AddressType.PICKUP);

  protected readonly actions = computed(() => {
    const order = this.order();
    const all = [
      {
        isOffered: order.invoiceAvailable || order.receiptLink,
        icon: documentTextOutline,
        label: order.isOffline ? 'app.component.orderDetail.summary.receipt' : 'app.orders.orderAsPdf',
        act: () => this.openDocument(order.isOffline ? OrderPdfType.RECEIPT : OrderPdfType.INVOICE),
      },
      {
        isOffered: order.hasWarranty,
        icon: buildOutline,
        label: 'app.component.orderDetail.summary.warranty',
        act: () => this.openDocument(OrderPdfType.WARRANTY),
      },
      {
        isOffered: order.realTimeTrackAndTraceUrl,
        icon: navigateOutline,
        label: 'app.orders.trackAndTraceTitle',
        act: () => this.openTracking(),
      },
      {
        isOffered: order.ratingPossible,
        icon: starOutline,
        label: 'app.component.orderDetail.summary.rating',
        act: () => this.orderPages.openRating(order),
      },
      {
        isOffered: order.complaintRequestExists || order.complaintRequestCreationPossible,
        icon: chatbubbleEllipsesOutline,
        label: order.complaintRequestExists ? 'app.order.complaint.view' : 'app.order.complaint.create',
        act: () => (order.complaintRequestExists ? this.orderPages.openComplaint(order.orderId) : this.openWizard()),
      },
    ];
    return all.filter(({ isOffered }) => isOffered);
  });

  private openDocument(pdfType: OrderPdfType): void {
    const { orderId, orderCreated } = this.order();
    const name = this.text(`app.orders.pdfTypes.${pdfType}`);
    this.store.dispatch(new TrackDownloadEvent({ documentName: REPORTED_AS[pdfType] }));
    this.orderPages.openDocument(orderId, {
      pdfType,
      fileName: `${name}_${appDate(orderCreated).format('YYYY-MM-DD')}`,
    });
  }

  private openTracking(): void {
    this.store.dispatch(new IabLoad({ url: this.ordersService.getTracking(this.order().realTimeTrackAndTraceUrl) }));
  }

  private openWizard(): void {
    const wizard = import('../complaints/wizard/new-order-complaint.component').then(
      (m) => m.NewOrderComplaintComponent,
    );
    void this.openModal(wizard, { label: 'app.orders.complaint.create', inputs: { orderId: this.order().orderId } });
  }
}
