import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { DisplayDialog } from '@app/core/notifications/notifications.actions';
import { CheckProductAvailabilityByLocation } from '@app/locations/locations.actions';
import { LocationsDataToDisplay } from '@app/locations/locations.model';
import { LocationsSelectors } from '@app/locations/locations.selectors';
import { injectOpenPage } from '@app/shared/open-page';
import { RouteType } from '@app/shell/navigation/navigation.model';
import type { AlertButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { injectProductPages } from '../product-pages';
import { ProductUtils } from '../product-utils';
import { type Product, ProductType } from '../product.model';
import { injectReasonUnavailable } from './reason-unavailable';

/** Says why a product cannot be ordered, and offers other ways to get it. Takes no room when it can be ordered. */
@Component({
  selector: 'app-alert-not-available',
  template: `
    @if (unavailableTextKeyTile(); as reason) {
      @if (hasAlternatives()) {
        <button type="button" class="notice" aria-haspopup="dialog" (click)="explain($event)">
          <span>{{ reason | translate }}</span>
          <b>{{ 'app.product.notAvailable.Button' | translate }}</b>
        </button>
      } @else {
        <p class="notice">{{ reason | translate }}</p>
      }
    }
  `,
  styleUrl: './alert-not-available.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertNotAvailableComponent {
  private readonly store = inject(Store);
  private readonly reasonFor = injectReasonUnavailable();
  private readonly pages = injectProductPages();
  private readonly openInTab = injectOpenPage().openInTab;

  readonly product = input.required<Product>();
  /** The dialog offers to look for the product in the stores. */
  readonly searchInFiliales = input(true, { transform: booleanAttribute });

  protected readonly unavailableTextKeyTile = computed(() =>
    ProductUtils.GET_REASON_UNAVAILABLE_TEXT_TILE(this.product()),
  );
  protected readonly hasAlternatives = computed(() => {
    const { productType } = this.product();
    return productType !== ProductType.WINEFAIR && productType !== ProductType.DUMMYPRODUCT;
  });

  protected explain(tap: Event): void {
    tap.stopPropagation();
    const product = this.product();
    const buttons: AlertButton[] = [];
    if (this.searchInFiliales()) {
      buttons.push({ text: 'app.product.notAvailableModalFilialButton', handler: () => this.searchStores(product) });
    }
    if (product.hasSimilarProducts) {
      const text = 'app.product.notAvailableModalSimilarProductsButton';
      buttons.push({ text, handler: () => this.pages.openSimilar(product) });
    }
    buttons.push({ text: 'app.general.cancel', role: 'cancel' });

    const message = this.reasonFor(product);
    this.store.dispatch(new DisplayDialog({ title: 'app.product.notAvailableModalTitle', message, buttons }));
  }

  private searchStores(product: Product): void {
    for (const location of this.store.selectSnapshot(LocationsSelectors.allFavoritesLocations)) {
      this.store.dispatch(new CheckProductAvailabilityByLocation({ product, location }));
    }
    const path = `locations/search/${LocationsDataToDisplay.ProductAvailability}`;
    this.openInTab(path, RouteType.Page, { productAvailabilityPayload: { product } });
  }
}
