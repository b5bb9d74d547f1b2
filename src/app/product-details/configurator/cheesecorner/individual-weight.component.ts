import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import type { Product } from '@app/product/product.model';
import { PORTION_STEPS_IMPORTS, PortionStepsModal } from '../portions/portion-steps-modal';

@Component({
  selector: 'app-cheesecorner-individual-weight',
  templateUrl: '../portions/portion-steps-modal.html',
  styleUrl: '../portions/portions-modal.scss',
  imports: [PORTION_STEPS_IMPORTS],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheesecornerIndividualWeightPage extends PortionStepsModal {
  protected readonly list = 'weightPerQuantity';
  protected readonly wording = {
    title: 'cheesecorner.filter.weight',
    portion: 'app.products.beefCorner.protion.portionInGram.label',
    total: 'app.products.cheeseCorner.totalWeight.label',
    remark: 'app.products.cheeseCorner.modal.remark',
    unit: 'g',
    separator: '|',
  };
  protected readonly shown = computed(() => {
    const data = this.product()?.cheeseCornerData;
    return { steps: data?.weightValues, summary: data?.resumedWeightInfo, totalWeight: data?.config.totalWeight };
  });

  protected submit(product: Product) {
    return this.productConfiguratorService.updateCheeseWeightIndividual(product);
  }

  protected override resetValue() {
    return this.product()?.cheeseCornerData?.recommendedWeight;
  }
}
