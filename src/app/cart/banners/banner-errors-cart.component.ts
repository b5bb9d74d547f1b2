import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DcLoadFromBackend } from '@app/coupons/coupons.actions';
import { SetServerCacheBust } from '@app/orders/orders.actions';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { IabPostClose } from '@app/shell/in-app-browser/in-app-browser.actions';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { alertCircle, gift } from 'ionicons/icons';
import { DeleteUnavailableFastProducts, GetCart } from '../cart.actions';
import { BannerLink, CartErrorType } from '../cart.model';
import { CartSelectors } from '../cart.selectors';
import { AgeVerificationComponent } from './age-verification.component';
import { filterCartErrors, isAgeVerification } from './filter-cart-errors';

/** The standing problems of the cart, with the ways out that the server offers. */
@Component({
  selector: 'app-banner-errors-cart',
  template: `
    @if (generalError(); as error) {
      <div class="banner" role="status" [class.giveaway]="isGiveaway()">
        <ion-icon [icon]="isGiveaway() ? icons.gift : icons.alertCircle" aria-hidden="true" />
        <div>
          <div [innerHTML]="error.message | safeHtml"></div>
          @for (link of links(); track link.key) {
            <button type="button" (click)="onPropertyValueClicked(link.key)">{{ link.value }}</button>
          }
        </div>
      </div>
    }
    @for (error of ageErrors(); track error.errorType) {
      <app-age-verification [error]="error" />
    }
  `,
  styles: `
    @use 'banner';

    :host {
      display: block;
    }

    .banner {
      @include banner.banner;

      & {
        background: var(--vemo-orange);
        font-weight: 600;
      }
    }

    .giveaway {
      background: var(--vemo-ink);
      color: var(--vemo-surface);
    }

    button {
      @include banner.link;

      & {
        display: block;
        margin-top: 6px;
      }
    }

    button + button {
      margin-top: var(--vemo-space-5);
    }
  `,
  imports: [AgeVerificationComponent, IonIcon, SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BannerErrorsCartComponent {
  private readonly store = inject(Store);
  private readonly errors = this.store.selectSignal(CartSelectors.errors);

  readonly scrollToDeliveryOptions = output<true>();

  protected readonly icons = { alertCircle, gift };
  protected readonly generalError = computed(() => filterCartErrors(this.errors()));
  protected readonly ageErrors = computed(() => this.errors().filter(isAgeVerification));
  protected readonly isGiveaway = computed(() => this.generalError()?.errorType === CartErrorType.MissedGiveaway);
  protected readonly links = computed(() =>
    this.generalError()?.additionalProperties?.filter(({ key }) => Object.values<string>(BannerLink).includes(key)),
  );

  constructor() {
    // Checkout, profile and address form are web pages: this is how what was done there reaches the app. Whoever has
    // paid and then closed the page by hand finds the order in the history, and the redeemed coupons gone.
    const followPage = () => [
      new GetCart({ validate: true, isUnasked: true }),
      new SetServerCacheBust(true),
      new DcLoadFromBackend({ enableActionCaching: false }),
    ];
    inject(Actions)
      .pipe(ofActionDispatched(IabPostClose), takeUntilDestroyed())
      .subscribe(() => this.store.dispatch(followPage()));
  }

  protected onPropertyValueClicked(key: string): void {
    if (key === BannerLink.ChangeDeliveryAddress) this.scrollToDeliveryOptions.emit(true);
    else this.store.dispatch(new DeleteUnavailableFastProducts());
  }
}
