/*
 * Shows a store's logo, and below it a badge if the store is a megastore. When a picture fails to
 * load, its path goes into `brokenPath`, and the image is left out as long as the store's path
 * equals it. A store with another path gets its picture as usual. The minimum width on the host
 * keeps the column in line where there is no picture.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { untilNextTry } from '@app/shared/picture-tries';
import { TranslatePipe } from '@ngx-translate/core';
import type { StoreLocation } from '../locations.model';

@Component({
  selector: 'app-store-logo',
  template: `
    @let path = location().logoUrl;
    @if (path && path !== brokenPath()) {
      <img alt="" width="48" height="48" loading="lazy" [src]="host + path" (error)="brokenPath.set(path)" />
    }
    @if (location().isMegastore) {
      <span>{{ 'app.locations.megastore' | translate }}</span>
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-content: start center;
      justify-items: center;
      gap: var(--vemo-space-1);
      min-width: 48px;
    }

    img {
      border-radius: var(--vemo-radius-sm);
      object-fit: contain;
    }

    span {
      padding: 1px 6px;
      border-radius: var(--vemo-radius-xs);
      background: var(--vemo-ink);
      color: var(--vemo-surface);
      font: var(--vemo-text-micro);
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoreLogoComponent {
  /**
   * May be exchanged while the component lives; the template then compares the new path.
   */
  readonly location = input.required<StoreLocation>();

  protected readonly host = ENVIRONMENT.URLS.HOST;
  /** Of one logo: on the map, the same window shows one store after the other. */
  protected readonly brokenPath = untilNextTry('');
}
