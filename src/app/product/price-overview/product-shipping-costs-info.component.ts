import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';

const { DELIVERY_TERMS } = URLS;

@Component({
  selector: 'app-product-shipping-costs-info',
  template: `<button type="button" (click)="openTerms($event)">{{ 'app.product.delivery.cost' | translate }}</button>`,
  styles: `
    @use 'mixins' as *;

    :host {
      display: flex;
    }

    // The target stays at the least size of 24 px: a larger one would catch taps that are meant for the product.
    button {
      @include plain-button;

      & {
        margin-block: -4px;
        padding-block: 4px;
        color: var(--vemo-muted);
        font: var(--vemo-text-micro);
        font-weight: 500;
        text-align: start;
        text-decoration: underline var(--vemo-line-mid);
        text-underline-offset: 2px;
      }
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductShippingCostsInfoComponent {
  private readonly store = inject(Store);

  protected openTerms(tap: Event): void {
    tap.stopPropagation();
    const path = DELIVERY_TERMS[this.store.selectSnapshot(I18nSelectors.currentLang)] ?? DELIVERY_TERMS.de;
    this.store.dispatch(new IabLoad({ url: URLS.HOST + path }));
  }
}
