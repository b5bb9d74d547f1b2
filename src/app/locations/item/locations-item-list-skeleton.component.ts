/*
 * Stands in for a list of stores while it loads: each row has a block for the logo and four lines
 * of text. The placeholders say nothing to a screen reader, so a visually hidden loading text
 * does, inside a host with the status role.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-locations-item-list-skeleton',
  template: `
    <span class="visually-hidden">{{ 'app.general.loading' | translate }}</span>
    @for (id of ids(); track id) {
      <div class="row">
        <ion-skeleton-text class="logo" [animated]="true" />
        @for (width of lineWidths; track width) {
          <ion-skeleton-text [animated]="true" [style.max-width.px]="width" />
        }
      </div>
    }
  `,
  styles: `
    @use '../locations' as *;

    :host {
      display: block;

      @include band;
    }

    .row {
      display: grid;
      grid-template: repeat(4, 13px) / 48px 1fr;
      gap: 10px 14px;
      padding: 14px var(--vemo-gutter);
      border-bottom: 1px solid var(--vemo-line);
    }

    .logo {
      --border-radius: var(--vemo-radius-sm);
      grid-row: span 4;
      height: 48px;
    }
  `,
  imports: [IonSkeletonText, TranslatePipe],
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationsItemListSkeletonComponent {
  readonly rows = input(11);

  /**
   * For 3 rows this is [0, 1, 2]; the numbers only serve as distinct track keys.
   */
  protected readonly ids = computed(() => [...Array(this.rows()).keys()]);
  /**
   * Pixel widths, one for each of the four grid lines beside the logo. They are track keys as
   * well, so they should differ.
   */
  protected readonly lineWidths = [200, 160, 120, 100];
}
