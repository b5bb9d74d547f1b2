import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { Store } from '@ngxs/store';
import { SkeletonRowsComponent } from '../../rows/skeleton-rows.component';
import { Synchronize } from '../shopping-list.actions';
import { ShoppingListSelectors } from '../shopping-list.selectors';

/** For a page whose entry is not on the list: another device deleted it, or the list has never been fetched. */
@Component({
  selector: 'app-missing-entry',
  template: `
    @if (listId() || !isLoggedIn()) {
      <app-no-content-placeholder
        image="assets/illustrations/clipboard.webp"
        headline="app.shoppinglist.entryMissing.title"
        description="app.shoppinglist.entryMissing.text"
        button="app.general.back"
        (buttonClicked)="goBack()"
      />
    } @else if (load.isLoading()) {
      <app-skeleton-rows count="1" />
    } @else {
      <app-load-failed (retry)="fetchList()" />
    }
  `,
  imports: [LoadFailedComponent, NoContentPlaceholderComponent, SkeletonRowsComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingEntryComponent {
  private readonly store = inject(Store);

  protected readonly listId = this.store.selectSignal(ShoppingListSelectors.id);
  protected readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  protected readonly load = new LoadStatus();

  constructor() {
    if (!this.listId()) this.fetchList();
  }

  protected fetchList(): void {
    void this.load.follow(this.store.dispatch(new Synchronize({ enableActionCaching: false })));
  }

  protected goBack(): void {
    this.store.dispatch(new NavigateBack());
  }
}
