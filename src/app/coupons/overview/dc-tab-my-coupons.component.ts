import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { VemoAppsService } from '@app/shared/vemo-apps/vemo-apps.service';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { DcSelectors } from '../coupons.selectors';
import { DcListComponent } from '../list/dc-list.component';
import { DcWhenLoadedComponent } from '../widgets/dc-when-loaded.component';

@Component({
  selector: 'app-dc-tab-my-coupons',
  template: `
    <app-dc-when-loaded [stored]="all()" [load]="dcLoad()" (retry)="retry.emit()">
      <app-dc-list class="first" [coupons]="myDc()" />
      @if (otherDc().length) {
        <h2>{{ 'app.dc.mycoupons.tile.apps.title' | translate }}</h2>
        <p>
          {{ 'app.dc.mycoupons.tile.apps.description' | translate }}
          <button type="button" (click)="openLoyaltyApp()">{{ 'app.dc.mycoupons.tile.apps.link' | translate }}</button>
        </p>
        <app-dc-list [coupons]="otherDc()" />
      } @else if (!myDc().length) {
        <app-no-content-placeholder
          image="assets/illustrations/ticket.webp"
          headline="app.dc.tab.mycoupons.empty.title"
          button="app.dc.tab.mycoupons.empty.link"
          (buttonClicked)="segmentChangedAll.emit()"
        />
      }
    </app-dc-when-loaded>
  `,
  styleUrl: './tabs.scss',
  imports: [DcListComponent, DcWhenLoadedComponent, NoContentPlaceholderComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcTabMyCouponsComponent {
  private readonly store = inject(Store);
  private readonly apps = inject(VemoAppsService);

  readonly segmentChangedAll = output();
  readonly retry = output();

  protected readonly dcLoad = this.store.selectSignal(DcSelectors.dcLoad);
  protected readonly myDc = this.store.selectSignal(DcSelectors.myDc);
  protected readonly otherDc = this.store.selectSignal(DcSelectors.otherDc);
  protected readonly all = computed(() => [...this.myDc(), ...this.otherDc()]);

  protected openLoyaltyApp(): void {
    const app = this.apps.getStaticVemoAppById('zelvo');
    if (app) void this.apps.openAppStoreOrUrl(app);
  }
}
