import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import type { RestError } from '@app/core/http/rest-error.model';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { DcErrorsService, TOLD_BY_THE_PIPELINE } from '@app/coupons/coupon-errors.service';
import { DcService } from '@app/coupons/coupons.service';
import type { Product } from '@app/product/product.model';
import { Store } from '@ngxs/store';
import { catchError, map, of, tap } from 'rxjs';
import {
  type Dsp,
  type DspAction,
  type DspChannel,
  DspErrorType,
  type DspListResponse,
  type DspObjective,
  type DspRewardsResponse,
  type DspSortOption,
} from './stamp-passes.model';

const GENERAL_MESSAGE = 'app.general.errorOccured';

const MESSAGES = new Map<string | undefined, string>([
  [DspErrorType.ServiceNotAvailable, 'app.dsp.error.dspservicenotavailableerror'],
  [DspErrorType.Other, 'app.dsp.error.dspothererror'],
  [DspErrorType.UnknownResource, 'app.error.unknownresourceerror'],
]);

/** Whether the service tells of this failure by itself, whoever has asked for the load. */
export const isToldByDspService = ({ errorType }: Partial<RestError>) => MESSAGES.has(errorType);

/**
 * The stamp-pass endpoints. Each tells the customer the server's reason for a failure, and all but the read marks pass the
 * failure on.
 */
@Injectable({ providedIn: 'root' })
export class DspService {
  private readonly store = inject(Store);
  private readonly http = inject(HttpClient);
  private readonly dcService = inject(DcService);
  private readonly reports = inject(DcErrorsService);

  getDsp(params: { sort?: DspSortOption } = {}) {
    return this.http.get<DspListResponse | null>(rest`/dsp`, { params }).pipe(
      this.tellFailure(),
      tap((answer) => {
        if (!answer?.dsp?.length)
          this.reports.reportMissingData('DspEmptyResponseError', 'Empty DSP response detected');
      }),
    );
  }

  getRewards() {
    return this.http.get<DspRewardsResponse | null>(rest`/dsp/rewards`).pipe(this.tellFailure());
  }

  getChannels() {
    return this.http.get<{ channels?: DspChannel[] } | null>(rest`/dsp/channels`).pipe(
      this.tellFailure(),
      map((answer) => answer?.channels),
    );
  }

  getObjectives() {
    return this.http.get<{ objectives?: DspObjective[] } | null>(rest`/dsp/objectives`).pipe(
      this.tellFailure(),
      map((answer) => answer?.objectives),
    );
  }

  getProductsSpecificDsp(code: string) {
    return this.http
      .get<{ products?: Product[]; pagination?: { totalResults?: number } } | null>(rest`/products/dsp/${code}`)
      .pipe(this.tellFailure());
  }

  /** The customer has tapped for it, so it never fails in silence. */
  changeStatusDsps(code: string, action: DspAction) {
    const tell = (error?: RestError) =>
      error?.isOutcomeUnknown ? this.toast('app.http.outcomeUnknown') : this.handleDspError(error, GENERAL_MESSAGE);
    return this.http.put<Dsp | null>(rest`/dsp/${code}/${action}`, null).pipe(tap({ error: tell }));
  }

  markAsRead(codes: string[]) {
    return this.sendReadMarks(rest`/dsp/mark-as-read`, codes);
  }

  rewardsMarkAsRead(codes: string[]) {
    return this.sendReadMarks(rest`/dsp/rewards/mark-as-read`, codes);
  }

  /** The reference lists that ship with the app, which are those of the coupons. One that cannot be read is empty. */
  loadPrebuildDsp() {
    return this.dcService.loadPrebuildDcs().pipe(map(({ channels, objectives }) => ({ channels, objectives })));
  }

  private sendReadMarks(url: string, codes: string[]) {
    return this.http.put<unknown>(url, { codes }).pipe(
      this.tellFailure(),
      catchError(() => of([])),
    );
  }

  private tellFailure<T>() {
    return tap<T>({ error: (error?: RestError) => this.handleDspError(error) });
  }

  /** @param fallback For an unknown type of error. A load has none: it may run in the background. */
  private handleDspError(error?: RestError, fallback?: string): void {
    if (TOLD_BY_THE_PIPELINE.includes(error?.errorType)) return;
    const message = MESSAGES.get(error?.errorType) ?? fallback;
    if (message) this.toast(message);
  }

  private toast(message: string): void {
    this.store.dispatch(new DisplayToast({ message, type: UiHintCssClass.Error }));
  }
}
