import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { LoginType } from '@app/auth/auth.model';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { AnalyticsEvent } from '@app/shell/analytics/analytics.actions';
import type { CardAddStatus } from '@app/shell/analytics/analytics.model';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { addCircleOutline, phonePortraitOutline, scanOutline } from 'ionicons/icons';
import type { EmployeeDiscountCard } from '../cards.model';
import { BenefitComponent } from '../parts/benefit.component';
import { CardSlideComponent } from '../parts/card-slide.component';
import { CardsLoader } from '../section/cards-loader.service';

/** The last slide, from which a card is added. */
@Component({
  selector: 'app-scanner-slide',
  templateUrl: './scanner-slide.component.html',
  styleUrls: ['./slide.scss', './scanner-slide.component.scss'],
  imports: [BenefitComponent, CardSlideComponent, IonIcon, LoadFailedComponent, ThrottledClickDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScannerSlideComponent {
  private readonly store = inject(Store);

  readonly addTopPadding = input(false);
  readonly employeecard = input<EmployeeDiscountCard | null>();
  readonly loginType = input<LoginType | null>();
  readonly hasZelvo = input(false);
  readonly openScanner = output();

  protected readonly loader = inject(CardsLoader);
  protected readonly icons = { addCircleOutline, phonePortraitOutline, scanOutline };
  protected readonly canAddZelvo = computed(() => this.loginType() === LoginType.Shop && !this.hasZelvo());

  protected openCardScanner(status: CardAddStatus): void {
    this.store.dispatch(new AnalyticsEvent.CardAdd(status));
    this.openScanner.emit();
  }
}
