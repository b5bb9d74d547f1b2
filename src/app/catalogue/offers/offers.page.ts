import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { ProductCarouselService } from '@app/product/product-carousel/product-carousel.service';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LineWhenScrolledComponent } from '@app/shared/line-when-scrolled/line-when-scrolled.component';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import type { ViewDidEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { CarouselColumnComponent } from '../carousel-column.component';
import { MagazineComponent } from './magazine.component';

/** The root of the offers tab: the magazine of a store, and this week's carousels. */
@Component({
  selector: 'app-offers',
  template: `
    <ion-header>
      <app-header searchbar cartButton />
      <app-line-when-scrolled [scrollContent]="content" />
    </ion-header>
    <ion-content #content [scrollEvents]="true">
      <h1 class="visually-hidden">{{ 'app.promotions' | translate }}</h1>
      <app-sitewide-banner />
      <app-magazine />
      <app-carousel-column [source]="carousels$" />
    </ion-content>
  `,
  styles: 'ion-content { --padding-bottom: var(--vemo-space-4); }',
  imports: [
    CarouselColumnComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    LineWhenScrolledComponent,
    MagazineComponent,
    SitewideBannerComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OffersPage implements ViewDidEnter {
  private readonly column = viewChild(CarouselColumnComponent);

  protected readonly carousels$ = inject(ProductCarouselService).weeklyOfferCarousels();

  ionViewDidEnter(): void {
    this.column()?.retryIfFailed();
  }
}
