import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { OrdersSkeletonComponent } from '../orders-skeleton.component';
import { ComplaintNumbersComponent } from './complaint-numbers.component';
import { OrderComplaintEntryComponent } from './order-complaint-entry.component';
import { GetOrderComplaintDetails } from './order-complaint.actions';
import { OrderComplaintSelectors } from './order-complaint.selectors';

@Component({
  selector: 'app-order-complaint',
  templateUrl: './order-complaint.page.html',
  styles: `
    @use 'mixins' as *;
    @use '../orders' as *;

    .column {
      @include column;
    }

    .column:focus-visible {
      @include focus-ring(-2px);
    }

    .title {
      padding: var(--vemo-space-4) var(--vemo-gutter) 0;
      color: var(--vemo-muted);
    }

    h2 {
      @include heading(title);
      margin-bottom: 2px;
      color: var(--vemo-ink);
    }

    h3 {
      @include group-heading;
    }

    p {
      @include note;
    }

    .band {
      @include band;
    }
  `,
  imports: [
    ComplaintNumbersComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    LoadFailedComponent,
    OrderComplaintEntryComponent,
    OrdersSkeletonComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderComplaintPage {
  private readonly store = inject(Store);
  private readonly orderId = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';

  protected readonly orderComplaint = this.store.selectSignal(OrderComplaintSelectors.orderComplaint(this.orderId));
  protected readonly load = new LoadStatus();

  constructor() {
    this.loadComplaint();
  }

  protected loadComplaint(): void {
    void this.load.follow(this.store.dispatch(new GetOrderComplaintDetails(this.orderId)));
  }
}
