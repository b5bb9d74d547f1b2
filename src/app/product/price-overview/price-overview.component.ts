import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectText } from '@common/i18n/text';
import { TranslatePipe } from '@ngx-translate/core';
import type { Price, ZelvopointsPromotion } from '../product.model';

/** The price label. `--price-font` sets the size of the amount, `--price-align` the side on which its lines stand. */
@Component({
  selector: 'app-price-overview',
  templateUrl: './price-overview.component.html',
  styleUrl: './price-overview.component.scss',
  imports: [TranslatePipe],
  // Read as one sentence with its currency, which the label itself leaves out.
  host: {
    role: 'img',
    '[attr.aria-label]': 'spoken()',
    '[attr.aria-hidden]': 'isHidden() || !spoken() || null',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PriceOverviewComponent {
  private readonly text = injectText();

  readonly promotion = input<string | null>();
  readonly originalPrice = input<Price | null>();
  readonly price = input<Price | null>();
  readonly basePrice = input<Price | null>();
  readonly baseCapacity = input<number | string | null>();
  readonly basePriceUnit = input<string | null>();
  readonly zelvopointsPromotion = input<ZelvopointsPromotion | null>();
  readonly promotionDeniedText = input<string | null>();
  readonly isButcherHitPromotion = input(false, { transform: booleanAttribute });
  readonly isBundleProduct = input(false, { transform: booleanAttribute });
  readonly isOnlyOnlinePromotion = input(false, { transform: booleanAttribute });
  /** The price is a cart entry's total, so a unit price would mislead. */
  readonly isCartPrice = input(false, { transform: booleanAttribute });
  /** From screen readers. */
  readonly isHidden = input(false, { transform: booleanAttribute });

  private readonly hasPoints = computed(() => !!this.zelvopointsPromotion()?.amount);
  private readonly unitPrice = computed(() => (Number(this.basePrice()?.value) > 0 ? this.basePrice() : undefined));

  /** The butcher's offer is sold by weight: its unit price is its price. */
  protected readonly shownPrice = computed(() => (this.isButcherHitPromotion() ? this.unitPrice() : this.price()));
  protected readonly showsBundleText = computed(() => this.isBundleProduct() && !this.isButcherHitPromotion());

  protected readonly showOriginalPrice = computed(
    () => !!this.originalPrice() && !this.hasPoints() && !this.isBundleProduct(),
  );
  protected readonly highlightYellow = computed(() => {
    const isReduced = !!this.originalPrice() || this.price()?.value === 0;
    return isReduced || this.isOnlyOnlinePromotion() || this.isBundleProduct() || this.isButcherHitPromotion();
  });
  protected readonly highlightBlue = computed(() => !this.highlightYellow() && this.hasPoints());

  protected readonly priceBefore = computed(() => {
    if (!this.showOriginalPrice()) return '';
    return this.text('app.product.promotion.list.percent', { amount: this.originalPrice()?.formattedValue });
  });

  protected readonly unitLine = computed(() => {
    const unitPrice = this.unitPrice();
    if (!unitPrice) return '';
    const quantity = `${this.baseCapacity() ?? ''}${this.basePriceUnit() ?? ''}`;
    if (this.isButcherHitPromotion()) return `${this.text('app.product.perLabel')} ${quantity}`;
    return this.isCartPrice() ? '' : `${unitPrice.formattedValue} / ${quantity}`;
  });

  protected readonly spoken = computed(() => {
    const promotion = this.promotion() && `${this.promotion()} ${this.text('product.specialoffer')}`;
    const before = this.priceBefore() && this.priceBefore() + this.originalPrice()?.currencyIso;
    return [promotion, this.spokenPrice(), before, this.spokenUnitLine()].filter(Boolean).join(', ');
  });

  private spokenPrice(): string {
    const price = this.shownPrice();
    if (!price) return '';
    return this.showsBundleText()
      ? this.text('app.product.bundle.priceText')
      : price.formattedValue + price.currencyIso;
  }

  private spokenUnitLine(): string {
    if (!this.unitLine() || this.isButcherHitPromotion()) return this.unitLine();
    return this.text('app.product.pricePerUnit', {
      price: this.basePrice()?.formattedValue,
      currency: this.basePrice()?.currencyIso,
      capacity: this.baseCapacity() ?? '',
      unit: this.basePriceUnit() ?? '',
    });
  }
}
