import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ProductCarouselItemComponent } from '@app/product-tiles/product-carousel/product-carousel-item.component';
import type { ProductListContext } from '@app/product/product-list-context.model';
import { ItemCarouselComponent } from '@app/shared/item-carousel/item-carousel.component';
import { TrackRdeComponentView } from '@app/shell/analytics/analytics.actions';
import type { HostComponentAppearance } from '@common/ui/observe-visibility.directive';
import { Store } from '@ngxs/store';
import type { ProductListResult } from '../product-details.model';

/** Recommended, similar or matching products side by side. A tap opens one. */
@Component({
  selector: 'app-pd-exp-recomendations, app-pd-exp-similar, app-pd-exp-matching',
  template: `
    <app-item-carousel trackByKey="code" [items]="products()">
      <ng-template #itemTemplateRef let-item="item">
        <app-product-carousel-item
          [product]="item"
          [analyticsContext]="analyticsContext()"
          [analyticsListResultsCount]="products().length"
        />
      </ng-template>
    </app-item-carousel>
  `,
  styles: ':host { display: block; margin-block: calc(-1 * var(--vemo-space-2)); }',
  imports: [ItemCarouselComponent, ProductCarouselItemComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductStripComponent implements HostComponentAppearance {
  private readonly store = inject(Store);

  readonly list = input<ProductListResult>();
  readonly analyticsContext = input.required<ProductListContext>();

  protected readonly products = computed(() => this.list()?.products ?? []);

  onAppearance(): void {
    this.store.dispatch(new TrackRdeComponentView({ context: this.analyticsContext(), products: this.products() }));
  }
}
