import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { SetGenericProductListConfig } from '@app/catalogue/generic-list/generic-product-list.actions';
import { ProductTileComponent } from '@app/product-tiles/product-tile/product-tile.component';
import type { ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import { injectProductPages } from '@app/product/product-pages';
import type { Product } from '@app/product/product.model';
import { injectOpenPage } from '@app/shared/open-page';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { TrackProductListClick } from '@app/shell/analytics/analytics.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { injectText } from '@common/i18n/text';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';

/** The first products that a coupon or a stamp pass applies to, and the way to all of them. */
@Component({
  selector: 'app-dc-applicable-products',
  template: `
    @for (product of shown(); track product.code) {
      <app-product-tile
        inSplittedLayout
        [product]="product"
        [analyticsContext]="analyticsContext()"
        (click)="openProduct(product)"
      />
    }
    @if (products().length > shown().length) {
      <ion-button expand="block" fill="outline" color="medium" appThrottledClick (throttledClick)="openAllProducts()">
        {{ 'app.dc.details.page.show.numOfProducts' | translate: { result: allProductsCount() ?? '' } }}
      </ion-button>
    }
  `,
  styles: 'ion-button { margin: var(--vemo-space-4) var(--vemo-gutter) var(--vemo-space-2); }',
  imports: [IonButton, ProductTileComponent, ThrottledClickDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcApplicableProductsComponent {
  private readonly store = inject(Store);
  private readonly pages = injectProductPages();
  private readonly openInTab = injectOpenPage().openInTab;
  private readonly text = injectText();

  readonly products = input.required<Product[]>();
  readonly allProductsCount = input<number>();
  readonly shownCount = input.required<number>();
  /** Of the whole list, below the REST base. */
  readonly listUrl = input.required<string>();
  readonly listType = input.required<ProductListContextType>();
  /** The key of the whole list's title. */
  readonly listTitle = input.required<string>();
  readonly analyticsContext = input.required<ProductListContext>();

  protected readonly shown = computed(() => this.products().slice(0, this.shownCount()));

  protected openProduct(product: Product): void {
    const context = this.analyticsContext();
    this.store.dispatch(new TrackProductListClick({ context, listItemCount: this.shown().length, product }));
    this.pages.openDetails(product);
  }

  protected openAllProducts(): void {
    const uuid = crypto.randomUUID();
    this.store.dispatch(
      new SetGenericProductListConfig({
        uuid,
        url: this.listUrl(),
        title: this.text(this.listTitle()),
        saveAsList: false,
        addToCart: true,
        context: { type: this.listType() },
      }),
    );
    this.openInTab(`generic_product_list/${uuid}`, RouteType.ListPage);
  }
}
