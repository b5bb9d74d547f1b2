import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';

/** What the customer sees while a play is reported. */
@Component({
  selector: 'app-game-load-reward',
  template: `
    <app-no-content-placeholder
      class="waiting"
      image="assets/illustrations/gift.webp"
      headline="app.games.load.reward.title"
      description="app.games.load.reward.text"
    />
  `,
  styleUrl: './result.scss',
  imports: [NoContentPlaceholderComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameLoadRewardComponent {}
