import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ProductCarouselItemComponent } from '@app/product-tiles/product-carousel/product-carousel-item.component';
import { ProductCarouselOverlayItemComponent } from '@app/product-tiles/product-carousel/product-carousel-overlay-item.component';
import { ProductCarouselComponent } from '@app/product-tiles/product-carousel/product-carousel.component';
import { ProductTileComponent } from '@app/product-tiles/product-tile/product-tile.component';
import { ProductCarouselTypes } from '@app/product/product-carousel/product-carousel-types';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ItemCarouselComponent } from '@app/shared/item-carousel/item-carousel.component';
import { ProductTileSkeletonComponent } from '@app/shared/product-tile-skeleton/product-tile-skeleton.component';
import { ObserveVisibilityDirective } from '@common/ui/observe-visibility.directive';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { PRODUCTS } from './product-samples';

@Component({
  selector: 'gallery-products',
  templateUrl: './products.page.html',
  styleUrl: './gallery.scss',
  imports: [
    HeaderComponent,
    IonContent,
    IonHeader,
    ItemCarouselComponent,
    ObserveVisibilityDirective,
    ProductCarouselComponent,
    ProductCarouselItemComponent,
    ProductCarouselOverlayItemComponent,
    ProductTileComponent,
    ProductTileSkeletonComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductsGalleryPage {
  protected readonly products = PRODUCTS;
  protected readonly highlights = ProductCarouselTypes.Zadevidozereda;
  protected readonly tapped = signal('');
}
