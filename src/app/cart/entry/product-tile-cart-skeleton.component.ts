import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

@Component({
  selector: 'app-product-tile-cart-skeleton',
  template: `
    <ion-skeleton-text class="picture" [animated]="true" />
    <ion-skeleton-text class="title" [animated]="true" />
    <ion-skeleton-text class="stepper" [animated]="true" />
    <ion-skeleton-text class="price" [animated]="true" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template: 'picture title title' 20px 'picture stepper price' 40px / 64px 1fr 20%;
      gap: var(--vemo-space-2) var(--vemo-space-3);
      padding: var(--vemo-space-3) var(--vemo-gutter);
    }

    .picture {
      --border-radius: var(--vemo-radius-md);
      grid-area: picture;
      height: 64px;
    }

    .title {
      grid-area: title;
      width: 70%;
    }

    .stepper {
      --border-radius: var(--vemo-radius-full);
      grid-area: stepper;
      width: 90px;
    }

    .price {
      grid-area: price;
      align-self: end;
      height: 22px;
    }
  `,
  imports: [IonSkeletonText],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductTileCartSkeletonComponent {}
