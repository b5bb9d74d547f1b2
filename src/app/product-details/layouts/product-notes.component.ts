/*
 * Gathers the notes, notices and availability that close the upper area, and works out two traits
 * of the product for its template. The host has no box of its own, so its children become direct
 * items of the parent's stack and take their spacing from there. The phone layout projects the
 * customize control into it, while the tablet layout passes nothing.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import { WinelistToolbarComponent } from '@app/lists/widgets/winelist-toolbar.component';
import { ProductAvailabilityComponent } from '@app/locations/widgets/product-availability.component';
import { ProductGradualPromotionMessageComponent } from '@app/product/notices/product-gradual-promotion-message.component';
import { ProductTrophyMessageComponent } from '@app/product/notices/product-trophy-message.component';
import { isWineFair } from '@app/product/product-utils';
import type { Product } from '@app/product/product.model';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { ProductCustomizeProcedureComponent } from '../configurator/product-customize-procedure.component';
import { ProductExpertComponent } from './product-expert.component';
import { ProductWinefairDisclaimerComponent } from './product-winefair-disclaimer.component';

/** The end of the upper area, the same in both layouts. What goes inside stands after the tasting notes. */
@Component({
  selector: 'app-product-notes',
  templateUrl: './product-notes.component.html',
  styles: `
    @use 'mixins' as *;

    :host {
      display: contents;
    }

    p {
      margin: var(--vemo-space-1) 0;
      line-height: 1.45;
    }

    app-product-availability {
      @include card;
      padding-inline: var(--vemo-space-4);
    }
  `,
  imports: [
    NotificationBannerItemComponent,
    ProductAvailabilityComponent,
    ProductCustomizeProcedureComponent,
    ProductExpertComponent,
    ProductGradualPromotionMessageComponent,
    ProductTrophyMessageComponent,
    ProductWinefairDisclaimerComponent,
    SafeHtmlPipe,
    WinelistToolbarComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductNotesComponent {
  readonly product = input.required<Product>();

  /**
   * The bare name inside the arrow function is the imported helper, not this field, which would
   * need this. in front. Renaming the import therefore does not touch the template.
   */
  protected readonly isWineFair = computed(() => isWineFair(this.product()));
  /**
   * Either sign is enough: the exact label 'raritaeten', in lower case, or the exclusiveWine flag.
   * With another label the result is the flag's own value, so it can be undefined if the flag is;
   * use it as a condition, not in a strict comparison with false.
   */
  protected readonly isRarity = computed(
    () => this.product().wineLabel === 'raritaeten' || this.product().exclusiveWine,
  );
}
