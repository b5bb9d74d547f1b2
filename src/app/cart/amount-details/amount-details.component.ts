import { DecimalPipe, formatNumber } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { basketOutline, carOutline } from 'ionicons/icons';
import type { Amounts } from '../cart.model';

const ROWS = [
  { field: 'subTotal', label: 'minicart.calculation.valueofgoods', isCost: true },
  { field: 'deliveryCost', label: 'minicart.calculation.deliveryCost', isCost: true },
  { field: 'loyalityBonus', label: 'minicart.calculation.loyalityrebate' },
  { field: 'costOfGreetingCards', label: 'minicart.calculation.greetingcard' },
  { field: 'couponValue', label: 'minicart.calculation.coupon' },
  { field: 'dcCouponValue', label: 'minicart.calculation.dcCouponValue' },
  { field: 'digitalPaymentCardAmount', label: 'minicart.calculation.digital.paymenent.card' },
  { field: 'giftCardAmount', label: 'minicart.calculation.giftcard' },
  { field: 'zelvocashShippingValue', label: 'minicart.calculation.zelvocashDelivery', isUnformatted: true },
  { field: 'zelvocashProductsValue', label: 'minicart.calculation.zelvocashProducts', isUnformatted: true },
  { field: 'employeeDiscount', label: 'minicart.calculation.employeediscount' },
] as const;

/**
 * What makes up the price of a cart or an order. It works nothing out: every figure is the server's. Its content stands
 * beside the heading, for a page that shows the total nowhere else.
 */
@Component({
  selector: 'app-amount-details',
  templateUrl: './amount-details.component.html',
  styleUrl: './amount-details.component.scss',
  imports: [DecimalPipe, IonIcon, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmountDetailsComponent {
  readonly amount = input.required<Amounts>();
  readonly promotionsNotApplicable = input(false);

  protected readonly rows = computed(() =>
    ROWS.flatMap((row) => {
      const price = this.amount()[row.field];
      if (!price) return [];
      const { currencyIso, formattedValue, value } = price;
      return {
        label: row.label,
        currency: 'isCost' in row ? currencyIso : `- ${currencyIso}`,
        figure: 'isUnformatted' in row ? formatNumber(Number(formattedValue) || value, 'en', '1.2') : formattedValue,
      };
    }),
  );

  protected readonly goals = computed(() => {
    const { missingUntilMinimalOrderValue, missingUntilFreeDelivery } = this.amount();
    return [
      {
        missing: missingUntilMinimalOrderValue,
        icon: basketOutline,
        label: 'app.cart.amountDetails.untilMinimalOrderValue',
      },
      { missing: missingUntilFreeDelivery, icon: carOutline, label: 'app.cart.amountDetails.untilFreeDelivery' },
    ].filter(({ missing }) => missing);
  });

  protected readonly pointsText = computed(() => {
    const { zelvopoints, productDiscounts } = this.amount();
    if (!zelvopoints) return undefined;
    return productDiscounts?.value
      ? 'app.order.confirmation.email.savingsAndZelvopoints'
      : 'app.cart.amountDetails.zelvopoints.recieved';
  });

  protected readonly extraPointsText = computed(() => {
    const { dcZelvopoints, employeeZelvopoints } = this.amount();
    if (dcZelvopoints && employeeZelvopoints) return 'app.cart.amountDetails.employeeZelvopoints.dcZelvopoints';
    if (dcZelvopoints) return 'app.cart.amountDetails.dcZelvopoints';
    return employeeZelvopoints ? 'app.cart.amountDetails.employeeZelvopoints' : undefined;
  });

  protected readonly textParameters = computed(() => {
    const { productDiscounts, zelvopoints, dcZelvopoints, employeeZelvopoints } = this.amount();
    const savings = { currency: productDiscounts?.currencyIso, amount: productDiscounts?.formattedValue };
    return { ...savings, zelvopoints, dcZelvopoints, employeeZelvopoints };
  });
}
