import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { HeaderComponent } from '@app/shared/header/header.component';
import { injectLoadAtEntry } from '@app/shared/loading/load-at-entry';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { DspMissingComponent } from '../../pages/dsp-missing.component';
import { DspSummaryComponent } from '../../pages/dsp-summary.component';
import { formatDate } from '../game-display';
import { LoadGames } from '../games.actions';
import { GamesSelectors } from '../games.selectors';

/** A prize that is described in words. */
@Component({
  selector: 'app-game-text-reward',
  template: `
    <ion-header>
      <app-header backButton title="app.games.textReward.detail.header.title" />
    </ion-header>
    <ion-content>
      <app-sitewide-banner />
      @if (reward(); as reward) {
        <div class="layout">
          <app-dsp-summary [code]="reward.code" [images]="reward.imageMain">
            <h2 class="title">{{ reward.title }}</h2>
            @if (reward.description) {
              <p>{{ reward.description }}</p>
              <p class="note">{{ reward.textNote }}</p>
            }
          </app-dsp-summary>
          <div class="facts">
            <dl>
              <div>
                <dt>{{ 'app.games.reward.participated.on' | translate }}</dt>
                <dd>{{ participatedOn() }}</dd>
              </div>
            </dl>
          </div>
        </div>
      } @else {
        <app-dsp-missing headline="app.games.reward.notFound" [load]="gamesLoad()" (retry)="load()" />
      }
    </ion-content>
  `,
  styleUrl: '../../pages/reward-details/reward.scss',
  imports: [
    DspMissingComponent,
    DspSummaryComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    SitewideBannerComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameTextRewardPage {
  private readonly store = inject(Store);
  private readonly code = inject(ActivatedRoute).snapshot.paramMap.get('code') ?? '';
  private readonly language = this.store.selectSignal(I18nSelectors.currentLang);

  protected readonly load = injectLoadAtEntry(() => new LoadGames({ enableActionCaching: true }));
  protected readonly gamesLoad = this.store.selectSignal(GamesSelectors.gamesLoad);
  protected readonly reward = this.store.selectSignal(GamesSelectors.getReward(this.code));
  protected readonly participatedOn = computed(() => formatDate(this.reward()?.receivedDate, this.language()));

  ionViewWillEnter(): void {
    this.load();
  }
}
