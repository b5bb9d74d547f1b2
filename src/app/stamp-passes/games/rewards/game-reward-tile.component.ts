import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { DcPictureComponent } from '@app/coupons/widgets/dc-picture.component';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { chevronForward } from 'ionicons/icons';
import { formatDate, gameDetailImage } from '../game-display';
import {
  type GameReward,
  type GameRewardClickEvent,
  GameRewardIconType,
  GameRewardTarget,
  GameRewardType,
  GameRewardValidityStatus,
} from '../games.model';

const DATE_LABELS: Partial<Record<GameRewardType, string>> = {
  [GameRewardType.Dc]: 'app.games.reward.received.on',
  [GameRewardType.Text]: 'app.games.reward.participated.on',
};

/** A prize, as a card for the canvas ground. A coupon that has been redeemed leads nowhere. */
@Component({
  selector: 'app-game-reward-tile',
  template: `
    <article [attr.aria-label]="reward().title">
      <div class="head">
        <app-dc-picture badgeSize="medium" [dc]="face()" [src]="picture()" />
        <div>
          @if (canBeOpened()) {
            <button type="button" class="title" (click)="showRewardDetailPage()">{{ reward().title }}</button>
          } @else {
            <p class="title">{{ reward().title }}</p>
          }
          <p class="description">{{ reward().description }}</p>
          @if (showReceivedDate()) {
            <p class="note">{{ dateLabel() | translate }} {{ receivedOn() }}</p>
          }
        </div>
        @if (canBeOpened()) {
          <ion-icon [icon]="chevronForward" aria-hidden="true" />
        }
      </div>
    </article>
  `,
  styleUrl: '../../widgets/reward-card.scss',
  imports: [DcPictureComponent, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GameRewardTileComponent {
  private readonly language = inject(Store).selectSignal(I18nSelectors.currentLang);

  readonly reward = input.required<GameReward>();
  readonly showReceivedDate = input(false);
  readonly handleClickEvent = output<GameRewardClickEvent>();

  protected readonly chevronForward = chevronForward;
  protected readonly picture = computed(() => gameDetailImage(this.reward().imageMain));
  protected readonly dateLabel = computed(() => DATE_LABELS[this.reward().type] ?? '');
  protected readonly receivedOn = computed(() => formatDate(this.reward().receivedDate, this.language()));

  protected readonly face = computed(() => {
    const { code, iconType = GameRewardIconType.None } = this.reward();
    return { code, iconType: iconType === GameRewardIconType.None ? 'none' : iconType };
  });

  protected readonly canBeOpened = computed(() => {
    const { type, validityStatus } = this.reward();
    if (type === GameRewardType.Dc) return validityStatus !== GameRewardValidityStatus.Redeemed;
    return type === GameRewardType.Text;
  });

  protected showRewardDetailPage(): void {
    this.handleClickEvent.emit({ target: GameRewardTarget.RewardDetail, data: this.reward() });
  }
}
