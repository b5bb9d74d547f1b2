import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectOpenPage } from '@app/shared/open-page';
import { TrackNavigationEvent } from '@app/shell/analytics/analytics.actions';
import { NavigationArea } from '@app/shell/analytics/analytics.model';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { DspTileType } from '@app/stamp-passes/stamp-passes.model';
import { DspSelectors } from '@app/stamp-passes/stamp-passes.selectors';
import { DspTileComponent } from '@app/stamp-passes/widgets/dsp-tile.component';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { chevronForward } from 'ionicons/icons';

const MOST_ACTIVE_SHOWN = 2;

/** The passes that the customer collects for, or else one to join. Its page dispatches `DspLoadFromBackend`. */
@Component({
  selector: 'app-dsp-preview',
  template: `
    <section>
      <header>
        <h2>{{ 'app.login.benefits.zelvoId.dsp.title' | translate }}</h2>
        <button type="button" (click)="goToDspPage(hasActive())">{{ 'app.general.displayAll' | translate }}</button>
      </header>
      <div class="tiles">
        @for (dsp of shown(); track dsp.code) {
          <app-dsp-tile [dspTile]="dsp" [dspTileType]="tileType()" />
        }
      </div>
      @if (dspActive().length > shown().length) {
        <button type="button" class="all-active" (click)="goToDspPage(true)">
          <span>{{ 'app.dsp.preview.seeAllActive' | translate: { nbrActiveDsp: dspActive().length } }}</span>
          <ion-icon [icon]="onwardIcon" aria-hidden="true" />
        </button>
      }
    </section>
  `,
  styleUrl: './dsp-preview.component.scss',
  imports: [DspTileComponent, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspPreviewComponent {
  private readonly store = inject(Store);
  private readonly openInTab = injectOpenPage().openInTab;

  private readonly dspNew = this.store.selectSignal(DspSelectors.dspNew);
  protected readonly dspActive = this.store.selectSignal(DspSelectors.dspActive);

  protected readonly onwardIcon = chevronForward;
  protected readonly hasActive = computed(() => this.dspActive().length > 0);
  protected readonly tileType = computed(() => (this.hasActive() ? DspTileType.Status : DspTileType.New));
  protected readonly shown = computed(() =>
    this.hasActive() ? this.dspActive().slice(0, MOST_ACTIVE_SHOWN) : this.dspNew().slice(0, 1),
  );

  protected goToDspPage(withStatusSegment: boolean): void {
    this.openInTab(withStatusSegment ? 'dsp?segment=dsp-status' : 'dsp', RouteType.Page);
    this.store.dispatch(TrackNavigationEvent.to('Sammelpässe', NavigationArea.OnPageNavigation));
  }
}
