import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { arrowForward, remove } from 'ionicons/icons';

@Component({
  selector: 'app-card-tile',
  template: `
    <button type="button" class="tile" (click)="opened.emit()">
      <span class="heading">{{ heading() | translate }}</span>
      <ng-content />
      @if (colour(); as colour) {
        <span class="corner" [style.background]="'var(--ion-color-' + colour + ')'">
          <ion-icon [icon]="icons.arrowForward" aria-hidden="true" />
        </span>
      }
    </button>
    @if (isDeletable()) {
      <button
        type="button"
        class="delete"
        animate.enter="growing"
        animate.leave="shrinking"
        [attr.aria-label]="('app.cards.deleteCard' | translate) + ': ' + (heading() | translate)"
        appThrottledClick
        (throttledClick)="deleted.emit()"
      >
        <ion-icon [icon]="icons.remove" aria-hidden="true" />
      </button>
    }
  `,
  styleUrl: './card-tile.component.scss',
  imports: [IonIcon, ThrottledClickDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardTileComponent {
  /** A translation key, or a text. */
  readonly heading = input.required<string>();
  /** The theme colour of the corner. A tile that is no card has none. */
  readonly colour = input<string>();
  readonly isDeletable = input(false);
  readonly opened = output();
  readonly deleted = output();

  protected readonly icons = { arrowForward, remove };
}
