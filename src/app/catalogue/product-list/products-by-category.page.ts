import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { injectHandOver } from '@app/shared/hand-over';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LineWhenScrolledComponent } from '@app/shared/line-when-scrolled/line-when-scrolled.component';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { IonHeader } from '@ionic/angular/ion-header';
import { ProductListComponent } from './product-list.component';

@Component({
  selector: 'app-products-by-category',
  template: `
    <ion-header>
      <app-header backButton searchbar cartButton />
      <app-line-when-scrolled [scrollContent]="list.content()" />
    </ion-header>
    <app-product-list
      #list
      [categoryId]="categoryId"
      [queryString]="queryString"
      [sort]="query['sort']"
      [page]="query['page']"
      [heading]="handedOver?.admBundleTitle"
    >
      <app-sitewide-banner />
    </app-product-list>
  `,
  imports: [HeaderComponent, IonHeader, LineWhenScrolledComponent, ProductListComponent, SitewideBannerComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductsByCategoryPage {
  private readonly route = inject(ActivatedRoute).snapshot;

  protected readonly handedOver = injectHandOver<{ queryString?: string; admBundleTitle?: string }>().data();
  protected readonly categoryId = this.route.paramMap.get('code') ?? '';
  protected readonly query: Partial<Record<string, string>> = this.route.queryParams;
  protected readonly queryString = this.handedOver?.queryString ?? this.query['query'];
}
