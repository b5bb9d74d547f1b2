import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
} from '@angular/core';
import type { RangeCustomEvent } from '@ionic/angular';
import { IonRange } from '@ionic/angular/ion-range';
import { chosenBounds, type Facet } from './facet.model';

const REST_MS = 250;

type Knobs = ReturnType<typeof chosenBounds>;

/** A slider with two knobs. It reports the changed facet once they have come to rest. */
@Component({
  selector: 'app-facet-range',
  template: `
    @let unit = facet().unit || 'CHF';
    <p>
      <span>{{ unit }}&nbsp;{{ knobs().lower }}</span>
      <span>{{ unit }}&nbsp;{{ knobs().upper }}</span>
    </p>
    <ion-range
      [dualKnobs]="true"
      [attr.aria-label]="facet().name"
      [min]="scale().min"
      [max]="scale().max"
      [value]="knobs()"
      (ionInput)="follow($event)"
    />
  `,
  styles: `
    :host {
      display: block;
      padding-block: var(--vemo-space-5) var(--vemo-space-3);
    }

    p {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      margin: 0 0 var(--vemo-space-2);
      font: var(--vemo-text-price);
    }

    ion-range {
      --bar-height: 6px;
      --bar-border-radius: var(--vemo-radius-full);
      --bar-background: var(--vemo-line-mid);
      --knob-size: 28px;
      --knob-box-shadow: 0 0 0 2px var(--vemo-ink);
      padding-inline: var(--vemo-space-4);
    }
  `,
  imports: [IonRange],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FacetRangeComponent {
  readonly facet = input.required<Facet>();
  readonly moved = output<Facet>();

  private pendingReport?: ReturnType<typeof setTimeout>;

  /** Fixed when the page opens: the range that a count reports would shrink under the finger. */
  protected readonly scale = computed(() => {
    const { minRange = 0, maxRange = 0 } = untracked(this.facet);
    const min = Math.floor(minRange);
    return { min, max: Math.max(Math.ceil(maxRange), min + 1) };
  });

  /** They follow the facet, so a change that is taken back moves them back, but never while someone moves them. */
  protected readonly knobs = linkedSignal<Facet, Knobs>({
    source: this.facet,
    computation: (facet, before) => {
      if (before && this.pendingReport) return before.value;
      return chosenBounds({ ...facet, minRange: this.scale().min, maxRange: this.scale().max });
    },
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.pendingReport));
  }

  /** For when the filter is applied or the page left before the knobs have rested. */
  reportNow(): void {
    if (!this.pendingReport) return;
    const { lower, upper } = this.knobs();
    clearTimeout(this.pendingReport);
    this.pendingReport = undefined;
    this.moved.emit({ ...this.facet(), selected: true, minValue: lower, maxValue: upper });
  }

  protected follow({ detail }: RangeCustomEvent): void {
    const moved = detail.value as Knobs;
    const { lower, upper } = this.knobs();
    // The slider also reports what it was set to, and a reset would choose the whole range.
    if (moved.lower === lower && moved.upper === upper) return;
    this.knobs.set(moved);
    clearTimeout(this.pendingReport);
    this.pendingReport = setTimeout(() => this.reportNow(), REST_MS);
  }
}
