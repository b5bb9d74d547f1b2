import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CartSelectors } from '@app/cart/cart.selectors';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { AppSelectors } from './app.selectors';

@Component({
  selector: 'app-loading-spinner',
  template: `
    @let label = 'app.general.loading' | translate;
    @if (loading() && inCart()) {
      <div class="veil calm">
        @defer (on immediate) {
          <ion-spinner name="crescent" [attr.aria-label]="label" />
        }
      </div>
    } @else if (loading()) {
      <div class="veil" animate.enter="fade-in" animate.leave="fade-out">
        @defer (on immediate) {
          <ion-spinner name="crescent" [attr.aria-label]="label" />
        }
      </div>
    }
  `,
  styles: `
    .veil {
      position: fixed;
      inset: 0;
      z-index: 50000;
      display: grid;
      place-items: center;
      background: rgb(0 0 0 / 0.7);
    }

    ion-spinner {
      width: 40px;
      height: 40px;
      color: var(--vemo-canvas);
    }

    /* Whoever sees the page again may tap on it. */
    .fade-out {
      pointer-events: none;
    }

    /* A quick answer never shows this veil, and it takes no taps until it can be seen. */
    .calm {
      background: color-mix(in srgb, var(--vemo-canvas) 60%, transparent);
      animation: appear var(--vemo-base) 400ms backwards;
    }

    .calm ion-spinner {
      color: var(--vemo-orange-ink);
    }

    @keyframes appear {
      from {
        visibility: hidden;
        opacity: 0;
      }
    }
  `,
  imports: [IonSpinner, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingSpinnerComponent {
  private readonly store = inject(Store);

  protected readonly loading = this.store.selectSignal(AppSelectors.loading);
  /** The cart page fetches after every change, where the dark veil would flash at each tap. */
  protected readonly inCart = this.store.selectSignal(CartSelectors.inShippingCartPage);
}
