import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { checkmarkCircle, informationCircleOutline } from 'ionicons/icons';
import { activeLevelOf, isActive, isFinished } from '../stamp-pass-rules';
import { type Dsp, DspStatus } from '../stamp-passes.model';
import { DspPointsComponent } from './dsp-points.component';
import { DspProgressbarComponent } from './dsp-progressbar.component';
import { cupsOf, showsBar, showsPoints } from './progress';

/** How far the customer is in the current level of a pass, or that the pass is finished. */
@Component({
  selector: 'app-dsp-progress',
  template: `
    @if (level(); as level) {
      @if (showsPoints(level)) {
        <app-dsp-points
          [progressMax]="level.progressMax"
          [progressValue]="level.progressValue"
          [sublevels]="cupsOf(level)"
        />
        @if (level.progressText) {
          <p>{{ level.progressText }}</p>
        }
      } @else if (showsBar(level)) {
        <app-dsp-progressbar
          [progressText]="level.progressText"
          [progressMax]="level.progressMax"
          [progressValue]="level.progressValue"
          [sublevels]="level.sublevels ?? []"
          [showSublevels]="tileContext() === 'detail'"
        />
      } @else {
        <p>{{ dspTile().progressText }}</p>
      }
    } @else if (isFinished(dspTile())) {
      <p class="finished" [class.stopped]="isStopped()">
        {{ 'app.dsp.status.completed' | translate }}
        <ion-icon [icon]="isStopped() ? icons.informationCircleOutline : icons.checkmarkCircle" aria-hidden="true" />
      </p>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vemo-space-2);

      &:empty {
        display: none;
      }
    }

    p {
      margin: 0;
      color: var(--vemo-slate);
      font-size: 0.875rem;
    }

    .finished {
      color: var(--vemo-green-ink);
      font-weight: 750;
    }

    .stopped {
      color: var(--vemo-orange-ink);
    }

    ion-icon {
      font-size: 1.3em;
      vertical-align: -0.25em;
    }
  `,
  imports: [DspPointsComponent, DspProgressbarComponent, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspProgressComponent {
  readonly dspTile = input.required<Dsp>();
  /** Only with "detail" does a bar mark its sublevels. */
  readonly tileContext = input<'list' | 'detail'>('list');

  protected readonly icons = { checkmarkCircle, informationCircleOutline };
  protected readonly cupsOf = cupsOf;
  protected readonly showsBar = showsBar;
  protected readonly showsPoints = showsPoints;
  protected readonly isFinished = isFinished;
  protected readonly isStopped = computed(() => this.dspTile().status === DspStatus.Stopp);
  protected readonly level = computed(() => (isActive(this.dspTile()) ? activeLevelOf(this.dspTile()) : undefined));
}
