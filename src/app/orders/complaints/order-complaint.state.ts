import { inject, Injectable } from '@angular/core';
import { SessionEnded } from '@app/auth/auth.actions';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import { injectFetchAfterFailure } from '@app/shared/loading/fetch-after-failure';
import { Action, State, type StateContext } from '@ngxs/store';
import { filter, tap } from 'rxjs';
import { GetOrderDetails, SetOrderComplaintExists } from '../orders.actions';
import {
  CreateOrderComplaint,
  DecrementCurrentStep,
  GetOrderComplaintDetails,
  IncrementCurrentStep,
  ResetComplaintData,
  SetOrder,
  SetQuantityOfRequestEntry,
  SetReasonOfRequestEntry,
  SetRequestEntries,
} from './order-complaint.actions';
import { ComplaintStep, type OrderComplaint, type OrderComplaintRequestEntry } from './order-complaint.model';
import { ORDER_COMPLAINT, type OrderComplaintStateModel } from './order-complaint.selectors';
import { OrderComplaintService } from './order-complaint.service';

const EMPTY_WIZARD = { step: ComplaintStep.Selection, order: undefined, requestEntries: [] };
const DEFAULTS: OrderComplaintStateModel = { ...EMPTY_WIZARD, orderComplaints: {} };

type Context = StateContext<OrderComplaintStateModel>;

/** Carries the complaint wizard, and holds the complaints of this run. Nothing of it is stored. */
@State({ name: ORDER_COMPLAINT, defaults: DEFAULTS })
@Injectable()
export class OrderComplaintState {
  private readonly orderComplaintService = inject(OrderComplaintService);
  private readonly dropAfterLogout = injectDropAfterLogout();
  private lastComplainedAbout = '';
  /** The order says whether there is a complaint. */
  private readonly fetchAfterFailure = injectFetchAfterFailure(() => new GetOrderDetails(this.lastComplainedAbout));

  @Action(SetOrder)
  setOrder(ctx: Context, { order }: SetOrder) {
    const isResumed = order && order.orderId === ctx.getState().order?.orderId;
    ctx.patchState(isResumed ? { order } : { ...EMPTY_WIZARD, order });
  }

  @Action(SetRequestEntries)
  setEntries(ctx: Context, { entries }: SetRequestEntries) {
    ctx.patchState({ requestEntries: entries });
  }

  @Action(SetQuantityOfRequestEntry)
  setQuantity(ctx: Context, { entry, quantity }: SetQuantityOfRequestEntry) {
    changeEntry(ctx, entry.productData.code, { quantity });
  }

  @Action(SetReasonOfRequestEntry)
  setReason(ctx: Context, { entry, reason }: SetReasonOfRequestEntry) {
    changeEntry(ctx, entry.productData.code, { complaintReason: reason });
  }

  @Action(IncrementCurrentStep)
  stepForward(ctx: Context) {
    ctx.patchState({ step: Math.min(ctx.getState().step + 1, ComplaintStep.Confirmation) });
  }

  @Action(DecrementCurrentStep)
  stepBack(ctx: Context) {
    ctx.patchState({ step: Math.max(ctx.getState().step - 1, ComplaintStep.Selection) });
  }

  @Action(ResetComplaintData)
  emptyWizard(ctx: Context) {
    ctx.patchState(EMPTY_WIZARD);
  }

  @Action(GetOrderComplaintDetails)
  getComplaint(ctx: Context, { orderId }: GetOrderComplaintDetails) {
    return this.orderComplaintService.getOrderComplaintDetails(orderId).pipe(
      this.dropAfterLogout,
      filter(Boolean),
      tap((complaint) => ctx.patchState({ orderComplaints: withComplaint(ctx, orderId, complaint) })),
    );
  }

  @Action(CreateOrderComplaint)
  fileComplaint(ctx: Context, { payload }: CreateOrderComplaint) {
    this.lastComplainedAbout = payload.orderId;
    return this.orderComplaintService.createOrderComplaint(payload).pipe(
      this.dropAfterLogout,
      this.fetchAfterFailure,
      filter(Boolean),
      tap((complaint) => {
        const orderComplaints = withComplaint(ctx, payload.orderId, complaint);
        ctx.patchState({ orderComplaints, step: ComplaintStep.Confirmation });
        ctx.dispatch(new SetOrderComplaintExists(complaint));
      }),
    );
  }

  @Action(SessionEnded)
  forget(ctx: Context) {
    ctx.setState(DEFAULTS);
  }
}

function changeEntry(ctx: Context, code: string, changes: Partial<OrderComplaintRequestEntry>): void {
  const changed = (entry: OrderComplaintRequestEntry) =>
    entry.productData.code === code ? { ...entry, ...changes } : entry;
  ctx.patchState({ requestEntries: ctx.getState().requestEntries.map(changed) });
}

const withComplaint = (ctx: Context, orderId: string, complaint: OrderComplaint) => ({
  ...ctx.getState().orderComplaints,
  [orderId]: { complaint, lastModified: Date.now() },
});
