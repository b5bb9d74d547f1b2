import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DcDetailsSkeletonComponent } from '@app/coupons/details/dc-details-skeleton.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import type { LoadPhase } from '@app/shared/loading/load-status';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';

/** What a page shows while the store does not hold its record: it is on its way, its load has failed, or it is gone. */
@Component({
  selector: 'app-dsp-missing',
  template: `
    @switch (load()) {
      @case ('loaded') {
        <app-no-content-placeholder
          image="assets/illustrations/compass.webp"
          [headline]="headline()"
          [button]="button()"
          (buttonClicked)="buttonClicked.emit()"
        />
      }
      @case ('failed') {
        <app-load-failed (retry)="retry.emit()" />
      }
      @default {
        <app-dc-details-skeleton />
      }
    }
  `,
  styles: 'app-no-content-placeholder { margin-top: var(--vemo-space-6); }',
  imports: [DcDetailsSkeletonComponent, LoadFailedComponent, NoContentPlaceholderComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspMissingComponent {
  readonly load = input.required<LoadPhase>();
  /** Says that the record is gone. */
  readonly headline = input.required<string>();
  readonly button = input<string>();
  readonly buttonClicked = output();
  readonly retry = output();
}
