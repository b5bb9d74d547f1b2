import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import { injectTellRefusal } from '@app/shared/loading/tell-refusal';
import type { Observable } from 'rxjs';
import type { OrderComplaint, OrderComplaintPayload } from './order-complaint.model';

@Injectable({ providedIn: 'root' })
export class OrderComplaintService {
  private readonly http = inject(HttpClient);
  private readonly tellRefusal = injectTellRefusal({}, 'general.error.modal.description');

  /** Complaints are numbered after their order, and the app only ever files the first. */
  getOrderComplaintDetails(orderId: string): Observable<OrderComplaint | null> {
    return this.http.get<OrderComplaint | null>(rest`/complaintrequest/detail/R${orderId}-1`).pipe(this.tellRefusal);
  }

  createOrderComplaint(payload: OrderComplaintPayload): Observable<OrderComplaint | null> {
    return this.http
      .post<OrderComplaint | null>(rest`/complaintrequest/submit`, payload, { params: { orderID: payload.orderId } })
      .pipe(this.tellRefusal);
  }
}
