import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Product } from '../product.model';

const ICONS = [
  { field: 'lactoseFree', src: 'assets/icons/label_lactose_free.svg', label: 'app.product.diet.lactoseFree' },
  { field: 'glutenFree', src: 'assets/icons/label_gluten_free.svg', label: 'app.product.diet.glutenFree' },
  { field: 'vegan', src: 'assets/icons/label_vegan.svg', label: 'app.product.diet.vegan' },
  { field: 'vegetarian', src: 'assets/icons/label_vegetarian.svg', label: 'app.product.diet.vegetarian' },
  { field: 'mustBeCooled', src: 'assets/icons/label_chilled.svg', label: 'app.product.diet.chilled' },
  { field: 'mustBeRefrigerated', src: 'assets/icons/label_frozen.svg', label: 'app.product.diet.frozen' },
] as const;

@Component({
  selector: 'app-nutritional-info-icons',
  template: `
    @for (icon of icons(); track icon.field) {
      @let label = icon.label | translate;
      <img [src]="icon.src" [alt]="label" [title]="label" />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex-wrap: wrap;
      gap: 5px;
    }

    :host(.bordered) {
      margin-inline-start: var(--vemo-space-1);
      padding-inline-start: var(--vemo-space-2);
      border-inline-start: 1px solid var(--vemo-line-mid);
    }

    img {
      width: 0.875rem;
      height: 0.875rem;
    }
  `,
  imports: [TranslatePipe],
  host: { '[class.bordered]': 'hasBorder()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NutritionalInfoIconsComponent {
  readonly product = input.required<Product>();

  protected readonly icons = computed(() => ICONS.filter(({ field }) => this.product()[field]));
  /** A line sets the icons off from the content that stands before them. */
  protected readonly hasBorder = computed(() => !!this.product().content && this.icons().length > 0);
}
