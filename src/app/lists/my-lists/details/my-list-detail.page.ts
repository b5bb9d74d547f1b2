import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { HeaderComponent } from '@app/shared/header/header.component';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { IonHeader } from '@ionic/angular/ion-header';
import { MyListsDetailsComponent } from './my-lists-details.component';

@Component({
  selector: 'app-my-list-detail-page',
  template: `
    <ion-header>
      <app-header backButton searchbar cartButton />
      <app-sitewide-banner />
    </ion-header>
    <app-my-lists-details [listId]="listId" />
  `,
  imports: [HeaderComponent, IonHeader, MyListsDetailsComponent, SitewideBannerComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyListDetailPage {
  protected readonly listId = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';
}
