import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { appDate } from '@common/utils/app-date';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import type { DcTransaction } from '../coupons.model';
import { DcPictureComponent } from './dc-picture.component';

/** A redeemed coupon in a list: what it was, and when and where it was used. */
@Component({
  selector: 'app-dc-tile-transaction',
  template: `
    @let dc = dcTile();
    <article>
      <app-dc-picture badgeSize="medium" [dc]="dc" />
      <div>
        <p class="discount">
          {{ dc.textDiscountAmount }} <small>{{ dc.textDiscountUnit }}</small>
        </p>
        @if (dc.textDescription || dc.textConditionShort) {
          <p class="description">{{ dc.textDescription }}<br />{{ dc.textConditionShort }}</p>
        }
        <p class="redemption">
          @if (redeemedAt(); as redeemedAt) {
            {{ 'app.dc.redeemedText.time' | translate: redeemedAt }}<br />
          }
          {{ dc.redeemStoreName }}
        </p>
      </div>
    </article>
  `,
  styles: `
    @use 'mixins' as *;
    @use 'coupon' as *;

    :host {
      @include card;
      display: block;
      container-type: inline-size;
    }

    article {
      @include face;
    }

    div {
      display: grid;
      gap: var(--vemo-space-1);
    }

    .discount {
      @include discount;
    }

    .description {
      @include two-lines-at-usual-size;
    }

    .redemption {
      color: var(--vemo-muted);
      font: var(--vemo-text-small);
    }
  `,
  imports: [DcPictureComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcTileTransactionComponent {
  private readonly language = inject(Store).selectSignal(I18nSelectors.currentLang);

  readonly dcTile = input.required<DcTransaction>();

  protected readonly redeemedAt = computed(() => {
    const moment = appDate(this.dcTile().redeemDate ?? '').locale(this.language());
    return moment.isValid() ? { date: moment.format('L'), time: moment.format('LT') } : undefined;
  });
}
