import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { StepperComponent } from '@app/product/stepper/stepper.component';
import { TranslatePipe } from '@ngx-translate/core';
import { PortionCount } from '../portion-count';
import { ProductConfiguration } from '../product-configuration';
import { CounterRowComponent } from './counter-row.component';

/** The row with the count. Its stepper reports each tap at once, so that the cart control adds what is shown. */
@Component({
  selector: 'app-portion-stepper',
  template: `
    <app-counter-row [label]="label()">
      <app-stepper
        [label]="label() | translate"
        [initialValue]="count.shown() ?? 1"
        [maxQuantity]="maxQuantity()"
        [isUpdating]="configuration.isLoading()"
        [debouncingTime]="0"
        (changedValue)="count.choose($event)"
      />
    </app-counter-row>
  `,
  // As wide as the steppers with a unit that stand under it.
  styles: ':host { display: block; } app-stepper { --stepper-value-width: 3.25rem; }',
  imports: [CounterRowComponent, StepperComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PortionStepperComponent {
  protected readonly configuration = inject(ProductConfiguration);
  protected readonly count = inject(PortionCount);

  readonly label = input.required<string>();
  readonly maxQuantity = input<number>();
}
