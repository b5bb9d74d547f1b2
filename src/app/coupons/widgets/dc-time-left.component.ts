import { ChangeDetectionStrategy, Component, inject, input, Pipe, type PipeTransform } from '@angular/core';
import { byTheClock } from '@app/shared/by-the-clock';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { timerOutline } from 'ionicons/icons';
import { type Dc, DcValidityStatus } from '../coupons.model';
import { type DcDisplayType, timeLeft } from './time-left';

@Pipe({ name: 'dcValidateColor' })
class DcValidateColorPipe implements PipeTransform {
  transform(status?: DcValidityStatus): 'primary' | 'danger' | 'medium' {
    if (status === DcValidityStatus.VALID) return 'primary';
    return status === DcValidityStatus.ENDSSOON || status === DcValidityStatus.ENDSTODAY ? 'danger' : 'medium';
  }
}

/** How long a coupon is still valid. */
@Component({
  selector: 'app-dc-time-left',
  template: `
    @if (text(); as text) {
      @let colour = dc().validityStatus | dcValidateColor;
      <span [class]="colour">
        @if (colour === 'danger') {
          <ion-icon [icon]="timerIcon" aria-hidden="true" />
        }
        {{ text.key | translate: text.params }}
      </span>
    }
  `,
  styles: `
    @use 'coupon' as *;
    @include time-left;

    :host(.dc-tile) {
      font-size: 0.8125rem;
    }
  `,
  imports: [DcValidateColorPipe, IonIcon, TranslatePipe],
  host: { '[class]': 'displayType()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcTimeLeftComponent {
  private readonly language = inject(Store).selectSignal(I18nSelectors.currentLang);

  readonly dc = input.required<Dc>();
  readonly displayType = input<DcDisplayType>('dc-tile');

  protected readonly timerIcon = timerOutline;
  protected readonly text = byTheClock(() => timeLeft(this.dc(), this.displayType(), this.language()));
}
