import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { byTheClock } from '@app/shared/by-the-clock';
import { TranslatePipe } from '@ngx-translate/core';
import { getCountdownValue } from '../game-display';
import type { Game } from '../games.model';

/** The status of a game in a few words. */
@Component({
  selector: 'app-game-status-badge',
  template: `{{ 'app.games.status.' + game().status | translate: { countdown: countdown() } }}`,
  styles: `
    :host {
      display: block;
      padding: var(--vemo-space-2) 14px;
      border-radius: var(--vemo-radius-md);
      background: var(--vemo-surface);
      font: var(--vemo-text-body);
      font-weight: 750;
    }

    :host(.play) {
      background: var(--vemo-green);
    }

    :host(.ended) {
      background: var(--vemo-ink);
      color: var(--vemo-surface);
    }
  `,
  imports: [TranslatePipe],
  host: { role: 'status', '[class]': 'game().status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameStatusBadgeComponent {
  readonly game = input.required<Game>();

  protected readonly countdown = byTheClock(() => getCountdownValue(this.game().waitUntil));
}
