import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import type { Product } from '@app/product/product.model';
import { PORTION_STEPS_IMPORTS, PortionStepsModal } from '../portions/portion-steps-modal';

@Component({
  selector: 'app-beefcorner-individual-weight',
  templateUrl: '../portions/portion-steps-modal.html',
  styleUrl: '../portions/portions-modal.scss',
  imports: [PORTION_STEPS_IMPORTS],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BeefcornerIndividualWeightPage extends PortionStepsModal {
  protected readonly list = 'weightPerQuantity';
  protected readonly wording = {
    title: 'app.products.beefCorner.portion.weight.label',
    portion: 'app.products.beefCorner.protion.portionInGram.label',
    total: 'app.beefcorner.meat.totalweight',
    remark: 'beefcorner.modal.remark',
    unit: 'g',
    separator: ' | ',
  };
  protected readonly shown = computed(() => {
    const data = this.product()?.beefCornerData;
    return { steps: data?.weightValues, summary: data?.resumedWeightInfo, totalWeight: data?.config.totalWeight };
  });

  protected submit(product: Product) {
    return this.productConfiguratorService.updateBeefWeightIndividual(product);
  }
}
