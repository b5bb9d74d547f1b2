import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnChanges,
  type OnDestroy,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SessionEnded } from '@app/auth/auth.actions';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import { OrderCanceled, SetServerCacheBust } from '@app/orders/orders.actions';
import type { Order } from '@app/orders/orders.model';
import { OrdersService } from '@app/orders/orders.service';
import { FirstScreen } from '@app/shared/first-screen';
import { whenBackOnline } from '@app/shared/loading/when-back-online';
import type { LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { NetworkSelectors } from '@common/network/network.selectors';
import { ignore } from '@common/utils/ignore';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { finalize, type Subscription } from 'rxjs';

/** When the customer's next order arrives. */
@Component({
  selector: 'app-notification-banner-delivery',
  template: `
    @if (order(); as order) {
      <app-notification-banner-item
        bannerType="notification"
        bannerLinkLabel="app.banner.showDetails"
        textSemiBold
        [bannerText]="order.orderStatusText"
        [bannerLink]="'/tabs/lists/order-details/' + order.orderId"
      />
    }
  `,
  styles: 'app-notification-banner-item { margin: var(--vemo-space-2) var(--vemo-gutter) 0; }',
  imports: [NotificationBannerItemComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryNotificationBannerComponent implements OnChanges, OnDestroy, LifecycleConsumer {
  private readonly store = inject(Store);
  private readonly orders = inject(OrdersService);
  private readonly lifecycle = inject(LifecycleService);
  private readonly dropAfterLogout = injectDropAfterLogout();

  /** Nothing is asked for until the page has been entered. */
  readonly viewdidenter = input(false);

  private readonly firstAnswerIsThere = inject(FirstScreen).awaitPart();
  protected readonly order = signal<Order | undefined>(undefined);
  private request?: Subscription;

  constructor() {
    // Whoever returns to another tab comes home to this banner later, and it does not load at each visit.
    this.lifecycle.registerComponentConsumer(this, { deliverAppReadyWhileInvisible: true });
    whenBackOnline(() => this.loadMessage());
    const actions$ = inject(Actions).pipe(takeUntilDestroyed());
    actions$.pipe(ofActionDispatched(SessionEnded)).subscribe(() => this.order.set(undefined));
    // A checkout asks for a fresh history. Like a cancellation, it may change which delivery is the next.
    actions$.pipe(ofActionDispatched(SetServerCacheBust, OrderCanceled)).subscribe(() => this.loadMessage());
  }

  ngOnChanges(): void {
    if (this.viewdidenter()) this.loadMessage();
  }

  ngOnDestroy(): void {
    this.firstAnswerIsThere();
    this.lifecycle.unregisterConsumer(this);
  }

  vemoLifecycleOnLoginCompleted(): void {
    this.loadMessage();
  }

  vemoLifecycleOnAppReady(): void {
    this.loadMessage();
  }

  private loadMessage(): void {
    const isLoggedIn = this.store.selectSnapshot(UserSelectors.isLoggedIn);
    if (!isLoggedIn || !this.store.selectSnapshot(NetworkSelectors.isOnline)) return this.firstAnswerIsThere();
    this.request?.unsubscribe();
    this.request = this.orders
      .getNextDelivery()
      .pipe(this.dropAfterLogout, finalize(this.firstAnswerIsThere))
      // Nobody has asked for the banner: after a failure it stays as it was.
      .subscribe({ next: (order) => this.order.set(order), error: ignore });
  }
}
