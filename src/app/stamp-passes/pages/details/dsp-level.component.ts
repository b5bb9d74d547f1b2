import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DcBadgeComponent } from '@app/coupons/widgets/dc-badge.component';
import { TranslatePipe } from '@ngx-translate/core';
import { type Dsp, type DspLevel, DspLevelDisplayType, DspLevelStatus } from '../../stamp-passes.model';
import { DspPointsComponent } from '../../widgets/dsp-points.component';
import { DspProgressComponent } from '../../widgets/dsp-progress.component';
import { cupsOf, showsBar, showsPoints } from '../../widgets/progress';

const { PointsWithSublevels, ProgressBarWithSublevels } = DspLevelDisplayType;

/** One level of a pass: greyed while it is ahead, with its progress while it is active, with its badge once reached. */
@Component({
  selector: 'app-dsp-level',
  template: `
    <div class="head">
      <div>
        <h2>{{ level().title }}</h2>
        <p>{{ level().description }}</p>
      </div>
      @if (level().status === Complete) {
        <span class="visually-hidden">{{ 'app.dsp.details.level.reached' | translate }}</span>
        <app-dc-badge size="medium" [iconType]="level().iconType" />
      }
    </div>

    @if (level().status === Active) {
      @if (showsPoints(level())) {
        <app-dsp-points
          size="large"
          [progressMax]="level().progressMax"
          [progressValue]="level().progressValue"
          [sublevels]="cupsOf(level())"
        />
      } @else if (showsBar(level())) {
        <app-dsp-progress [dspTile]="dspTile()" [tileContext]="hasSublevels() ? 'detail' : tileContext()" />
      }
      @if (hasSublevels()) {
        <ul>
          @for (sublevel of level().sublevels; track sublevel.code) {
            <li [class.reached]="sublevel.status === Complete">
              {{ sublevel.title }}
              @if (sublevel.status === Complete) {
                <span class="visually-hidden">{{ 'app.dsp.details.level.reached' | translate }}</span>
              }
            </li>
          }
        </ul>
      }
    }
  `,
  styleUrl: './dsp-level.component.scss',
  imports: [DcBadgeComponent, DspPointsComponent, DspProgressComponent, TranslatePipe],
  host: { '[class.ahead]': 'level().status === Open' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspLevelComponent {
  readonly dspTile = input.required<Dsp>();
  readonly level = input.required<DspLevel>();
  readonly tileContext = input<'list' | 'detail'>('list');

  protected readonly Open = DspLevelStatus.Open;
  protected readonly Active = DspLevelStatus.Active;
  protected readonly Complete = DspLevelStatus.Complete;
  protected readonly cupsOf = cupsOf;
  protected readonly showsBar = showsBar;
  protected readonly showsPoints = showsPoints;
  protected readonly hasSublevels = computed(() => {
    const { displayType } = this.level();
    return displayType === PointsWithSublevels || displayType === ProgressBarWithSublevels;
  });
}
