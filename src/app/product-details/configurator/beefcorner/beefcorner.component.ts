import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  type Type,
  viewChild,
} from '@angular/core';
import type { BeefCornerData } from '@app/product/counter.model';
import type { Product } from '@app/product/product.model';
import { injectConfirm, type Question } from '@app/shared/confirm';
import { injectOpenModal } from '@app/shared/open-modal';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronForward } from 'ionicons/icons';
import { CounterChoicesComponent } from '../controls/counter-choices.component';
import { CounterRowComponent } from '../controls/counter-row.component';
import { PortionStepperComponent } from '../controls/portion-stepper.component';
import { type FixedStepChange, StepperWithFixedStepsComponent } from '../controls/stepper-with-fixed-steps.component';
import { hasIndividualMarinadeThicknessOrWeight, hasIndividualWeight } from '../counter-data';
import { ArrayContainsIdenticalValuesPipe, SuffixForEachPipe } from '../list.pipes';
import type { PortionsModal } from '../portions/portions-modal';
import { ProductConfiguration } from '../product-configuration';
import { ProductConfiguratorService } from '../product-configurator.service';
import { BeefcornerIndividualMarinadePage } from './individual-marinade.component';
import { BeefcornerIndividualThicknessPage } from './individual-thickness.component';
import { BeefcornerIndividualWeightPage } from './individual-weight.component';
import { injectMarinadeChoices } from './marinade-choices';
import { BeefcornerMarinadeIngredientsPage } from './marinade-ingredients.component';

const THICKNESS_WARNING: Question = {
  title: 'app.products.beefCorner.warning.weightLabel',
  message: 'app.products.beefCorner.warning.looseIndividualWeight',
  yes: 'app.products.beefCorner.warning.accept',
};

const WHOLE_PIECE_WARNING: Question = {
  title: 'app.products.beefCorner.portion.wholePiece.label',
  message: 'app.products.configurator.general.resetIndividualSettings.info',
  yes: 'app.general.continue',
};

const hasIndividualSettings = ({ beefCornerData }: Product) =>
  hasIndividualMarinadeThicknessOrWeight(beefCornerData?.config);

/** The butcher's counter. It warns before each change after which the server drops what was set for single portions. */
@Component({
  selector: 'app-beefcorner',
  templateUrl: './beefcorner.component.html',
  styleUrl: '../corner.component.scss',
  imports: [
    ArrayContainsIdenticalValuesPipe,
    CounterChoicesComponent,
    CounterRowComponent,
    IonIcon,
    IonToggle,
    PortionStepperComponent,
    StepperWithFixedStepsComponent,
    SuffixForEachPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BeefcornerPage {
  protected readonly configuration = inject(ProductConfiguration);
  private readonly productConfiguratorService = inject(ProductConfiguratorService);
  private readonly openModal = injectOpenModal();
  private readonly confirm = injectConfirm();
  private readonly choicesOf = injectMarinadeChoices();

  readonly data = input.required<BeefCornerData>();

  private readonly toggle = viewChild<IonToggle, ElementRef<HTMLIonToggleElement>>(IonToggle, { read: ElementRef });

  protected readonly chevron = chevronForward;
  protected readonly marinades = computed(() => this.choicesOf(this.data()));

  constructor() {
    // A binding would not undo a refused or cancelled change, since the bound value has not changed.
    effect(() => {
      this.configuration.revision();
      const toggle = this.toggle()?.nativeElement;
      if (toggle) toggle.checked = !this.data().config.whole;
    });
  }

  protected updateWeight(isUp: boolean): void {
    void this.configuration.change({
      request: (product) => this.productConfiguratorService.updateBeefWeight(product, isUp),
    });
  }

  protected updateThicknessWithWarning({ currentIndex }: FixedStepChange): void {
    void this.configuration.change({
      warning: ({ beefCornerData }) => hasIndividualWeight(beefCornerData?.config) && THICKNESS_WARNING,
      request: (product) => this.productConfiguratorService.updateBeefThickness(product, currentIndex),
    });
  }

  protected updateCutWithWarning(isDivided: boolean): void {
    void this.configuration.change({
      warning: (product) => !isDivided && hasIndividualSettings(product) && WHOLE_PIECE_WARNING,
      request: (product) => {
        // Dividing anew would drop the individual settings without a warning.
        if (isDivided && hasIndividualSettings(product)) return false;
        return this.productConfiguratorService.updateBeefCut(product, isDivided);
      },
    });
  }

  protected updateMarinade(code: string): void {
    void this.configuration.change({
      request: (product) => this.productConfiguratorService.updateBeefMarinade(product, code),
      keepsControlsFree: true,
    });
  }

  protected customizeWeight(): void {
    const label = 'app.products.beefCorner.portion.weight.label';
    this.customize(BeefcornerIndividualWeightPage, '/beefcorner/BeefcornerIndividualWeightPage', label);
  }

  protected async customizeThicknessWithWarning(): Promise<void> {
    if (hasIndividualWeight(this.data().config) && !(await this.confirm(THICKNESS_WARNING))) return;
    const label = 'app.products.beefCorner.portion.thickness.label';
    this.customize(BeefcornerIndividualThicknessPage, '/beefcorner/BeefcornerIndividualThicknessPage', label);
  }

  protected customizeMarinade(): void {
    const label = 'beefcorner.filter.marinade.title';
    this.customize(BeefcornerIndividualMarinadePage, '/beefcorner/BeefcornerIndividualMarinadePage', label);
  }

  protected openMarinadeIngredientsPage(): void {
    const inputs = { screenId: '/beefcorner/BeefcornerMarinadeIngredientsPage' };
    void this.openModal(BeefcornerMarinadeIngredientsPage, { label: 'beefcorner.filter.marinade.title', inputs });
  }

  private customize(modal: Type<PortionsModal>, screenId: string, label: string): void {
    void this.openModal(modal, { label, inputs: { configuration: this.configuration, screenId } });
  }
}
