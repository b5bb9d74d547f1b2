import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { ActiveDcPromotion } from '@app/product/product.model';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { Store } from '@ngxs/store';
import { chevronForward } from 'ionicons/icons';
import { GetValidityDeadlineColorPipe } from './get-validity-deadline-color.pipe';

/** The customer's activated coupons that apply to the product. */
@Component({
  selector: 'app-pd-exp-bons',
  template: `
    @for (coupon of activeDcPromotions(); track coupon.code) {
      <button type="button" (click)="goToDetail(coupon.code)">
        <img src="assets/icons/label_bon-blue.svg" alt="" width="56" height="56" />
        <span>
          {{ coupon.dcTextDiscount }} {{ coupon.dcTextDescription }}
          <small [class]="coupon | getValidityDeadlineColorPipe: DEADLINE_TIMEOUT_DAYS">
            {{ coupon.validityText }}
          </small>
        </span>
        <ion-icon [icon]="chevronForward" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: block;
      padding: 2px var(--vemo-gutter) var(--vemo-space-1);
    }

    button {
      @include row-button;
    }

    small {
      display: block;
      margin-top: 2px;
      color: var(--vemo-orange-ink);
      font: var(--vemo-text-small);
      font-weight: 650;

      &.danger {
        color: var(--vemo-red);
      }
    }

    ion-icon {
      flex: none;
      color: var(--vemo-slate);
    }
  `,
  imports: [GetValidityDeadlineColorPipe, IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdExpBonsComponent {
  private readonly store = inject(Store);

  readonly activeDcPromotions = input.required<ActiveDcPromotion[]>();

  protected readonly DEADLINE_TIMEOUT_DAYS = 5;
  protected readonly chevronForward = chevronForward;

  protected goToDetail(code: string): void {
    const url = `/tabs/offers/digital-coupons/details/${encodeURIComponent(code)}`;
    this.store.dispatch(new NavigateToPage({ route: { url, routeType: RouteType.DetailPage } }));
  }
}
