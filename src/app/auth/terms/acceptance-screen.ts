import { Directive, inject, signal } from '@angular/core';
import { LegalLinksService } from '@app/core/environment/legal-links.service';
import { ModalScreen } from '@app/shared/modal-screen';
import { Store } from '@ngxs/store';
import { finalize } from 'rxjs';

/** The pages only report the choice. What comes of it is their service's to decide. */
@Directive()
export abstract class AcceptanceScreen extends ModalScreen {
  protected readonly store = inject(Store);
  protected readonly legalLinks = inject(LegalLinksService);

  protected readonly isAccepting = signal(false);

  protected sendAcceptance(action: object): void {
    this.isAccepting.set(true);
    this.store
      .dispatch(action)
      .pipe(finalize(() => this.isAccepting.set(false)))
      .subscribe();
  }
}
