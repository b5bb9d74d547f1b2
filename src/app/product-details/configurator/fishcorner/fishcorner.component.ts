import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { type FishCornerData, FishSize, FishType } from '@app/product/counter.model';
import { injectText } from '@common/i18n/text';
import { TranslatePipe } from '@ngx-translate/core';
import { CounterChoicesComponent } from '../controls/counter-choices.component';
import { CounterRowComponent } from '../controls/counter-row.component';
import { PortionStepperComponent } from '../controls/portion-stepper.component';
import { type FixedStepChange, StepperWithFixedStepsComponent } from '../controls/stepper-with-fixed-steps.component';
import { PortionCount } from '../portion-count';
import { ProductConfiguration } from '../product-configuration';
import { ProductConfiguratorService } from '../product-configurator.service';

/** The fish counter: whole fish by number and size, fillets by number, seafood by weight. */
@Component({
  selector: 'app-fishcorner',
  templateUrl: './fishcorner.component.html',
  styleUrl: '../corner.component.scss',
  imports: [
    CounterChoicesComponent,
    CounterRowComponent,
    PortionStepperComponent,
    StepperWithFixedStepsComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FishcornerPage {
  protected readonly configuration = inject(ProductConfiguration);
  private readonly count = inject(PortionCount);
  private readonly productConfiguratorService = inject(ProductConfiguratorService);
  private readonly text = injectText();

  readonly data = input.required<FishCornerData>();

  protected readonly fishType = FishType;

  protected readonly sizes = computed(() => {
    const { weightPerQuantityLowerBound: lower, weightPerQuantityMedium: medium } = this.data();
    const upper = this.data().weightPerQuantityUpperBound;
    return [
      { value: FishSize.Small, name: `${this.text('fishcorner.size.rather.small')} (${lower}g - ${medium}g)` },
      { value: FishSize.Large, name: `${this.text('fishcorner.size.rather.large')} (${medium}g - ${upper}g)` },
    ];
  });

  protected readonly productFishCornerMeeresfruechteWeights = computed(() => {
    const { maxQuantity = 0, weightPerQuantity = 0 } = this.data();
    return Array.from({ length: maxQuantity }, (_, index) => (index + 1) * weightPerQuantity);
  });
  protected readonly seafoodWeight = computed(() => (this.count.shown() ?? 1) * (this.data().weightPerQuantity ?? 0));

  /** Each step is one more unit, and the units are what is counted. */
  protected updateWeight({ currentIndex }: FixedStepChange): void {
    this.count.choose(currentIndex + 1);
  }

  protected updateSize(value: FishSize): void {
    const size = value === FishSize.Small ? 'small' : 'big';
    void this.configuration.change({
      request: (product) => this.productConfiguratorService.updateFishSize(product, size),
    });
  }
}
