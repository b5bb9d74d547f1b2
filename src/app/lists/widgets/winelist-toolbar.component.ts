/*
 * Shows two buttons for a wine and nothing for other products; the host is then empty, and its
 * style hides the card. Their state comes from the stored item, so they change when the store
 * does. Each tap first passes one shared check of who is asking, and only then toggles the cellar
 * or loads and opens the tasting note.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TriggerLogin } from '@app/auth/auth.actions';
import { LoginTriggerType } from '@app/auth/auth.model';
import { refuseCompany } from '@app/auth/refuse-company';
import { UserSelectors } from '@app/auth/user/user.selectors';
import type { Product } from '@app/product/product.model';
import { injectOpenModal } from '@app/shared/open-modal';
import { selectWith } from '@app/shared/select-with';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { WinelistToggleInMyCellar } from '../wine-list/wine-list.actions';
import { WinelistSelectors } from '../wine-list/wine-list.selectors';

/** Puts a wine into the customer's cellar, or opens its tasting note. Both are for members of the wine club. */
@Component({
  selector: 'app-winelist-toolbar',
  template: `
    @if (product().wine) {
      <button type="button" [attr.aria-pressed]="!!item().inMyCellar" (click)="toggleInMyCellar()">
        <img alt="" [src]="iconOf('cellar', item().inMyCellar)" />
        {{ 'app.winelist.toolbar.cellar' | translate }}
      </button>
      <button type="button" aria-haspopup="dialog" (click)="openTastedModal()">
        <img alt="" [src]="iconOf('taste', item().tasted)" />
        {{ (item().tasted ? 'app.winelist.toolbar.tasted' : 'app.winelist.toolbar.taste') | translate }}
      </button>
    }
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      column-gap: var(--vemo-space-6);
      @include card;
    }

    :host(:empty) {
      display: none;
    }

    :host(.narrow) {
      column-gap: var(--vemo-space-3);
    }

    button {
      @include plain-button;

      & {
        display: flex;
        align-items: center;
        gap: var(--vemo-space-2);
        min-height: 48px;
        border-radius: var(--vemo-radius-xs);
        font: var(--vemo-text-body);
        font-weight: 650;
      }
    }

    img {
      width: 26px;
      height: 26px;
    }
  `,
  imports: [TranslatePipe],
  host: { '[class.narrow]': 'inAddToList()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WinelistToolbarComponent {
  private readonly store = inject(Store);
  private readonly openModal = injectOpenModal();

  readonly product = input.required<Product>();
  /**
   * Only handed on to the overlay.
   */
  readonly inProductDetails = input(false, { transform: booleanAttribute });
  /**
   * Narrows the gap between the two buttons.
   */
  readonly inAddToList = input(false, { transform: booleanAttribute });

  /**
   * Follows the `product` input: another wine brings another item. A wine that isn't on the list
   * gives an item full of nulls, so both buttons look inactive.
   */
  protected readonly item = selectWith(() => WinelistSelectors.getItem(this.product().code));

  /**
   * `iconOf('cellar', true)` gives `assets/icons/icon_uvalia_cellar_active.svg`. Null and
   * undefined give the same name without `_active`.
   */
  protected iconOf(name: 'cellar' | 'taste', isActive?: boolean | null): string {
    return `assets/icons/icon_uvalia_${name}${isActive ? '_active' : ''}.svg`;
  }

  protected toggleInMyCellar(): void {
    // The action names only the wine. The button doesn't flip anything itself; `item` brings the
    // new state back.
    if (this._isUvaliaFunctionalityPossible()) this.store.dispatch(new WinelistToggleInMyCellar(this.product().code));
  }

  protected openTastedModal(): void {
    // Checked before the import, so the overlay isn't loaded for someone who may not use it.
    if (!this._isUvaliaFunctionalityPossible()) return;
    // The promise goes to `openModal` unawaited, which lets the modal's opening and the loading of
    // its code overlap.
    const overlay = import('./winelist-overlay.component').then((file) => file.WinelistOverlayComponent);
    void this.openModal(overlay, {
      label: 'app.lists.winelist.notes',
      inputs: {
        product: this.product(),
        inProductDetails: this.inProductDetails(),
        screenId: '/product/winelist-overlay',
      },
    });
  }

  /** Whoever may not is told why, or is offered the wine club's login. */
  private _isUvaliaFunctionalityPossible(): boolean {
    // Companies come first. One that belongs to the club would otherwise pass as a member, and one
    // outside it would be offered a login. This branch dispatches no login.
    if (refuseCompany(this.store)) return false;
    // A guest has no account, so the optional chain makes a guest a non-member, just like a
    // customer outside the club.
    const isMember = !!this.store.selectSnapshot(UserSelectors.account)?.uvalia;
    if (!isMember) this.store.dispatch(new TriggerLogin(LoginTriggerType.UVALIA));
    return isMember;
  }
}
