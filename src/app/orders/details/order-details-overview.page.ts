import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { HeaderComponent } from '@app/shared/header/header.component';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderDetailsComponent } from './order-details.component';

@Component({
  selector: 'app-order-details-overview',
  template: `
    <ion-header>
      <app-header backButton searchbar cartButton />
      <app-sitewide-banner />
    </ion-header>
    <ion-content>
      <h1 class="visually-hidden">{{ 'app.orders.details.title' | translate: { orderId } }}</h1>
      <app-order-details [orderId]="orderId" />
    </ion-content>
  `,
  styles: `
    @use '../orders' as *;

    app-order-details {
      @include column;
    }
  `,
  imports: [HeaderComponent, IonContent, IonHeader, OrderDetailsComponent, SitewideBannerComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderDetailsOverviewPage {
  protected readonly orderId = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';
}
