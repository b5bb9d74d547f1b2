import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getLatestReward } from '../game-display';
import { type Game, type GameRewardClickEvent, GameRewardTarget } from '../games.model';
import { GameRewardTileComponent } from './game-reward-tile.component';

/** The latest prize of a game under its heading, with the link to all of them. It takes no room without a prize. */
@Component({
  selector: 'app-game-latest-reward',
  template: `
    @if (reward(); as reward) {
      <div>
        <h2>{{ 'app.games.latest.reward.title' | translate }}</h2>
        <button type="button" (click)="showAllRewards()">{{ 'app.general.displayAll' | translate }}</button>
      </div>
      <app-game-reward-tile
        [reward]="reward"
        [showReceivedDate]="true"
        (handleClickEvent)="handleClickEvent.emit($event)"
      />
    }
  `,
  styles: `
    @use 'mixins' as *;

    :host(:empty) {
      display: none;
    }

    div {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      column-gap: var(--vemo-space-3);
    }

    h2 {
      @include heading(section);
    }

    button {
      @include text-button;
    }
  `,
  imports: [GameRewardTileComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameLatestRewardComponent {
  readonly game = input.required<Game>();
  readonly handleClickEvent = output<GameRewardClickEvent>();

  protected readonly reward = computed(() => getLatestReward(this.game()));

  protected showAllRewards(): void {
    this.handleClickEvent.emit({ target: GameRewardTarget.RewardList, data: this.game() });
  }
}
