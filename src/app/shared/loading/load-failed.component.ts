import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, output } from '@angular/core';
import { NETWORK } from '@common/network/network.selectors';
import { Store } from '@ngxs/store';
import { NoContentPlaceholderComponent } from '../no-content-placeholder/no-content-placeholder.component';
import { whenBackOnline } from './when-back-online';

/**
 * Stands in for content that could not be loaded and of which nothing is stored: says why, and offers another try. Once
 * the server can be reached again, it asks for that by itself.
 */
@Component({
  selector: 'app-load-failed',
  template: `
    <app-no-content-placeholder
      role="status"
      image="assets/illustrations/plug.webp"
      button="app.loadFailed.retry"
      [headline]="headline()"
      [description]="reason()"
      (buttonClicked)="retry.emit()"
    />
  `,
  styles: ':host { display: block; padding-top: var(--vemo-space-6); }',
  imports: [NoContentPlaceholderComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadFailedComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly network = inject(Store).selectSignal(NETWORK);

  readonly headline = input('app.loadFailed.headline');
  readonly retry = output();

  protected readonly reason = computed(() => {
    const { connected, maintenanceMode } = this.network();
    if (!connected) return 'app.loadFailed.offline';
    return maintenanceMode ? 'app.http.maintenance.text' : 'app.loadFailed.server';
  });

  constructor() {
    whenBackOnline(() => {
      // A covered page loads at its next entry.
      const isOnScreen = !!this.host.offsetParent;
      if (isOnScreen) this.retry.emit();
    });
  }
}
