import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { HeaderComponent } from '@app/shared/header/header.component';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { OpenUrlInSystemBrowser } from '@app/shell/app/app.actions';
import { Clipboard } from '@capacitor/clipboard';
import { appDate } from '@common/utils/app-date';
import { isWebAddress } from '@common/utils/is-web-address';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { DspChangesService } from '../../stamp-pass-changes.service';
import { injectLoadStampPasses, injectStampPassPages } from '../../stamp-pass-pages';
import { DspRewardType } from '../../stamp-passes.model';
import { DspSelectors } from '../../stamp-passes.selectors';
import { DspMissingComponent } from '../dsp-missing.component';
import { DspSummaryComponent } from '../dsp-summary.component';

/** A reward that is described in words, or that is a code for a shop. Coupons have their own page. */
@Component({
  selector: 'app-rewards-details',
  templateUrl: './reward-details.page.html',
  styleUrl: './reward.scss',
  imports: [
    DspMissingComponent,
    DspSummaryComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonHeader,
    NoContentPlaceholderComponent,
    SitewideBannerComponent,
    ThrottledClickDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RewardDetailsPage {
  private readonly store = inject(Store);
  private readonly rwdCode = inject(ActivatedRoute).snapshot.paramMap.get('rwdCode') ?? '';

  protected readonly load = injectLoadStampPasses(() => !this.reward());
  protected readonly pages = injectStampPassPages();
  protected readonly changes = inject(DspChangesService);
  /** Only this login has rewards, so without it nobody can tell whether there is one of this code. */
  protected readonly hasLoyaltyId = this.store.selectSignal(UserSelectors.isLoggedInWithZelvoId);
  protected readonly reward = this.store.selectSignal(DspSelectors.getDspReward(this.rwdCode));
  protected readonly rewardsLoad = this.store.selectSignal(DspSelectors.rewardsLoad);
  protected readonly isText = computed(() => this.reward()?.type === DspRewardType.Text);

  protected readonly shopUrl = computed(() => {
    const url = this.reward()?.shopCode?.buttonUrl ?? '';
    return !this.isText() && isWebAddress(url) ? url : undefined;
  });

  protected readonly dateRow = computed(() =>
    this.isText()
      ? { label: 'app.dsp.rewards.details.page.receiveDate', date: dayOf(this.reward()?.receivedDate) }
      : { label: 'app.dsp.rewards.details.page.validityEndDate', date: dayOf(this.reward()?.validityEndDate) },
  );

  ionViewWillEnter(): void {
    this.load();
  }

  protected openShop(url: string): void {
    this.store.dispatch(new OpenUrlInSystemBrowser(url));
  }

  protected async copy(codeText: string): Promise<void> {
    try {
      await Clipboard.write({ string: codeText });
      const type = UiHintCssClass.Information;
      this.store.dispatch(new DisplayToast({ message: 'app.dsp.details.copy.codeText', type, dismissAfterSeconds: 5 }));
    } catch {
      this.store.dispatch(new DisplayToast({ message: 'app.dsp.details.copy.error', type: UiHintCssClass.Error }));
    }
  }
}

function dayOf(date = ''): string {
  const moment = appDate(date);
  return moment.isValid() ? moment.format('DD.MM.YYYY') : '–';
}
