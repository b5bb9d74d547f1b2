import { HttpBackend, HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import type { Product } from '@app/product/product.model';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { crashReporter } from '@common/recording/crash-reporter';
import { Store } from '@ngxs/store';
import { catchError, forkJoin, map, type Observable, of, tap } from 'rxjs';
import { DcErrorsService } from './coupon-errors.service';
import type {
  DcAction,
  DcActionResponse,
  DcError,
  DcFilterOptions,
  DcListResponse,
  DcProductType,
  DcSelection,
  DcTransactionsResponse,
} from './coupons.model';

/** The app filters and sorts by itself, so it asks for everything at once. */
const ALL = { params: { pageSize: 9999 } };

/** The coupon endpoints. Each tells the customer the server's reason for a failure, and passes the failure on. */
@Injectable({ providedIn: 'root' })
export class DcService {
  private readonly store = inject(Store);
  private readonly errors = inject(DcErrorsService);
  private readonly http = inject(HttpClient);
  /** Shipped files need no server, so they go past the pipeline. */
  private readonly files = new HttpClient(inject(HttpBackend));

  getDcs() {
    return this.http.get<DcListResponse | null>(rest`/dc`, ALL).pipe(
      this.tellFailure(),
      tap((answer) => {
        if (!answer?.dc?.length) this.errors.reportMissingData('DcEmptyResponseError', 'Empty DC response detected');
      }),
    );
  }

  getTransactionsDc() {
    return this.http.get<DcTransactionsResponse | null>(rest`/dc/transactions`, ALL).pipe(this.tellFailure());
  }

  getTransactionsForDcList(codes: string[]) {
    const params = { fromDate: `${dayOneYearAgo()}T00:00:00Z` };
    return this.http
      .post<DcTransactionsResponse | null>(rest`/dc/transactions-for-dc-list`, { codes }, { params })
      .pipe(
        this.tellFailure(),
        map((answer) => answer?.transactions ?? []),
      );
  }

  /** Never fails: the shipped list stands in for the server's. */
  getProductTypes() {
    return this.http.get<Pick<DcFilterOptions, 'productTypes'>>(rest`/dc/product-types`).pipe(
      this.tellFailure(),
      map(({ productTypes }) => productTypes),
      catchError(() => this.getProductTypesFromAppBundle()),
    );
  }

  getProductsSpecificDc(code: string) {
    return this.http
      .get<{ products?: Product[]; pagination?: { totalResults?: number } }>(rest`/products/dc/${code}`)
      .pipe(this.tellFailure());
  }

  changeStatusDcs(dcSelection: DcSelection, action: DcAction) {
    return this.http.put<DcActionResponse | null>(rest`/dc/action/${action}`, { codes: dcSelection.codes }).pipe(
      tap({
        next: (answer) => this.errors.handleDcActionInlineErrors(answer?.errors ?? []),
        error: (error: DcError) => this.errors.handleDcActionError(error, dcSelection),
      }),
    );
  }

  /** The reference lists that ship with the app. One that cannot be read is empty. */
  loadPrebuildDcs(): Observable<DcFilterOptions> {
    return forkJoin({
      channels: this.readShipped('channels', 'channels').pipe(reportedAs('DcInitChannelsError')),
      objectives: this.readShipped('objectives', 'objectives').pipe(reportedAs('DcInitObjectiveError')),
      productTypes: this.getProductTypesFromAppBundle(),
    });
  }

  private getProductTypesFromAppBundle() {
    return this.readShipped('product-types', 'productTypes').pipe(catchError(() => of([])));
  }

  private readShipped(folder: string, list: keyof DcFilterOptions): Observable<DcProductType[]> {
    const language = this.store.selectSnapshot(I18nSelectors.currentLang);
    return this.files
      .get<DcFilterOptions>(`assets/preloaded/dc/${folder}/${language}.json`)
      .pipe(map((file) => file[list]));
  }

  private tellFailure<T>() {
    return tap<T>({ error: (error: DcError) => this.errors.handleDcError(error) });
  }
}

const reportedAs = (name: string) =>
  catchError<DcProductType[], Observable<DcProductType[]>>(({ message }: Error) => {
    crashReporter.captureNamedError(name, message);
    return of([]);
  });

/** By the phone's calendar, as YYYY-MM-DD. Without the date library, which would join the start-up script. */
function dayOneYearAgo(): string {
  const today = new Date();
  const isLeapDay = today.getMonth() === 1 && today.getDate() === 29;
  const day = Date.UTC(today.getFullYear() - 1, today.getMonth(), isLeapDay ? 28 : today.getDate());
  return new Date(day).toISOString().slice(0, 10);
}
