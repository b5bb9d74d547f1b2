import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { InitialFetchAppStart } from '@app/shell/main/main.actions';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import type { ViewDidEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngxs/store';
import { HeaderComponent } from '../header/header.component';
import { SitewideBannerComponent } from '../sitewide-banner/sitewide-banner.component';
import { ComingSoonComponent } from './coming-soon.component';

/** The page of every route whose feature this version of the app does not have. */
@Component({
  selector: 'app-coming-soon-page',
  template: `
    <ion-header>
      @if (isCart) {
        <app-header titleStartButton="app.general.close" (clickStartButton)="close()" />
      } @else {
        <app-header [backButton]="!tabRoot" [searchbar]="!isInSearch" cartButton />
      }
    </ion-header>
    <ion-content>
      <app-sitewide-banner />
      <app-coming-soon [heading]="heading" [tab]="tabRoot" />
    </ion-content>
  `,
  imports: [ComingSoonComponent, HeaderComponent, IonContent, IonHeader, SitewideBannerComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComingSoonPage implements ViewDidEnter {
  private readonly store = inject(Store);
  private readonly url = inject(Router).url;

  protected readonly heading = inject(ActivatedRoute).snapshot.data['heading'] as string;
  protected readonly tabRoot = /^\/tabs\/(\w+)($|[?#])/.exec(this.url)?.[1];
  protected readonly isInSearch = this.url.startsWith('/search');
  protected readonly isCart = this.url.startsWith('/shopping-cart');

  ionViewDidEnter(): void {
    this.store.dispatch(new InitialFetchAppStart({ enableActionCaching: true }));
  }

  protected close(): void {
    this.store.dispatch(new NavigateBack());
  }
}
