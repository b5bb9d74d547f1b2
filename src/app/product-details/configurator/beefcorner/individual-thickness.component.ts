import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import type { Product } from '@app/product/product.model';
import { PORTION_STEPS_IMPORTS, PortionStepsModal } from '../portions/portion-steps-modal';

@Component({
  selector: 'app-beefcorner-individual-thickness',
  templateUrl: '../portions/portion-steps-modal.html',
  styleUrl: '../portions/portions-modal.scss',
  imports: [PORTION_STEPS_IMPORTS],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BeefcornerIndividualThicknessPage extends PortionStepsModal {
  protected readonly list = 'thicknessPerQuantity';
  protected readonly wording = {
    title: 'app.products.beefCorner.portion.thickness.label',
    portion: 'app.products.beefCorner.protion.portionInMM.label',
    total: 'app.beefcorner.meat.totalweight',
    remark: 'beefcorner.modal.remark',
    unit: 'mm',
    separator: ' | ',
  };
  protected readonly shown = computed(() => {
    const data = this.product()?.beefCornerData;
    return { steps: data?.thicknessValues, summary: data?.resumedThicknessInfo, totalWeight: data?.config.totalWeight };
  });

  protected submit(product: Product) {
    return this.productConfiguratorService.updateBeefThicknessIndividual(product);
  }
}
