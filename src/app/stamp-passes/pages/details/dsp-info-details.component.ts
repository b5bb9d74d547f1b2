import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ObjectiveCode } from '@app/coupons/coupons.model';
import { DcLogoComponent } from '@app/coupons/widgets/dc-logo.component';
import { byTheClock } from '@app/shared/by-the-clock';
import { selectWith } from '@app/shared/select-with';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { type Dsp, DspTileType } from '../../stamp-passes.model';
import { DspSelectors } from '../../stamp-passes.selectors';
import { dspValidateColor, endToDate, validityOf } from '../../widgets/time-left';

/** By the minutes that the server states. It knows only these two. */
const UPDATE_DURATIONS = new Map<number | undefined, { key: string; time: number }>([
  [5, { key: 'app.dsp.details.page.panel.info.duration.minutes', time: 5 }],
  [4320, { key: 'app.dsp.details.page.panel.info.duration.hours', time: 72 }],
]);

/** Where a pass counts, for which club, for how long, and how soon a purchase shows on it. */
@Component({
  selector: 'app-dsp-info-details-exp',
  template: `
    <dl>
      <div>
        <dt>{{ 'app.dsp.details.page.panel.info.chanel.text' | translate }}</dt>
        <dd>
          @for (channel of channels(); track channel?.code) {
            <app-dc-logo kind="imageChannel" [of]="channel" />
          }
        </dd>
      </div>
      @if (isForClub()) {
        <div>
          <dt>{{ 'app.dsp.details.page.panel.info.objective.text' | translate }}</dt>
          <dd><app-dc-logo kind="imageObjective" [of]="objective()" /></dd>
        </div>
      }
      @if (endToDate(); as end) {
        <div>
          <dt>{{ end.text | translate }}</dt>
          <dd [class]="colour()">{{ end.date.key | translate: end.date.params }}</dd>
        </div>
      }
      @if (dspUpdateDuration(); as duration) {
        <div>
          <dt>{{ 'app.dsp.details.page.panel.info.duration.text' | translate }}</dt>
          <dd>{{ duration.key | translate: { time: duration.time } }}</dd>
        </div>
      }
    </dl>
  `,
  styles: `
    @use '../../../coupons/details/details' as *;
    @include facts;

    :host {
      display: block;
      padding-inline: var(--vemo-gutter);
    }

    dl div:last-child {
      border: 0;
    }

    .primary {
      color: var(--vemo-orange-ink);
    }

    .danger {
      color: var(--vemo-red);
    }
  `,
  imports: [DcLogoComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspInfoDetailsComponent {
  private readonly currentLang = inject(Store).selectSignal(I18nSelectors.currentLang);

  readonly dspTile = input.required<Dsp>();

  protected readonly channels = selectWith(() =>
    DspSelectors.getDspChannels(this.dspTile().channels, DspTileType.Detail),
  );
  protected readonly objective = selectWith(() => DspSelectors.getDspObjective(this.dspTile().objective));
  protected readonly isForClub = computed(() => this.dspTile().objective !== ObjectiveCode.ZZL);
  protected readonly endToDate = byTheClock(() => endToDate(this.dspTile(), this.currentLang()));
  protected readonly colour = byTheClock(() => dspValidateColor(validityOf(this.dspTile())) ?? 'black');
  protected readonly dspUpdateDuration = computed(() => UPDATE_DURATIONS.get(this.dspTile().updateDuration));
}
