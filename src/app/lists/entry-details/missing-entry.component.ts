import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { Store } from '@ngxs/store';

/** For a page whose entry has gone, such as when another device deleted it. */
@Component({
  selector: 'app-missing-entry',
  template: `
    <app-no-content-placeholder
      image="assets/illustrations/clipboard.webp"
      headline="app.shoppinglist.entryMissing.title"
      description="app.shoppinglist.entryMissing.text"
      button="app.general.back"
      (buttonClicked)="goBack()"
    />
  `,
  imports: [NoContentPlaceholderComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingEntryComponent {
  private readonly store = inject(Store);

  protected goBack(): void {
    this.store.dispatch(new NavigateBack());
  }
}
