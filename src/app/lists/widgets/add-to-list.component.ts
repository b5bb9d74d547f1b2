/*
 * A tap on the button goes one of two ways. A guest is sent to the login, and a logged-in customer
 * gets the dialog for choosing a list. The dialog's code is loaded on the first such tap, so pages
 * that show many of these buttons don't carry it up front. A flag covers the time between the tap
 * and the dialog's appearance, and a failure on the way ends in an error toast.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TriggerLogin } from '@app/auth/auth.actions';
import { LoginTriggerType } from '@app/auth/auth.model';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { popoverFadeAnimation } from '@app/shared/animations/transitions';
import { injectText } from '@common/i18n/text';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { PopoverController } from '@common/ui/ionic';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { bookmarkOutline } from 'ionicons/icons';

/** The button that puts a product on a list, wherever the product is shown. */
@Component({
  selector: 'app-add-to-list',
  template: `
    <button
      type="button"
      aria-haspopup="dialog"
      [class.on-tile]="tileStyle()"
      [attr.aria-label]="('text.wishlist.notYetSaved' | translate) + ': ' + (product()?.title ?? '')"
      [disabled]="!product()"
      (click)="openAddToList($event)"
    >
      <ion-icon [icon]="icon" aria-hidden="true" />
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: inline-flex;
      flex: none;
    }

    button {
      @include icon-button(22px);
      width: 48px;
      height: 48px;
      border-radius: 50%;
      box-shadow: inset 0 0 0 1.5px var(--vemo-line-mid);
      color: var(--vemo-slate);
    }

    .on-tile {
      width: 44px;
      height: 44px;
      box-shadow: none;
    }
  `,
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddToListComponent {
  private readonly store = inject(Store);
  private readonly popovers = inject(PopoverController);
  private readonly text = injectText();

  /**
   * Null or undefined while there is no product yet: the button is then disabled, and its spoken
   * label ends in an empty title.
   */
  readonly product = input<Product | null>();
  readonly analyticsContext = input<ProductListContext>();
  /**
   * The bare attribute `tileStyle` counts as true, thanks to `booleanAttribute`.
   */
  readonly tileStyle = input(false, { transform: booleanAttribute });

  protected readonly icon = bookmarkOutline;
  private isOpening = false;

  protected openAddToList(click: Event): void {
    // The button may sit inside something that is clickable itself, such as a tile; without this
    // the same tap would reach that as well.
    click.stopPropagation();
    // A snapshot is enough, because the login state matters only at the moment of the tap.
    if (!this.store.selectSnapshot(UserSelectors.isLoggedIn)) {
      this.store.dispatch(new TriggerLogin(LoginTriggerType.LISTS));
    } else if (!this.isOpening) {
      // Set before the first wait, so a second tap during loading opens no second dialog. It is
      // cleared on success and on failure alike; otherwise one failed load would leave the button
      // dead.
      this.isOpening = true;
      this.openDialog()
        .catch(() => this.store.dispatch(new DisplayToast({ message: 'app.general.errorOccured' })))
        .finally(() => (this.isOpening = false));
    }
  }

  private async openDialog(): Promise<void> {
    const { AddToListDialogComponent } = await import('./add-to-list-dialog.component');
    const popover = await this.popovers.create({
      component: AddToListDialogComponent,
      componentProps: { product: this.product(), analyticsContext: this.analyticsContext() },
      cssClass: 'add-to-list-dialog',
      arrow: false,
      enterAnimation: popoverFadeAnimation.enter,
      leaveAnimation: popoverFadeAnimation.leave,
      htmlAttributes: { role: 'dialog', 'aria-label': this.text('app.lists.addToList.Title') },
    });
    // Resolves once the dialog is on screen, not when it is closed, so `isOpening` ends here.
    await popover.present();
  }
}
