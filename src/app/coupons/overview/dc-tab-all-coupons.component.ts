import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { InfoBoxComponent } from '@app/shared/info-box/info-box.component';
import { injectOpenModal } from '@app/shared/open-modal';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { optionsOutline } from 'ionicons/icons';
import { DcChangesService } from '../coupon-changes.service';
import { DcSelectors } from '../coupons.selectors';
import { DcListComponent } from '../list/dc-list.component';
import { DcWhenLoadedComponent } from '../widgets/dc-when-loaded.component';

@Component({
  selector: 'app-dc-tab-all-coupons',
  template: `
    <div class="filter-bar">
      <span>{{ filterSortSummary() }}</span>
      <button type="button" (click)="openFilterSortModal()">
        <ion-icon [icon]="filterIcon" aria-hidden="true" />
        {{ 'app.general.filterAndSort' | translate }}
      </button>
    </div>
    @if (!hasLoyaltyId()) {
      <app-info-box
        image="assets/illustrations/ticket.webp"
        headline="app.dc.personalBons"
        description="app.dc.personalBons.subtitle"
        button="app.general.nowLogin"
        textColor="medium"
        (buttonClicked)="changes.triggerLogin()"
      />
    }
    <app-dc-when-loaded [stored]="all()" [load]="dcLoad()" (retry)="retry.emit()">
      @let recommended = listed().dcWithRecommendation;
      @let others = listed().dcWithoutRecommendation;
      @if (recommended.length) {
        <h2>{{ 'app.dc.tab.allcoupons.section.recommendations.title' | translate }}</h2>
      }
      <app-dc-list [coupons]="recommended" />
      @if (recommended.length && others.length) {
        <h2>{{ 'app.dc.tab.allcoupons.section.others.title' | translate }}</h2>
      }
      <app-dc-list [coupons]="others" />
    </app-dc-when-loaded>
  `,
  styleUrl: './tabs.scss',
  imports: [DcListComponent, DcWhenLoadedComponent, InfoBoxComponent, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcTabAllCouponsComponent {
  private readonly store = inject(Store);
  private readonly openModal = injectOpenModal();

  readonly retry = output();

  protected readonly changes = inject(DcChangesService);
  protected readonly filterIcon = optionsOutline;
  protected readonly hasLoyaltyId = this.store.selectSignal(UserSelectors.isLoggedInWithZelvoId);
  protected readonly all = this.store.selectSignal(DcSelectors.dc);
  protected readonly dcLoad = this.store.selectSignal(DcSelectors.dcLoad);
  protected readonly listed = this.store.selectSignal(DcSelectors.appDcFiltered);
  protected readonly filterSortSummary = this.store.selectSignal(DcSelectors.filterSortSummary);

  protected openFilterSortModal(): void {
    const modal = import('../filter/dc-filter.component').then((m) => m.DcFilterComponent);
    const inputs = { screenId: '/dc-filter/overview', screenType: ScreenType.DigitaleBons };
    void this.openModal(modal, { label: 'app.general.filterAndSort', inputs });
  }
}
