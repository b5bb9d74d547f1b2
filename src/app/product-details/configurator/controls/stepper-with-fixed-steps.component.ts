import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  type OnChanges,
  type OnDestroy,
  output,
  signal,
  type SimpleChanges,
} from '@angular/core';
import type { Step } from '@app/product/counter.model';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

export interface FixedStepChange {
  currentValue: Step;
  currentIndex: number;
  type: 'increase' | 'decrease';
}

/** Walks through a list of values instead of counting, and reports where the person has paused. */
@Component({
  selector: 'app-stepper-with-fixed-steps',
  template: `
    <button
      type="button"
      class="minus"
      [attr.aria-label]="'app.products.configurator.stepper.less' | translate"
      [attr.aria-disabled]="!canLower()"
      (click)="step(-1)"
    ></button>
    <output>{{ currentValue() }}{{ unit() }}</output>
    <button
      type="button"
      class="plus"
      [attr.aria-label]="'app.products.configurator.stepper.more' | translate"
      [attr.aria-disabled]="!canRaise()"
      (click)="step(1)"
    ></button>
    @if (isUpdating()) {
      <ion-spinner name="crescent" aria-hidden="true" />
    }
  `,
  styleUrls: ['../../../product/stepper/stepper.component.scss', './stepper-with-fixed-steps.component.scss'],
  imports: [IonSpinner, TranslatePipe],
  host: { role: 'group', '[attr.aria-label]': 'label()', '[attr.aria-busy]': 'isUpdating()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StepperWithFixedStepsComponent implements OnChanges, OnDestroy {
  /** Taken over unless it is empty or 0, or a step of the person is still waiting to be reported. */
  readonly initialValue = input<Step>();
  readonly arrayOfSteps = input<Step[]>();
  readonly isUpdating = input(false);
  readonly debounceAmountInMiliseconds = input(1000);
  /** With each new number, `initialValue` is taken over again. */
  readonly revision = input(0);
  readonly unit = input('');
  /** Tells a screen reader what is being set. */
  readonly label = input<string>();
  readonly changedValue = output<FixedStepChange>();
  readonly increasedValue = output();
  readonly decreasedValue = output();

  private waiting?: { change: FixedStepChange; timer?: ReturnType<typeof setTimeout> };
  private readonly steps = computed(() => this.arrayOfSteps() ?? []);
  /** From a value that is not among the steps, plus leads to the first. */
  private readonly currentIndex = computed(() => this.steps().indexOf(this.currentValue()));

  protected readonly currentValue = signal<Step>('');
  protected readonly canLower = computed(() => !this.isUpdating() && this.currentIndex() > 0);
  protected readonly canRaise = computed(() => !this.isUpdating() && this.currentIndex() < this.steps().length - 1);

  ngOnChanges({ initialValue, revision }: SimpleChanges<StepperWithFixedStepsComponent>): void {
    const value = this.initialValue();
    if ((initialValue || revision) && value && !this.waiting) this.currentValue.set(value);
  }

  /** Whoever taps plus and leaves at once has still changed the value. */
  ngOnDestroy(): void {
    this.report();
  }

  /** Reports a waiting step without waiting any longer. */
  report(): void {
    if (!this.waiting) return;
    const { change, timer } = this.waiting;
    clearTimeout(timer);
    this.waiting = undefined;
    this.changedValue.emit(change);
    (change.type === 'increase' ? this.increasedValue : this.decreasedValue).emit();
  }

  protected step(by: 1 | -1): void {
    const currentIndex = this.currentIndex() + by;
    const currentValue = this.steps()[currentIndex];
    if (currentValue === undefined || this.isUpdating()) return;
    this.currentValue.set(currentValue);

    clearTimeout(this.waiting?.timer);
    this.waiting = { change: { currentValue, currentIndex, type: by > 0 ? 'increase' : 'decrease' } };
    const pause = this.debounceAmountInMiliseconds();
    if (pause) this.waiting.timer = setTimeout(() => this.report(), pause);
    else this.report();
  }
}
