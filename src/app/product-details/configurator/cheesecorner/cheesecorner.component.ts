import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { CheeseCornerData } from '@app/product/counter.model';
import { injectOpenModal } from '@app/shared/open-modal';
import { injectText } from '@common/i18n/text';
import { TranslatePipe } from '@ngx-translate/core';
import { CounterChoicesComponent } from '../controls/counter-choices.component';
import { CounterRowComponent } from '../controls/counter-row.component';
import { PortionStepperComponent } from '../controls/portion-stepper.component';
import { type FixedStepChange, StepperWithFixedStepsComponent } from '../controls/stepper-with-fixed-steps.component';
import { ArrayContainsIdenticalValuesPipe } from '../list.pipes';
import { ProductConfiguration } from '../product-configuration';
import { ProductConfiguratorService } from '../product-configurator.service';
import { CheesecornerIndividualWeightPage } from './individual-weight.component';

/** The cheese counter: slices in portions, or half a wheel. */
@Component({
  selector: 'app-cheesecorner',
  templateUrl: './cheesecorner.component.html',
  styleUrl: '../corner.component.scss',
  imports: [
    ArrayContainsIdenticalValuesPipe,
    CounterChoicesComponent,
    CounterRowComponent,
    PortionStepperComponent,
    StepperWithFixedStepsComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheesecornerPage {
  protected readonly configuration = inject(ProductConfiguration);
  private readonly productConfiguratorService = inject(ProductConfiguratorService);
  private readonly openModal = injectOpenModal();
  private readonly text = injectText();

  readonly data = input.required<CheeseCornerData>();

  protected readonly formats = [
    { value: false, name: this.text('cheesecorner.filter.format.sliced') },
    { value: true, name: this.text('cheesecorner.filter.format.halfWheel') },
  ];

  protected updateWhole(isHalfWheel: boolean): void {
    void this.configuration.change({
      request: (product) => this.productConfiguratorService.updateCheeseWhole(product, isHalfWheel),
    });
  }

  protected updateWeight(isUp: boolean): void {
    void this.configuration.change({
      request: (product) => this.productConfiguratorService.updateCheeseWeight(product, isUp),
    });
  }

  protected updateThickness({ currentIndex }: FixedStepChange): void {
    void this.configuration.change({
      request: (product) => this.productConfiguratorService.updateCheeseThickness(product, currentIndex),
    });
  }

  protected customizeWeight(): void {
    const inputs = { configuration: this.configuration, screenId: '/cheesecorner/CheesecornerIndividualWeightPage' };
    void this.openModal(CheesecornerIndividualWeightPage, { label: 'cheesecorner.filter.weight', inputs });
  }
}
