import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { close } from 'ionicons/icons';

/** A hint between two rows, with a way to learn more and a way to be rid of it. Texts are translation keys. */
@Component({
  selector: 'vemoch-info-box',
  template: `
    <div>
      <p>{{ text() | translate }}</p>
      <button type="button" class="action" (click)="btnClicked.emit()">{{ buttonText() | translate }}</button>
    </div>
    <button
      type="button"
      class="close"
      [attr.aria-label]="'app.general.hideMessage' | translate"
      (click)="closeClicked.emit()"
    >
      <ion-icon [icon]="closeIcon" aria-hidden="true" />
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      @include card;
      display: flex;
      align-items: start;
      margin: var(--vemo-space-4) var(--vemo-gutter);
      padding: var(--vemo-space-1) var(--vemo-space-1) var(--vemo-space-1) var(--vemo-space-4);
      font: var(--vemo-text-body);
    }

    div {
      flex: 1;
    }

    p {
      margin: var(--vemo-space-3) 0 0;
      overflow-wrap: anywhere;
    }

    .action {
      @include text-button;
    }

    .close {
      @include icon-button(20px);
      color: var(--vemo-slate);
    }
  `,
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VemochInfoBoxComponent {
  readonly text = input.required<string>();
  readonly buttonText = input.required<string>();
  readonly btnClicked = output();
  readonly closeClicked = output();

  protected readonly closeIcon = close;
}
