import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  type ElementRef,
  input,
  type OnChanges,
  type OnDestroy,
  output,
  signal,
  type SimpleChanges,
  viewChild,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

/** As the field's default too, from which a typed number differs. */
function fill(field: HTMLInputElement, value: number): void {
  field.defaultValue = String(value);
  field.value = field.defaultValue;
}

/** Minus, a quantity that can be typed, and plus. It reports the quantity once the person has paused. */
@Component({
  selector: 'app-stepper',
  templateUrl: './stepper.component.html',
  styleUrl: './stepper.component.scss',
  imports: [IonSpinner, TranslatePipe],
  host: {
    role: 'group',
    '[attr.aria-label]': 'label()',
    '[attr.aria-busy]': 'isUpdating()',
    '(click)': '$event.stopPropagation()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StepperComponent implements OnChanges, OnDestroy {
  readonly initialValue = input<number | null>();
  /** Only a number above 0 is a bound. */
  readonly maxQuantity = input<number | null>();
  /** How many can be typed. For more, give it room with `--stepper-value-width`. */
  readonly maxDigits = input(2);
  readonly isUpdating = input(false, { transform: booleanAttribute });
  readonly debouncingTime = input(1000);
  /** Each new record sets the value without a report, also when `initialValue` itself has not changed. */
  readonly forceNewValue = input<{ id: number; value: number } | null>();
  /** Tells a screen reader what is being counted. */
  readonly label = input<string>();
  readonly changedValue = output<number>();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private waiting?: { value: number; timer: ReturnType<typeof setTimeout> };
  private readonly bound = computed(() => (Number(this.maxQuantity()) > 0 ? Number(this.maxQuantity()) : Infinity));

  protected readonly value = signal(0);
  protected readonly canLower = computed(() => !this.isUpdating() && this.value() >= 1);
  protected readonly canRaise = computed(() => !this.isUpdating() && this.value() < this.bound());

  constructor() {
    effect(() => {
      const value = this.value();
      const field = this.field().nativeElement;
      // An answer that arrives while the person types must not overwrite the number.
      if (!field.matches(':focus')) fill(field, value);
    });
  }

  ngOnChanges({ initialValue, forceNewValue }: SimpleChanges<StepperComponent>): void {
    if (initialValue) this.show(this.initialValue());
    if (forceNewValue && !forceNewValue.firstChange) this.show(this.forceNewValue()?.value);
  }

  /** Whoever taps plus and leaves at once has still changed the quantity. */
  ngOnDestroy(): void {
    this.report();
  }

  protected lower(): void {
    if (this.canLower()) this.change(this.value() - 1);
  }

  protected raise(): void {
    if (this.canRaise()) this.change(this.value() + 1);
  }

  protected applyTyped(field: HTMLInputElement): void {
    const typed = field.value.trim();
    const isAllowed = /^\d+$/.test(typed) && Number(typed) <= this.bound();
    if (isAllowed && typed !== field.defaultValue) this.change(Number(typed));
    fill(field, this.value());
  }

  private show(value?: number | null): void {
    if (typeof value === 'number' && value >= 0) this.value.set(value);
  }

  private change(value: number): void {
    this.value.set(value);
    clearTimeout(this.waiting?.timer);
    this.waiting = { value, timer: setTimeout(() => this.report(), this.debouncingTime()) };
  }

  private report(): void {
    if (!this.waiting) return;
    const { value, timer } = this.waiting;
    clearTimeout(timer);
    this.waiting = undefined;
    this.changedValue.emit(value);
  }
}
