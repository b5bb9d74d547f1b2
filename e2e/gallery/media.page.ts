import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ProductBadgeComponent } from '@app/product/badge/product-badge.component';
import { ProductBadgeType } from '@app/product/badge/product-badge.model';
import { ProductCustomizeComponent } from '@app/product/customize/product-customize.component';
import { ImagesSliderComponent } from '@app/product/images-slider/images-slider.component';
import type { Product } from '@app/product/product.model';
import { RatingStarsComponent } from '@app/product/rating-stars/rating-stars.component';
import { ShareComponent } from '@app/product/share/share.component';
import { StepperComponent } from '@app/product/stepper/stepper.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { DECORATED_WINE, WITH_MEDIA } from './product-samples';

/** What the details page of a product is made of. */
@Component({
  selector: 'gallery-media',
  template: `
    <ion-header><app-header title="app.products" /></ion-header>
    <ion-content>
      <p class="caption">Bilder, Videos und 360°</p>
      <div class="stack" style="max-width: 420px">
        <app-images-slider [product]="kettle" />
        <app-images-slider [product]="wine">
          <app-product-badge [product]="wine" [showTypeBadges]="badges" />
        </app-images-slider>
        <app-product-customize [product]="fish" [isTile]="false" />
      </div>

      <p class="caption">Menge, Sterne, Teilen</p>
      <div class="card">
        <div class="row">
          <app-stepper [initialValue]="quantity()" [maxQuantity]="10" (changedValue)="quantity.set($event)" />
          <app-stepper isUpdating [initialValue]="3" />
          <app-share [product]="kettle" />
        </div>
        <app-rating-stars showText [rating]="3.5" [numOfRatings]="61" />
        <app-rating-stars isEditable colorViolet [rating]="3" />
      </div>
    </ion-content>
  `,
  styleUrl: './gallery.scss',
  imports: [
    HeaderComponent,
    ImagesSliderComponent,
    IonContent,
    IonHeader,
    ProductBadgeComponent,
    ProductCustomizeComponent,
    RatingStarsComponent,
    ShareComponent,
    StepperComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MediaGalleryPage {
  protected readonly kettle = WITH_MEDIA;
  protected readonly wine = DECORATED_WINE;
  protected readonly fish: Product = { code: 'fish', shopInShopType: 'FISHCORNER', hasShopInShopConfig: true };
  /** The slider draws the one for online offers itself. */
  protected readonly badges = Object.values(ProductBadgeType).filter((kind) => kind !== 'only_online_promotion');
  protected readonly quantity = signal(2);
}
