/*
 * Shows the coupons that the store holds as active, and asks for a load at each entry. The same
 * signal feeds the loading frame and the list, so a change in the store reaches the page without a
 * call from here. Entry and the frame's retry go through one load function.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngxs/store';
import { injectLoadCoupons } from '../coupon-loading';
import { DcSelectors } from '../coupons.selectors';
import { DcListComponent } from '../list/dc-list.component';
import { DcWhenLoadedComponent } from '../widgets/dc-when-loaded.component';

/** Where a customer at the limit makes room: every active coupon, each with its way to be deactivated. */
@Component({
  selector: 'app-dc-active-list-page',
  template: `
    <ion-header>
      <app-header backButton title="app.more.dc.title" />
    </ion-header>
    <ion-content>
      <app-dc-when-loaded [stored]="activeDcs()" [load]="dcLoad()" (retry)="load()">
        <app-dc-list forFreeingPlaces [coupons]="activeDcs()" />
        @if (!activeDcs().length) {
          <app-no-content-placeholder
            image="assets/illustrations/ticket.webp"
            headline="app.dc.tab.mycoupons.empty.title"
          />
        }
      </app-dc-when-loaded>
    </ion-content>
  `,
  styles: 'app-dc-list { padding-block: var(--vemo-space-2); }',
  imports: [
    DcListComponent,
    DcWhenLoadedComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    NoContentPlaceholderComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcActiveListPage {
  private readonly store = inject(Store);

  /**
   * Must run while the instance is being built, because `injectLoadCoupons` calls `inject()`. It
   * gets no test for a lacking coupon, so each load leaves action caching enabled.
   */
  protected readonly load = injectLoadCoupons();
  protected readonly dcLoad = this.store.selectSignal(DcSelectors.dcLoad);
  protected readonly activeDcs = this.store.selectSignal(DcSelectors.activeDcs);

  /**
   * Ionic keeps a page alive under the one pushed over it, so on the way back `ngOnInit` would not
   * run again, but this hook does.
   */
  ionViewWillEnter(): void {
    this.load();
  }
}
