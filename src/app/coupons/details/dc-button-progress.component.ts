import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { DcStatusProgress } from '../coupons.model';

const { ACTIVE, PROGRESSTOACTIVE, PROGRESSTOINACTIVE } = DcStatusProgress;

const LABELS = new Map<DcStatusProgress | undefined, string>([
  [ACTIVE, 'app.dc.details.page.button.inactive'],
  [PROGRESSTOACTIVE, 'app.dc.details.page.button.loading'],
  [PROGRESSTOINACTIVE, 'app.dc.details.page.button.loading.inactive'],
]);

/** Activates or deactivates, and says so while the server is asked. */
@Component({
  selector: 'app-dc-button-progress',
  template: `
    <ion-button
      expand="block"
      [class.compact]="listItemButton()"
      [color]="deactivates() ? 'medium' : undefined"
      [fill]="deactivates() || listItemButton() ? 'outline' : 'solid'"
      [disabled]="isRunning()"
      appThrottledClick
      (throttledClick)="pressed.emit()"
    >
      @if (isRunning()) {
        <ion-spinner slot="start" name="lines-small" aria-hidden="true" />
      }
      {{ label() | translate }}
    </ion-button>
  `,
  styles: `
    :host {
      display: block;
    }

    ion-button {
      min-height: 50px;
    }

    .compact {
      --padding-start: var(--vemo-space-3);
      --padding-end: var(--vemo-space-3);
      min-height: 40px;
      font-size: 0.8125rem;
    }

    ion-spinner {
      flex: none;
      width: 20px;
      height: 20px;
      margin-inline-end: var(--vemo-space-1);
    }
  `,
  imports: [IonButton, IonSpinner, ThrottledClickDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcButtonProgressComponent {
  readonly statusProgress = input<DcStatusProgress>();
  /** The small form for a row. It is outlined, since the page has one filled button already. */
  readonly listItemButton = input(false, { transform: booleanAttribute });
  readonly pressed = output();

  protected readonly label = computed(() => LABELS.get(this.statusProgress()) ?? 'app.dc.details.page.button.active');
  protected readonly deactivates = computed(() => this.isOneOf(ACTIVE, PROGRESSTOINACTIVE));
  protected readonly isRunning = computed(() => this.isOneOf(PROGRESSTOACTIVE, PROGRESSTOINACTIVE));

  private isOneOf(...states: (DcStatusProgress | undefined)[]): boolean {
    return states.includes(this.statusProgress());
  }
}
