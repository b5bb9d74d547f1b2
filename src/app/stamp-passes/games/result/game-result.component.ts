import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { TranslatePipe } from '@ngx-translate/core';
import { getLatestReward } from '../game-display';
import { type GamePlayResponse, type GameRewardClickEvent, GameRewardType } from '../games.model';
import { GameLatestRewardComponent } from '../rewards/game-latest-reward.component';
import { GameRewardTileComponent } from '../rewards/game-reward-tile.component';
import { WebGameService } from '../web-game.service';

const WON = { title: 'app.games.playResponse.message.title.win', text: 'app.games.playResponse.message.text.win' };
const LOST = { title: 'app.games.playResponse.message.title.blank', text: 'app.games.playResponse.message.text.blank' };

/** How a play has gone: with its prize, or else with the latest one of earlier plays. */
@Component({
  selector: 'app-game-result',
  template: `
    <app-no-content-placeholder
      [class.won]="hasWon()"
      [image]="hasWon() ? 'assets/illustrations/party.webp' : 'assets/illustrations/clover.webp'"
      [headline]="message().title"
      [description]="message().text"
    />
    @if (gamePlayResponse().game; as game) {
      @if (!hasWon()) {
        @if (game.webGameUrlNoWin) {
          <button type="button" (click)="webGame.open(game, game.webGameUrlNoWin)">
            {{ 'app.games.playNoWin.linkText' | translate }}
          </button>
        }
        <app-game-latest-reward [game]="game" (handleClickEvent)="handleClickEvent.emit($event)" />
      } @else if (getLatestReward(game); as reward) {
        <app-game-reward-tile
          [reward]="reward"
          [showReceivedDate]="reward.type === Text"
          (handleClickEvent)="handleClickEvent.emit($event)"
        />
      }
    }
  `,
  styleUrl: './result.scss',
  imports: [GameLatestRewardComponent, GameRewardTileComponent, NoContentPlaceholderComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameResultComponent {
  readonly gamePlayResponse = input.required<GamePlayResponse>();
  readonly handleClickEvent = output<GameRewardClickEvent>();

  protected readonly webGame = inject(WebGameService);
  protected readonly Text = GameRewardType.Text;
  protected readonly getLatestReward = getLatestReward;
  protected readonly hasWon = computed(() => this.gamePlayResponse().rewardType !== GameRewardType.Blank);

  /** The server's own words count only as a pair. */
  protected readonly message = computed(() => {
    const { message } = this.gamePlayResponse();
    if (message?.title && message.text) return message;
    return this.hasWon() ? WON : LOST;
  });
}
