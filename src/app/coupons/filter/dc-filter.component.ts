import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { DcFilterOverviewComponent } from './dc-filter-overview.component';
import { DcFilterDraft } from './filter-draft';

/** The filter and sort modal. The list behind it changes only when the draft is applied. */
@Component({
  selector: 'app-dc-filter',
  template: '<app-in-modal-nav [root]="overview" />',
  imports: [InModalNavComponent],
  providers: [DcFilterDraft],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcFilterComponent extends ModalScreen {
  protected readonly overview = DcFilterOverviewComponent;

  constructor() {
    super();
    inject(DcFilterDraft)
      .finished.pipe(takeUntilDestroyed())
      .subscribe(() => this.closeModal());
  }
}
