import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { activeLevelOf } from '../../stamp-pass-rules';
import type { Dsp } from '../../stamp-passes.model';
import { DspLevelComponent } from './dsp-level.component';

/* The two views of a pass's levels. Both are empty while no level is active. */

@Component({
  selector: 'app-dsp-current-level',
  template: `
    @if (level(); as level) {
      <app-dsp-level tileContext="detail" [dspTile]="dspTile()" [level]="level" />
    }
  `,
  imports: [DspLevelComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspCurrentLevelComponent {
  readonly dspTile = input.required<Dsp>();

  protected readonly level = computed(() => activeLevelOf(this.dspTile()));
}

@Component({
  selector: 'app-dsp-all-levels',
  template: `
    @for (level of levels(); track level.code) {
      <app-dsp-level [dspTile]="dspTile()" [level]="level" />
    }
  `,
  styles: 'app-dsp-level + app-dsp-level { border-top: 1px solid var(--vemo-line); }',
  imports: [DspLevelComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspAllLevelsComponent {
  readonly dspTile = input.required<Dsp>();

  protected readonly levels = computed(() => (activeLevelOf(this.dspTile()) ? this.dspTile().levels : []));
}
