import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Product } from '@app/product/product.model';

/** The technical features of a product. */
@Component({
  selector: 'app-pd-exp-properties',
  template: `
    @for (classification of product().classifications; track classification.code) {
      @for (feature of classification.features; track feature.name) {
        <section>
          <h3>{{ feature.name }}</h3>
          @for (featureValue of feature.featureValues; track featureValue.value) {
            <p>{{ featureValue.value }}</p>
          }
        </section>
      }
    }
  `,
  styles: `
    @use './panel' as *;

    :host {
      @include panel;
      user-select: text;
    }

    @include titled-blocks;
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdExpPropertiesComponent {
  readonly product = input.required<Product>();
}
