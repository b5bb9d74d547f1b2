import { ChangeDetectionStrategy, Component } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { DspCurrentLevelComponent } from '@app/stamp-passes/pages/details/dsp-levels.components';
import { type Dsp, DspLevelDisplayType, type DspSublevel } from '@app/stamp-passes/stamp-passes.model';
import { pass } from '@app/stamp-passes/stamp-passes.testing';
import { DspTileComponent } from '@app/stamp-passes/widgets/dsp-tile.component';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

const MAX = 12;
const FILLS = { leer: 0, halb: 6, voll: MAX };
const PICTURE = [{ format: 'default', usedFor: 'medium', url: 'assets/illustrations/cheese.webp' } as const];

const STEPS: Partial<Record<DspLevelDisplayType, number[]>> = {
  PointsWithSublevels: [4, 8, MAX],
  ProgressBarWithSublevels: [0, 4, 8, MAX],
};

function sublevelsAt(steps: number[], collected: number): DspSublevel[] {
  const next = steps.find((value) => value > collected);
  return steps.map((value) => {
    const status = value <= collected ? 'Complete' : 'Open';
    return { code: `${value}`, title: `Ziel bei ${value}`, value, status: value === next ? 'Active' : status };
  });
}

function sample(displayType: DspLevelDisplayType, fill: string, progressValue: number): Dsp {
  const progressText = `${progressValue} von ${MAX} gesammelt`;
  const sublevels = sublevelsAt(STEPS[displayType] ?? [], progressValue);
  const level = { code: '1', title: 'Stufe 1', description: progressText, displayType, progressText, sublevels };
  return pass(`${displayType}, ${fill}`, {
    status: 'Active',
    iconType: 'trophy',
    imageMain: PICTURE,
    progressText,
    levels: [{ ...level, status: 'Active', progressMax: MAX, progressValue }],
  });
}

/** Every display of a level, empty, half and full: on its tile, and as the details page has it. */
@Component({
  selector: 'gallery-stamps',
  template: `
    <ion-header><app-header title="Sammelpässe" /></ion-header>
    <ion-content>
      @for (dsp of passes; track dsp.code) {
        <p class="caption">{{ dsp.title }}</p>
        <section class="stack" [attr.aria-label]="dsp.title">
          <app-dsp-tile dspTileType="status" [dspTile]="dsp" />
          <app-dsp-current-level [dspTile]="dsp" />
        </section>
      }
    </ion-content>
  `,
  styleUrl: './gallery.scss',
  styles: 'app-dsp-current-level { border-radius: var(--vemo-radius-lg); background: var(--vemo-surface); }',
  imports: [DspCurrentLevelComponent, DspTileComponent, HeaderComponent, IonContent, IonHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StampsGalleryPage {
  protected readonly passes = Object.values(DspLevelDisplayType).flatMap((displayType) =>
    Object.entries(FILLS).map(([fill, value]) => sample(displayType, fill, value)),
  );
}
