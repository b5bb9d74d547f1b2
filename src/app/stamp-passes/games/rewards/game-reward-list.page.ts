import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { DcWhenLoadedComponent } from '@app/coupons/widgets/dc-when-loaded.component';
import { injectHandOver } from '@app/shared/hand-over';
import { HeaderComponent } from '@app/shared/header/header.component';
import { injectLoadAtEntry } from '@app/shared/loading/load-at-entry';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngxs/store';
import { getRewards } from '../game-display';
import { type GamePageData, injectGamePages } from '../game-pages';
import { LoadGames } from '../games.actions';
import { GamesSelectors } from '../games.selectors';
import { GameRewardTileComponent } from './game-reward-tile.component';

/** The prizes of the game that it is handed. Opened by its address alone, it lists those of all games. */
@Component({
  selector: 'app-game-reward-list',
  template: `
    <ion-header>
      <app-header backButton title="app.games.my.rewards.title" />
    </ion-header>
    <ion-content>
      <app-sitewide-banner />
      <app-dc-when-loaded [stored]="rewards()" [load]="gamesLoad()" (retry)="load()">
        <div class="cards">
          @for (reward of rewards(); track reward.code) {
            <div>
              <app-game-reward-tile
                [reward]="reward"
                [showReceivedDate]="true"
                (handleClickEvent)="pages.openRewards($event)"
              />
            </div>
          }
        </div>
        @if (!rewards().length) {
          <app-no-content-placeholder image="assets/illustrations/gift.webp" headline="app.games.my.rewards.empty" />
        }
      </app-dc-when-loaded>
    </ion-content>
  `,
  styles: `
    @use '../../../coupons/list/cards' as *;

    .cards {
      @include card-grid;

      & {
        padding-top: var(--vemo-space-3);
      }
    }
  `,
  imports: [
    DcWhenLoadedComponent,
    GameRewardTileComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    NoContentPlaceholderComponent,
    SitewideBannerComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameRewardListPage {
  private readonly store = inject(Store);
  private readonly handedOver = injectHandOver<GamePageData>().data;
  private readonly games = this.store.selectSignal(GamesSelectors.games);

  protected readonly load = injectLoadAtEntry(() => new LoadGames({ enableActionCaching: true }));
  protected readonly pages = injectGamePages();
  protected readonly gamesLoad = this.store.selectSignal(GamesSelectors.gamesLoad);
  protected readonly rewards = computed(() => {
    const wanted = this.handedOver()?.gameDetailPayload?.game.code;
    const games = this.games().filter(({ code }) => !wanted || code === wanted);
    return games.flatMap(({ rewards }) => getRewards(rewards));
  });

  ionViewWillEnter(): void {
    this.load();
  }
}
