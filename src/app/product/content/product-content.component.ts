import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Product } from '../product.model';
import { NutritionalInfoIconsComponent } from './nutritional-info-icons.component';

/** What is in the pack. */
@Component({
  selector: 'app-product-content',
  template: `
    @let item = product();
    @if (item.smallBottle) {
      <img src="assets/icons/label_small_bottle.svg" alt="" />
    }
    @if (item.content) {
      <span
        >{{ item.content }}<span class="unit">{{ item.contentUnit }}</span></span
      >
    }
    @if (item.smallBottle) {
      <b>({{ 'app.general.unit-entire-small-bottle' | translate }})</b>
    }
    @if (item.admBundle && item.admPromotionType) {
      <span>{{ 'admpromotion.bundle.quantityInfo.' + item.admPromotionType | translate }}</span>
    }
    @if (showNutritionalInfoIcons()) {
      <app-nutritional-info-icons [product]="item" />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--vemo-space-1);
      color: var(--vemo-muted);
      font: var(--vemo-text-small);
    }

    .unit {
      margin-inline-start: 0.22em;
    }

    img {
      width: 0.875rem;
      height: 0.875rem;
    }
  `,
  imports: [NutritionalInfoIconsComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductContentComponent {
  readonly product = input.required<Product>();
  readonly showNutritionalInfoIcons = input(false, { transform: booleanAttribute });
}
