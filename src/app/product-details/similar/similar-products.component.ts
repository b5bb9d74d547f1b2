import { ChangeDetectionStrategy, Component, inject, type OnDestroy, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { ProductRowsComponent } from '@app/catalogue/product-list/product-rows.component';
import type { RestError } from '@app/core/http/rest-error.model';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { MatchesService } from '@app/product/matches.service';
import { type ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import { injectProductPages } from '@app/product/product-pages';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ProductTileSkeletonComponent } from '@app/shared/product-tile-skeleton/product-tile-skeleton.component';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngxs/store';
import type { Subscription } from 'rxjs';
import type { ProductListResult } from '../product-details.model';

/** What the shop proposes in place of a product that cannot be bought. */
@Component({
  selector: 'app-similar-products',
  template: `
    <ion-header><app-header backButton hasBorderBottom title="product.related.products" /></ion-header>

    <ion-content>
      <app-sitewide-banner />
      @if (similarProducts(); as reply) {
        <app-product-rows
          [products]="reply.products ?? []"
          [analyticsContext]="analyticsContext"
          (opened)="pages.openDetails($event)"
        />
      } @else {
        @for (row of placeholders; track row) {
          <app-product-tile-skeleton />
        }
      }
    </ion-content>
  `,
  imports: [
    HeaderComponent,
    IonContent,
    IonHeader,
    ProductRowsComponent,
    ProductTileSkeletonComponent,
    SitewideBannerComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SimilarProductsComponent implements OnDestroy {
  private readonly store = inject(Store);
  private readonly similarProductsService = inject(MatchesService);
  private readonly unavailableProductId = inject(ActivatedRoute).snapshot.paramMap.get('unavailableProductId');
  private getProductsSubscription?: Subscription;

  protected readonly pages = injectProductPages();
  protected readonly similarProducts = signal<ProductListResult | undefined>(undefined);
  protected readonly analyticsContext: ProductListContext = { type: ProductListContextType.ProductListSimilar };
  protected readonly placeholders = [1, 2, 3, 4];

  /** Not earlier: a failure goes back, which a page cannot do while it is still sliding in. */
  ionViewDidEnter(): void {
    this.getProductsSubscription = this.similarProductsService
      .getSimilarProductsById(this.unavailableProductId)
      .subscribe({
        next: (reply) => {
          if (reply) this.similarProducts.set(reply);
          else this.leave('app.products.lists.similarProducts.error', UiHintCssClass.Warning);
        },
        error: ({ message }: RestError) => this.leave(message || 'app.general.errorOccured', UiHintCssClass.Error),
      });
  }

  ionViewWillLeave(): void {
    this.getProductsSubscription?.unsubscribe();
  }

  ngOnDestroy(): void {
    this.getProductsSubscription?.unsubscribe();
  }

  private leave(message: string, type: UiHintCssClass): void {
    const toast = new DisplayToast({ message, type, dismissButtonLabel: 'app.general.ok', dismissAfterSeconds: 5 });
    this.store.dispatch([toast, new NavigateBack()]);
  }
}
