import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { checkmarkCircle } from 'ionicons/icons';
import { DeliveryNoticeComponent } from '../delivery-notice.component';
import { injectOrderPages } from '../order-pages';
import { SetServerCacheBust } from '../orders.actions';
import { isOpen, type Order } from '../orders.model';

/** One order of the history. A tap anywhere selects it; the button inside is there for the keyboard. */
@Component({
  selector: 'app-order-tile',
  templateUrl: './order-tile.component.html',
  styleUrl: './order-tile.component.scss',
  imports: [DeliveryNoticeComponent, IonIcon, SafeHtmlPipe, ThrottledClickDirective, TranslatePipe],
  host: {
    '[class.selected]': 'isSelected()',
    '[class.canceled]': 'order().isCanceled',
    '(click)': 'selectOrderId.emit(order().orderId)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderTileComponent {
  private readonly store = inject(Store);
  private readonly orderPages = injectOrderPages();

  readonly order = input.required<Order>();
  readonly isSelected = input(false);
  readonly selectOrderId = output<string>();

  protected readonly ratedIcon = checkmarkCircle;
  protected readonly isOpen = computed(() => isOpen(this.order()));

  protected rate(): void {
    this.store.dispatch(new SetServerCacheBust(true));
    this.orderPages.openRating(this.order());
  }
}
