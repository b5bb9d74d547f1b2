import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { checkmark } from 'ionicons/icons';

/** Numbered circles on a line. Only the active one shows its title, though a screen reader hears them all. */
@Component({
  selector: 'vemoch-steps',
  template: `
    <ol>
      @for (title of steps(); track title) {
        @let isActive = $index === activeStep();
        <li [class.completed]="$index < activeStep()" [attr.aria-current]="isActive ? 'step' : null">
          <span class="circle" aria-hidden="true">
            @if ($index < activeStep()) {
              <ion-icon [icon]="checkmark" />
            } @else {
              {{ $index + 1 }}
            }
          </span>
          <span [class.visually-hidden]="!isActive">{{ title | translate }}</span>
        </li>
      }
    </ol>
  `,
  styleUrl: './steps.component.scss',
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StepsComponent {
  /** The keys of their titles. */
  readonly steps = input.required<string[]>();
  readonly activeStep = input(0);

  protected readonly checkmark = checkmark;
}
