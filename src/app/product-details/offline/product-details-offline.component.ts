/*
 * Shows a product that another page handed over, and reports the view to analytics. The hand-over
 * is the single source: the product signal reads it, and the template and the tracking both rely
 * on that signal. Tracking waits for the SetScreen action, which tells that a screen is being
 * shown, and checks that the address is this page's own. The two buttons only dispatch navigation
 * actions.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import { CollapseComponent } from '@app/shared/collapse/collapse.component';
import { injectHandOver } from '@app/shared/hand-over';
import { HeaderComponent } from '@app/shared/header/header.component';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { SetScreen, TrackProductDetailView } from '@app/shell/analytics/analytics.actions';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { NavigateBack, NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { ProductHeadingComponent } from '../layouts/product-heading.component';
import { ProductMediaComponent } from '../layouts/product-media.component';
import { PdExpInformationComponent } from '../panels/information.component';
import { PdExpNutritionComponent } from '../panels/nutrition.component';
import { PdExpWineprofileComponent } from '../panels/wineprofile.component';
import type { ProductHandOver } from '../product-details.model';

/**
 * Matches exactly one segment after the path: '/product/details-offline/123' fits,
 * '/product/details-offline/123/images' does not. It has no g flag, so repeated test calls keep no
 * position between them.
 */
const OWN_SCREEN = /^\/product\/details-offline\/[^/]*$/;

/**
 * A scanned product that the online shop does not carry. The page loads nothing: it shows what the scanner found. After
 * a link or a restart nobody knows the product any more.
 */
@Component({
  selector: 'app-product-details-offline',
  templateUrl: './product-details-offline.component.html',
  styles: `
    @use 'mixins' as *;
    @use '../layouts/layout' as *;

    .banners,
    .upper {
      @include stack;
      padding: var(--vemo-space-1) var(--vemo-gutter);
    }

    .upper {
      padding-bottom: 14px;

      @include tablet {
        @include two-columns;
      }
    }
  `,
  imports: [
    CollapseComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    NoContentPlaceholderComponent,
    NotificationBannerItemComponent,
    PdExpInformationComponent,
    PdExpNutritionComponent,
    PdExpWineprofileComponent,
    ProductHeadingComponent,
    ProductMediaComponent,
    SitewideBannerComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductDetailsOfflineComponent {
  private readonly store = inject(Store);
  private readonly handOver = injectHandOver<ProductHandOver>();

  /**
   * Undefined when nothing was handed over, so both template and tracking must cope without a
   * product.
   */
  protected readonly product = computed(() => this.handOver.data()?.productDetailPayload?.product);
  /**
   * A snapshot: a language change later on does not reach an existing page.
   */
  protected readonly currentLang = this.store.selectSnapshot(I18nSelectors.currentLang);

  /**
   * takeUntilDestroyed without an argument needs the injection context, so the subscription has to
   * be set up here. It ends with the component.
   */
  constructor() {
    inject(Actions)
      .pipe(ofActionDispatched(SetScreen), takeUntilDestroyed())
      .subscribe(({ routeData }) => {
        // Read when the action arrives, not on creation, so a hand-over that comes in between
        // still counts.
        const product = this.product();
        // The stream carries SetScreen for other pages as well, and the address test keeps those
        // from counting as a view of this product. Each matching action is tracked, so coming back
        // to the page can count again.
        if (product && OWN_SCREEN.test(routeData.url)) this.store.dispatch(new TrackProductDetailView({ product }));
      });
  }

  /**
   * Leaves the target to the navigation state, unlike scanAgain, which names its page.
   */
  protected goBack(): void {
    this.store.dispatch(new NavigateBack());
  }

  /**
   * Goes to the scanner by address, so it works however the page was reached, including without a
   * product.
   */
  protected scanAgain(): void {
    this.store.dispatch(new NavigateToPage({ route: { url: '/scanner/products', routeType: RouteType.Page } }));
  }
}
