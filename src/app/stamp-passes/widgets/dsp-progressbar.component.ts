import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { TranslatePipe } from '@ngx-translate/core';
import type { DspSublevel } from '../stamp-passes.model';
import { marksOf, progressInPourcentage } from './progress';

@Component({
  selector: 'app-dsp-progressbar',
  template: `
    @if (progressText()) {
      <p>{{ progressText() }}</p>
    }
    <div role="img" [attr.aria-label]="'app.dsp.progress.percent' | translate: { percent: wholePercent() }">
      <ion-progress-bar aria-hidden="true" [value]="fill() / 100" />
      @for (mark of marks(); track mark.left) {
        <span [class.reached]="mark.isReached" [style.left.%]="mark.left"></span>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      margin: 0 0 var(--vemo-space-2);
      color: var(--vemo-slate);
      font-size: 0.875rem;
    }

    div {
      position: relative;
      padding-block: var(--vemo-space-1);
    }

    span {
      position: absolute;
      top: 0;
      width: 18px;
      height: 18px;
      border: 3px solid var(--vemo-line-mid);
      border-radius: 50%;
      background: var(--vemo-surface);
      translate: -50%;
    }

    .reached {
      border-color: var(--vemo-orange);
      background: var(--vemo-ink);
    }
  `,
  imports: [IonProgressBar, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspProgressbarComponent {
  readonly progressText = input<string>();
  readonly progressMax = input(0);
  readonly progressValue = input(0);
  readonly sublevels = input<DspSublevel[]>([]);
  readonly showSublevels = input(true);

  protected readonly fill = computed(() =>
    progressInPourcentage(this.progressMax(), this.progressValue(), this.sublevels()),
  );
  protected readonly marks = computed(() => (this.showSublevels() ? marksOf(this.sublevels(), this.fill()) : []));
  /** Without the sublevels, which stretch the bar: the figure has to agree with the text above it. */
  protected readonly wholePercent = computed(() =>
    Math.round(progressInPourcentage(this.progressMax(), this.progressValue(), [])),
  );
}
