import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { star, starOutline } from 'ionicons/icons';
import { DcChangesService } from '../coupon-changes.service';
import { isActive, isFavorite } from '../coupon-rules';
import type { Dc } from '../coupons.model';

/** The star. An active coupon has none: its one status cannot be both. */
@Component({
  selector: 'app-dc-favorite-button',
  template: `
    @if (!isActive()) {
      <button
        type="button"
        [attr.aria-label]="'dc.favorite' | translate"
        [attr.aria-pressed]="isFavorite()"
        (click)="toggle()"
      >
        <ion-icon [icon]="isFavorite() ? icons.star : icons.starOutline" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    @use 'mixins' as *;

    button {
      @include icon-button;

      & {
        color: var(--vemo-slate);
      }

      &[aria-pressed='true'] {
        color: var(--vemo-orange-ink);
      }
    }
  `,
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcFavoriteButtonComponent {
  private readonly changes = inject(DcChangesService);

  readonly dc = input.required<Dc>();

  protected readonly icons = { star, starOutline };
  protected readonly isActive = computed(() => isActive(this.dc()));
  protected readonly isFavorite = computed(() => isFavorite(this.dc()));

  protected toggle(): void {
    void this.changes.toggleFavorite(this.dc());
  }
}
