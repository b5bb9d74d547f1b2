import { inject, Injectable } from '@angular/core';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { type RestError, RestErrorType } from '@app/core/http/rest-error.model';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { injectConfirm } from '@app/shared/confirm';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { injectText } from '@common/i18n/text';
import { crashReporter } from '@common/recording/crash-reporter';
import { Store } from '@ngxs/store';
import { injectOpenCoupons } from './coupon-pages';
import { DcActivate } from './coupons.actions';
import { type DcError, DcErrorType, DcSelection, REMAINING_ACTIVATIONS_KEY } from './coupons.model';
import { DcSelectors } from './coupons.selectors';

const GENERAL_MESSAGE = 'app.general.errorOccured';

/** The types of error that every request tells of by itself. */
export const TOLD_BY_THE_PIPELINE: (string | undefined)[] = [
  RestErrorType.NoInternetConnection,
  RestErrorType.MaintenanceMode,
];

const MESSAGES = new Map<string | undefined, string>([
  [DcErrorType.ServiceNotAvailable, 'app.dc.error.dcservicenotavailableerror'],
  [DcErrorType.NotFound, 'app.dc.error.dcnotfounderror'],
  [DcErrorType.Other, 'app.dc.error.dcothererror'],
]);

/** Whether the service tells of this failure by itself, whoever has asked for the load. */
export const isToldByDcService = ({ errorType }: Partial<RestError>) => MESSAGES.has(errorType);

/** Tells the customer what the coupon server has refused, and the developers what it has left out. */
@Injectable({ providedIn: 'root' })
export class DcErrorsService {
  private readonly store = inject(Store);
  private readonly text = injectText();
  private readonly confirm = injectConfirm();
  private readonly openCoupons = injectOpenCoupons();

  /** For a load, which may run in the background: only the coupon server's own reasons get a message. */
  handleDcError(error: DcError | undefined): void {
    const message = MESSAGES.get(error?.errorType);
    if (message) this.toast(message);
  }

  /** For a change that the customer has tapped: it never fails in silence. */
  handleDcActionError(error: (DcError & Partial<RestError>) | undefined, dcSelection?: DcSelection): void {
    if (error?.errorType === DcErrorType.MaxActivationsReached) return this.explainLimit(error, dcSelection);
    if (error?.isOutcomeUnknown) return this.toast('app.http.outcomeUnknown');
    if (TOLD_BY_THE_PIPELINE.includes(error?.errorType)) return;
    this.toast(MESSAGES.get(error?.errorType) ?? GENERAL_MESSAGE);
  }

  /** For the errors inside an answer that succeeded. */
  handleDcActionInlineErrors(errors: DcError[]): void {
    if (errors.length > 1) this.toast(GENERAL_MESSAGE);
    else if (errors.length) this.handleDcActionError(errors[0]);
  }

  /** With the customer's numbers, because each card gets its own coupons. */
  reportMissingData(name: string, message: string, tags: Record<string, string | undefined> = {}): void {
    const { zelvo, customerId } = this.store.selectSnapshot(UserSelectors.account) ?? {};
    crashReporter.captureNamedError(name, message, { zelvo, customerId, ...tags });
  }

  private explainLimit({ additionalProperties, message }: DcError, dcSelection?: DcSelection): void {
    const property = additionalProperties?.find(({ key }) => key === REMAINING_ACTIVATIONS_KEY);
    const remainingCount = Number.parseInt(property?.value ?? '', 10);
    const someWouldFit = dcSelection && remainingCount > 0 && remainingCount <= dcSelection.codes.length;

    if (remainingCount === 0) void this.offerActiveList();
    else if (someWouldFit) void this.offerWhatFits(dcSelection, remainingCount);
    else this.toast(message || GENERAL_MESSAGE);
  }

  private async offerActiveList(): Promise<void> {
    const wantsToSeeThem = await this.confirm({
      title: this.withLimit('app.dc.error.maxActivationsReached.title'),
      message: 'app.dc.error.maxActivationsReached.message',
      no: 'app.general.close',
      yes: 'app.dc.showActivated',
    });
    if (wantsToSeeThem) this.openCoupons(RouteType.ListPage, '/active-list');
  }

  private async offerWhatFits({ dc, codes }: DcSelection, remainingCount: number): Promise<void> {
    const counts = { remainingCount, totalCount: codes.length };
    const wantsFewer = await this.confirm({
      title: this.withLimit('app.dc.error.activeCountMax.exceeded.title'),
      message: this.text('app.dc.error.activeCountMax.exceeded.message', counts),
      yes: 'app.general.activate',
    });
    if (wantsFewer) this.store.dispatch(new DcActivate(new DcSelection(dc, codes.slice(0, remainingCount))));
  }

  private withLimit(key: string): string {
    return this.text(key, { activeCountMax: this.store.selectSnapshot(DcSelectors.activeCountMax) });
  }

  private toast(message: string): void {
    this.store.dispatch(new DisplayToast({ message, type: UiHintCssClass.Error }));
  }
}
