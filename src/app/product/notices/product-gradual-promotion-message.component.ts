import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import { injectText } from '@common/i18n/text';
import type { Product } from '../product.model';

@Component({
  selector: 'app-product-gradual-promotion-message',
  template: `
    <app-notification-banner-item
      bannerType="information"
      bannerText="admpromotion.bundle.detailInfo.button"
      textSemiBold
      alertButtonLabel="app.general.show"
      alertModalTitleText="admpromotion.bundle.detailInfo.button"
      [alertModalText]="contentGradual()"
    />
  `,
  styles: ':host { display: block; }',
  imports: [NotificationBannerItemComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductGradualPromotionMessageComponent {
  private readonly text = injectText();

  readonly product = input.required<Product>();

  /** Holds the server's lines as markup; the dialog sanitises its message. */
  protected readonly contentGradual = computed(() => {
    const steps = this.product().gradualPromotion ?? [];
    return [this.text('app.modal.alert.gradualpromotion.content'), ...steps].join('<br>');
  });
}
