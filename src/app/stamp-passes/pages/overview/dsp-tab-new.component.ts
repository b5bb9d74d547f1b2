import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { InfoBoxComponent } from '@app/shared/info-box/info-box.component';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { DspChangesService } from '../../stamp-pass-changes.service';
import { DspSelectors } from '../../stamp-passes.selectors';
import { DspTileComponent } from '../../widgets/dsp-tile.component';

/** The passes that can be joined: the visible ones, or in their place the hidden ones. */
@Component({
  selector: 'app-dsp-tab-new',
  template: `
    @if (!hasLoyaltyId()) {
      <app-info-box
        image="assets/illustrations/trophy.webp"
        headline="app.dsp.loggedOutTeaser.title"
        description="app.dsp.loggedOutTeaser.text"
        textColor="medium"
        button="app.general.nowLogin"
        (buttonClicked)="changes.triggerLogin()"
      />
    }
    @if (!visible().length && !showHiddenDsp()) {
      <app-no-content-placeholder
        image="assets/illustrations/trophy.webp"
        [headline]="hidden().length ? 'app.dsp.allHidden' : 'app.dsp.tab.new.message.allActivated'"
      />
    }
    <div class="cards">
      @for (dsp of showHiddenDsp() ? hidden() : visible(); track dsp.code) {
        <div animate.leave="leaving"><app-dsp-tile [dspTile]="dsp" /></div>
      }
    </div>
    @if (hidden().length || showHiddenDsp()) {
      <ion-toggle
        justify="space-between"
        [checked]="showHiddenDsp()"
        (ionChange)="showHiddenDsp.set($event.detail.checked)"
      >
        {{ 'app.dsp.showHiddenDsp' | translate }}
      </ion-toggle>
    }
  `,
  styleUrl: './tabs.scss',
  imports: [DspTileComponent, InfoBoxComponent, IonToggle, NoContentPlaceholderComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspTabNewComponent {
  private readonly store = inject(Store);

  protected readonly changes = inject(DspChangesService);
  protected readonly hasLoyaltyId = this.store.selectSignal(UserSelectors.isLoggedInWithZelvoId);
  protected readonly visible = this.store.selectSignal(DspSelectors.dspNew);
  protected readonly hidden = this.store.selectSignal(DspSelectors.dspNewHidden);
  protected readonly showHiddenDsp = signal(false);
}
