/*
 * A heart button that shows whether a store is a favourite and toggles that. State and change both
 * go through `FavoritesService`, and the button keeps no copy, so it cannot disagree with the
 * service. Taps reach the service by way of the throttled click directive.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { heart, heartOutline } from 'ionicons/icons';
import { FavoritesService } from '../favorites.service';

/**
 * The icon shows the present state, the label names what a tap will do: a favourite has the filled
 * heart and the text for removing it.
 */
@Component({
  selector: 'app-favorite-button',
  template: `
    <button
      type="button"
      appThrottledClick
      [class.favorite]="isFavorite()"
      [attr.aria-label]="(isFavorite() ? 'pickup.finder.favorite.remove' : 'pickup.finder.favorite.add') | translate"
      (throttledClick)="favorites.saveDeleteFavorite(vstId())"
    >
      <ion-icon [icon]="isFavorite() ? icons.heart : icons.heartOutline" aria-hidden="true" />
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: flex;
      flex: none;
    }

    button {
      @include icon-button;

      & {
        color: var(--vemo-slate);
      }
    }

    .favorite {
      color: var(--favorite-color, var(--vemo-orange-ink));
    }
  `,
  imports: [IonIcon, ThrottledClickDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteButtonComponent {
  readonly vstId = input.required<string>();

  protected readonly icons = { heart, heartOutline };
  protected readonly favorites = inject(FavoritesService);
  /**
   * Depends on the id too, so a button that is reused for another store follows along.
   */
  protected readonly isFavorite = computed(() => this.favorites.isFavorite(this.vstId()));
}
