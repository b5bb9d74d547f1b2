import { ChangeDetectionStrategy, Component, computed, inject, type OnDestroy } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { AddToCartComponent } from '@app/cart/widgets/add-to-cart.component';
import { AddToListComponent } from '@app/lists/widgets/add-to-list.component';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import { type ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import { canBeOrdered } from '@app/product/product-utils';
import { ShopInShopType } from '@app/product/product.model';
import { injectHandOver } from '@app/shared/hand-over';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LineWhenScrolledComponent } from '@app/shared/line-when-scrolled/line-when-scrolled.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { whenCustomerChanges } from '@app/shared/loading/when-customer-changes';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProductHandOver } from '../product-details.model';
import { BeefcornerPage } from './beefcorner/beefcorner.component';
import { CheesecornerPage } from './cheesecorner/cheesecorner.component';
import { FishcornerPage } from './fishcorner/fishcorner.component';
import { FootercornerComponent } from './footercorner.component';
import { PortionCount } from './portion-count';
import { ProductConfiguration } from './product-configuration';
import { ProductCustomizeProcedureComponent } from './product-customize-procedure.component';

/** Has meat, cheese or fish cut as wished. The server keeps the configuration; the cart only gets the count. */
@Component({
  selector: 'app-product-configurator',
  templateUrl: './product-configurator.page.html',
  styleUrl: './product-configurator.page.scss',
  imports: [
    AddToCartComponent,
    AddToListComponent,
    BeefcornerPage,
    CheesecornerPage,
    FishcornerPage,
    FootercornerComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonHeader,
    IonSkeletonText,
    LineWhenScrolledComponent,
    LoadFailedComponent,
    ProductCustomizeProcedureComponent,
    ProductPictureComponent,
    TranslatePipe,
  ],
  providers: [ProductConfiguration, PortionCount],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductConfiguratorPage implements OnDestroy {
  protected readonly configuration = inject(ProductConfiguration);
  protected readonly count = inject(PortionCount);

  protected readonly analyticsContext: ProductListContext = { type: ProductListContextType.ProductConfigurator };
  protected readonly productShopInShopType = ShopInShopType;
  protected readonly isOrderable = computed(() => {
    const product = this.configuration.product();
    return !!product && canBeOrdered(product);
  });

  private wasLeft = false;

  constructor() {
    const { product, reloadFromApi } = injectHandOver<ProductHandOver>().data()?.productDetailPayload ?? {};
    const code = inject(ActivatedRoute).snapshot.paramMap.get('code') ?? '';
    this.configuration.start(product ? { product, reloadFromApi } : { product: { code }, reloadFromApi: true });
    whenCustomerChanges(() => this.configuration.getProductDetails());
  }

  ionViewWillEnter(): void {
    // The pages that covered this one, such as the cart, may have changed the configuration.
    if (this.wasLeft) this.configuration.getProductDetails();
    this.count.followCart();
  }

  ionViewWillLeave(): void {
    this.wasLeft = true;
    this.count.sendWish();
    this.count.stopFollowingCart();
    this.configuration.renewOnOtherPages();
  }

  ngOnDestroy(): void {
    this.count.stopFollowingCart();
  }
}
