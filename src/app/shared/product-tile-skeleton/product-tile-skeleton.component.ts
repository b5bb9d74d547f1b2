import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** A product tile that is still loading, in the tile's exact shape. */
@Component({
  selector: 'app-product-tile-skeleton',
  template: `
    <ion-skeleton-text class="picture" animated />
    <div class="lines">
      <ion-skeleton-text class="content" animated />
      <ion-skeleton-text class="name" animated />
      <ion-skeleton-text class="origin" animated />
    </div>
    <ion-skeleton-text class="price" animated />
    <ion-skeleton-text class="cart" animated />
  `,
  styleUrl: './product-tile-skeleton.component.scss',
  imports: [IonSkeletonText],
  host: { 'aria-hidden': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductTileSkeletonComponent {}
