import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, effect, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { OrderAddressComponent } from '../../order-address.component';
import type { Order } from '../../orders.model';
import { SetRequestEntries } from '../order-complaint.actions';
import type { OrderComplaintRequestEntry } from '../order-complaint.model';
import { OrderComplaintSelectors } from '../order-complaint.selectors';
import { ComplaintChoiceComponent } from './complaint-choice.component';

/** A complaint names a product by its code, so two lines of one product become one entry. */
function entriesFor({ orderedProducts = [] }: Order): OrderComplaintRequestEntry[] {
  const entries = new Map<string, OrderComplaintRequestEntry>();
  for (const { product, quantity } of orderedProducts) {
    const { code, title, images } = product;
    const orderedQuantity = quantity + (entries.get(code)?.orderedQuantity ?? 0);
    entries.set(code, { productData: { code, name: title, images }, orderedQuantity, quantity: 0 });
  }
  return [...entries.values()];
}

@Component({
  selector: 'app-new-order-complaint-selection',
  templateUrl: './new-order-complaint-selection.component.html',
  styles: `
    @use '../../orders' as *;

    :host {
      @include column;
    }

    h2 {
      @include group-heading;
    }

    dl {
      @include facts;
    }
  `,
  imports: [ComplaintChoiceComponent, DatePipe, OrderAddressComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewOrderComplaintSelectionComponent {
  private readonly store = inject(Store);

  protected readonly order = this.store.selectSignal(OrderComplaintSelectors.order);
  protected readonly requestEntries = this.store.selectSignal(OrderComplaintSelectors.requestEntries);

  constructor() {
    effect(() => {
      const order = this.order();
      const isFresh = !this.store.selectSnapshot(OrderComplaintSelectors.requestEntries).length;
      if (order && isFresh) this.store.dispatch(new SetRequestEntries(entriesFor(order)));
    });
  }
}
