import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { selectWith } from '@app/shared/select-with';
import { ComplaintNumbersComponent } from '../complaint-numbers.component';
import { OrderComplaintSelectors } from '../order-complaint.selectors';

@Component({
  selector: 'app-new-order-complaint-confirm',
  template: `
    <app-no-content-placeholder
      role="status"
      image="assets/illustrations/speech.webp"
      headline="app.orders.complaint.create.confirmation.title"
      description="app.orders.complaint.create.confirmation.description"
    />
    <app-complaint-numbers [complaint]="orderComplaint()" />
  `,
  imports: [ComplaintNumbersComponent, NoContentPlaceholderComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewOrderComplaintConfirmComponent {
  readonly orderId = input.required<string>();

  protected readonly orderComplaint = selectWith(() => OrderComplaintSelectors.orderComplaint(this.orderId()));
}
