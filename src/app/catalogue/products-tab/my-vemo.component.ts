import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { TriggerLogin } from '@app/auth/auth.actions';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { injectLoadCoupons } from '@app/coupons/coupon-loading';
import { DcCarouselComponent } from '@app/coupons/widgets/dc-carousel.component';
import { ProductCarouselService } from '@app/product/product-carousel/product-carousel.service';
import { IllustrationComponent } from '@app/shared/illustration/illustration.component';
import { ObserveVisibilityDirective } from '@common/ui/observe-visibility.directive';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { defer } from 'rxjs';
import { CarouselColumnComponent } from '../carousel-column.component';

/** What the personal top category shows in place of a tree. */
@Component({
  selector: 'app-my-vemo',
  template: `
    @if (!isLoggedIn()) {
      <section>
        <app-illustration />
        <div>
          <h2>{{ 'app.myVemo.login.title' | translate }}</h2>
          <p>{{ 'app.myVemo.login.description' | translate }}</p>
        </div>
        <ion-button expand="block" (click)="login()">{{ 'app.myVemo.login.button.title' | translate }}</ion-button>
      </section>
    }
    <app-carousel-column [source]="carousels$">
      <app-dc-carousel
        #coupons
        vemochObserveVisibility
        [observesFirstAppearance]="true"
        [hostComponentAppearance]="coupons"
      />
    </app-carousel-column>
  `,
  styleUrl: './my-vemo.component.scss',
  imports: [
    CarouselColumnComponent,
    DcCarouselComponent,
    IllustrationComponent,
    IonButton,
    ObserveVisibilityDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyVemoComponent {
  private readonly store = inject(Store);
  private readonly productCarouselService = inject(ProductCarouselService);

  readonly column = viewChild(CarouselColumnComponent);

  protected readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  protected readonly carousels$ = defer(() => this.productCarouselService.myVemoCarousels());

  constructor() {
    // Home asks for the coupons too, but a link can lead here first.
    injectLoadCoupons()();
  }

  protected login(): void {
    this.store.dispatch(new TriggerLogin());
  }
}
