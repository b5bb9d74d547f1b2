import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { trophy } from 'ionicons/icons';
import type { DspSublevel } from '../stamp-passes.model';
import { pointsOf } from './progress';

/** The stamps of a level: ten to a row in a list, five large ones with their numbers on the details page. */
@Component({
  selector: 'app-dsp-points',
  template: `
    @if (points().length) {
      <div
        role="img"
        [class]="size()"
        [attr.aria-label]="'app.dsp.progress.points' | translate: { value: progressValue(), max: progressMax() }"
      >
        @for (point of points(); track point.index) {
          <span [class.completed]="point.completed" [class.cup]="point.cup">
            @if (point.cup) {
              <ion-icon [icon]="trophy" aria-hidden="true" />
            } @else if (!point.completed && size() === 'large') {
              {{ point.index }}
            }
          </span>
        }
      </div>
    }
  `,
  styleUrl: './dsp-points.component.scss',
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspPointsComponent {
  readonly progressMax = input(0);
  readonly progressValue = input(0);
  readonly size = input<'small' | 'large'>('small');
  /** Each turns the point of its value into a cup. */
  readonly sublevels = input<DspSublevel[]>([]);

  protected readonly trophy = trophy;
  protected readonly points = computed(() => pointsOf(this.progressMax(), this.progressValue(), this.sublevels()));
}
