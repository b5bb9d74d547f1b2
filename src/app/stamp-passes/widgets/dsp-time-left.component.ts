import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { byTheClock } from '@app/shared/by-the-clock';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { timerOutline } from 'ionicons/icons';
import type { Dsp } from '../stamp-passes.model';
import { dspValidateColor, validityLine, validityOf } from './time-left';

/** How long a pass still runs. */
@Component({
  selector: 'app-dsp-time-left',
  template: `
    @if (words(); as words) {
      <span [class]="colour()">
        @if (colour() === 'danger') {
          <ion-icon [icon]="timerOutline" aria-hidden="true" />
        }
        {{ words.key | translate: words.params }}
      </span>
    }
  `,
  styles: `
    @use '../../coupons/widgets/coupon' as *;
    @include time-left;

    :host(.tile) {
      font-size: 0.8125rem;
    }
  `,
  imports: [IonIcon, TranslatePipe],
  host: { '[class]': 'displayType()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspTimeLeftComponent {
  private readonly language = inject(Store).selectSignal(I18nSelectors.currentLang);

  readonly dsp = input.required<Dsp>();
  readonly displayType = input<'tile' | 'detail'>('tile');

  protected readonly timerOutline = timerOutline;
  protected readonly words = byTheClock(() => validityLine(this.dsp(), this.language()));
  protected readonly colour = byTheClock(() => dspValidateColor(validityOf(this.dsp()), true) ?? 'medium');
}
