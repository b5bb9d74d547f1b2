import type { Order } from '../orders.model';
import type { OrderComplaintPayload, OrderComplaintRequestEntry } from './order-complaint.model';

/** The same order again keeps the step and the entries, so that a wizard that was left can be resumed. */
export class SetOrder {
  static readonly type = '[OrderComplaint] set order';
  constructor(readonly order?: Order) {}
}

export class SetRequestEntries {
  static readonly type = '[OrderComplaint] set request entries';
  constructor(readonly entries: OrderComplaintRequestEntry[]) {}
}

export class SetQuantityOfRequestEntry {
  static readonly type = '[OrderComplaint] set quantity of request entry';
  constructor(
    readonly entry: OrderComplaintRequestEntry,
    readonly quantity: number,
  ) {}
}

export class SetReasonOfRequestEntry {
  static readonly type = '[OrderComplaint] set reason of request entry';
  constructor(
    readonly entry: OrderComplaintRequestEntry,
    readonly reason: string,
  ) {}
}

export class IncrementCurrentStep {
  static readonly type = '[OrderComplaint] increment current step';
}

export class DecrementCurrentStep {
  static readonly type = '[OrderComplaint] decrement current step';
}

/** Empties the wizard. The complaints that were filed stay. */
export class ResetComplaintData {
  static readonly type = '[OrderComplaint] reset complaint data';
}

export class GetOrderComplaintDetails {
  static readonly type = '[OrderComplaint] get order complaint details';
  constructor(readonly orderId: string) {}
}

export class CreateOrderComplaint {
  static readonly type = '[OrderComplaint] create order complaint';
  constructor(readonly payload: OrderComplaintPayload) {}
}
