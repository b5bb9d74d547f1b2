import { computed, Directive, inject, input, type OnDestroy, viewChildren } from '@angular/core';
import type { CounterData, Step } from '@app/product/counter.model';
import type { Product } from '@app/product/product.model';
import { injectConfirm, type Question } from '@app/shared/confirm';
import { ModalScreen } from '@app/shared/modal-screen';
import type { Observable } from 'rxjs';
import { StepperWithFixedStepsComponent } from '../controls/stepper-with-fixed-steps.component';
import { counterDataOf, withCounterData } from '../counter-data';
import type { ProductConfiguration } from '../product-configuration';
import { ProductConfiguratorService } from '../product-configurator.service';

const RESET_QUESTION: Question = {
  title: 'app.general.reset',
  message: 'app.products.configurator.general.resetIndividualSettings.question',
  yes: 'app.general.reset',
};

const REQUEST_FIELDS = {
  weightPerQuantity: 'newWeightPerQuantity',
  thicknessPerQuantity: 'newThicknessPerQuantity',
  marinadePerQuantity: 'newMarinadePerQuantity',
};

type PortionList = keyof typeof REQUEST_FIELDS;

/**
 * A modal that sets one thing portion by portion. The server keeps each change as it is made, so the modal works on
 * the page's own product: however it is closed, the page shows what would be bought.
 */
@Directive()
export abstract class PortionsModal extends ModalScreen implements OnDestroy {
  protected readonly productConfiguratorService = inject(ProductConfiguratorService);
  private readonly confirm = injectConfirm();

  readonly configuration = input.required<ProductConfiguration>();

  private readonly steppers = viewChildren(StepperWithFixedStepsComponent);
  private readonly underWay = new Set<Promise<boolean>>();

  protected readonly product = computed(() => this.configuration().product());
  protected readonly portions = computed(() => this.portionsOf(this.product()));
  protected readonly isLoading = computed(() => this.configuration().isLoading());

  /** The list of the configuration that this modal sets. */
  protected abstract readonly list: PortionList;

  protected abstract submit(product: Product): Observable<CounterData>;

  /** The steppers have gone first and have sent what was waiting in them, so the cart is read after that. */
  ngOnDestroy(): void {
    this.configuration().reloadCart();
  }

  /** What the page started with. Values that were set for another number of portions do not carry over one by one. */
  protected resetValue(original: Product | undefined, index: number): Step | undefined {
    const values = this.portionsOf(original);
    return values.length === this.portions().length ? values[index] : values[0];
  }

  protected async updatePortion(value: Step, index: number): Promise<void> {
    const request = (product: Product) => {
      const values = this.portionsOf(product).map((present, position) =>
        position === index ? String(value) : present,
      );
      return this.submit(this.asking(product, values));
    };
    const change = this.configuration().change({ request, isQuiet: true });
    this.underWay.add(change);
    await change;
    this.underWay.delete(change);
  }

  /** Stays open when the server refuses what was still waiting, so that the person sees what applies instead. */
  protected async close(): Promise<void> {
    this.sendWhatWaits();
    const outcomes = await Promise.all(this.underWay);
    if (outcomes.every(Boolean)) this.closeModal();
  }

  protected async dismissModal(): Promise<void> {
    this.sendWhatWaits();
    if (!(await this.confirm(RESET_QUESTION))) return;
    const request = (product: Product) => {
      const original = this.configuration().productOriginalValues();
      const present = this.portionsOf(product);
      const values = present.map((value, index) => this.resetValue(original, index) ?? value);
      const differs = values.some((value, index) => String(value) !== String(present[index]));
      return differs && this.submit(this.asking(product, values));
    };
    if (await this.configuration().change({ request, isQuiet: true })) this.closeModal();
  }

  private sendWhatWaits(): void {
    for (const stepper of this.steppers()) stepper.report();
  }

  private portionsOf(product?: Product): Step[] {
    const config = counterDataOf(product)?.config as Partial<Record<PortionList, Step[]>> | undefined;
    return config?.[this.list] ?? [];
  }

  /** The product as a request for these values has to carry it. */
  private asking(product: Product, values: Step[]): Product {
    const data = counterDataOf(product);
    if (!data) return product;
    const config = { ...data.config, [this.list]: values };
    return withCounterData(product, { ...data, config, [REQUEST_FIELDS[this.list]]: values });
  }
}
