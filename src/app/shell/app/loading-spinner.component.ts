import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { AppSelectors } from './app.selectors';

@Component({
  selector: 'app-loading-spinner',
  template: `
    @if (loading()) {
      <div class="veil" animate.enter="fade-in" animate.leave="fade-out">
        <ion-spinner name="crescent" [attr.aria-label]="'app.general.loading' | translate" />
      </div>
    }
  `,
  styles: `
    .veil {
      position: fixed;
      inset: 0;
      z-index: 50000;
      display: grid;
      place-items: center;
      background: rgb(0 0 0 / 0.7);
    }

    ion-spinner {
      width: 40px;
      height: 40px;
      color: var(--vemo-canvas);
    }
  `,
  imports: [IonSpinner, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingSpinnerComponent {
  protected readonly loading = inject(Store).selectSignal(AppSelectors.loading);
}
