import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import type { LoadPhase } from '@app/shared/loading/load-status';
import { DcSkeletonComponent } from './dc-skeleton.component';

/** Shows its content once the list has arrived or while some of it is stored, so that an empty list really is empty. */
@Component({
  selector: 'app-dc-when-loaded',
  template: `
    @if (stored().length || load() === 'loaded') {
      <ng-content />
    } @else if (load() === 'failed') {
      <app-load-failed (retry)="retry.emit()" />
    } @else {
      <app-dc-skeleton />
    }
  `,
  styles: ':host { display: block; }',
  imports: [DcSkeletonComponent, LoadFailedComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcWhenLoadedComponent {
  /** The rows that the content would show. */
  readonly stored = input.required<readonly unknown[]>();
  readonly load = input.required<LoadPhase>();
  readonly retry = output();
}
