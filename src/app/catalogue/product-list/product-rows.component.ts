import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output, type TemplateRef } from '@angular/core';
import { ProductTileComponent } from '@app/product-tiles/product-tile/product-tile.component';
import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { inGroups, LongListGroupComponent } from '@app/shared/long-list/long-list-group.component';
import { LongListDirective, LongListRowDirective } from '@app/shared/long-list/long-list.directives';

/** Any number of product tiles inside an `ion-content`. Only those near the screen are drawn. */
@Component({
  selector: 'app-product-rows',
  templateUrl: './product-rows.component.html',
  styles: `
    :host {
      display: block;
      background: var(--vemo-surface);
      transition: opacity var(--vemo-base);
    }

    // After a moment only, so that a quick answer causes no flicker.
    :host([aria-busy='true']) {
      opacity: 0.5;
      transition-delay: var(--vemo-base);
    }
  `,
  imports: [LongListDirective, LongListGroupComponent, LongListRowDirective, NgTemplateOutlet, ProductTileComponent],
  host: { '[attr.aria-busy]': 'busy()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductRowsComponent {
  readonly products = input.required<readonly Product[]>();
  readonly analyticsContext = input.required<ProductListContext>();
  readonly listType = input<string | null>();
  readonly inSplittedLayout = input(false);
  readonly isUvaliaSubshop = input(false);
  /** The rows are about to be replaced. */
  readonly busy = input(false);
  /** Something of the host's that follows the second product. */
  readonly afterSecond = input<TemplateRef<unknown>>();
  readonly opened = output<Product>();

  protected readonly groups = computed(() => inGroups(this.products()));
}
