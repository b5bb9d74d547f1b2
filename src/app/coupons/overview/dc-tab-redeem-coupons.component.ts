import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { LongListDirective, LongListRowDirective } from '@app/shared/long-list/long-list.directives';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { Store } from '@ngxs/store';
import { DcSelectors } from '../coupons.selectors';
import { DcTileTransactionComponent } from '../widgets/dc-tile-transaction.component';
import { DcWhenLoadedComponent } from '../widgets/dc-when-loaded.component';

@Component({
  selector: 'app-dc-tab-redeem-coupons',
  template: `
    <app-dc-when-loaded [stored]="transactions()" [load]="load()" (retry)="retry.emit()">
      <div class="cards first" appLongList="150">
        <!-- Not by code: a coupon with several uses is in the list once for each. -->
        @for (transaction of transactions(); track $index) {
          <div #row="row" [appLongListRow]="$index">
            @if (row.near()) {
              <app-dc-tile-transaction [dcTile]="transaction" />
            }
          </div>
        }
      </div>
      @if (!transactions().length) {
        <app-no-content-placeholder
          image="assets/illustrations/voucher.webp"
          headline="app.dc.tab.dctransactions.empty.title"
          button="app.dc.tab.dctransactions.empty.link"
          (buttonClicked)="segmentChangedMyDcs.emit()"
        />
      }
    </app-dc-when-loaded>
  `,
  styleUrl: './tabs.scss',
  imports: [
    DcTileTransactionComponent,
    DcWhenLoadedComponent,
    LongListDirective,
    LongListRowDirective,
    NoContentPlaceholderComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcTabRedeemCouponsComponent {
  private readonly store = inject(Store);

  readonly segmentChangedMyDcs = output();
  readonly retry = output();

  protected readonly transactions = this.store.selectSignal(DcSelectors.dcTransactions);
  protected readonly load = this.store.selectSignal(DcSelectors.dcTransactionsLoad);
}
