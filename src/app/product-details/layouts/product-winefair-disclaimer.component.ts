/*
 * Shows a banner with a link to the events page when the product is sold in shops only, and
 * nothing otherwise. The link joins the host with a path for the current language.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import type { Product } from '@app/product/product.model';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { Store } from '@ngxs/store';

const { EVENTS_DE, EVENTS_FR, EVENTS_IT, EVENTS_EN } = URLS.UVALIA;
/**
 * Keyed by the language code from the store, so a further language needs an entry here.
 */
const EVENTS = { de: EVENTS_DE, fr: EVENTS_FR, it: EVENTS_IT, en: EVENTS_EN };

/** For a wine that is sold at the fair only. */
@Component({
  selector: 'app-product-winefair-disclaimer',
  template: `
    @if (product().isRetailOnlyProduct) {
      <app-notification-banner-item
        bannerType="notification"
        bannerText="app.product.winefair.notAvailableOnlineText"
        bannerLinkLabel="app.product.winefair.notAvailableOnlineLink"
        textSemiBold
        [bannerLink]="uvaliaEventsLink"
      />
    }
  `,
  styles: ':host { display: contents; }',
  imports: [NotificationBannerItemComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductWinefairDisclaimerComponent {
  readonly product = input.required<Product>();

  /**
   * Read once on creation: with 'de' it is URLS.HOST + EVENTS_DE, and an existing instance keeps
   * it after a language change. inject works here because field initialisers run in the injection
   * context.
   */
  protected readonly uvaliaEventsLink = URLS.HOST + EVENTS[inject(Store).selectSnapshot(I18nSelectors.currentLang)];
}
