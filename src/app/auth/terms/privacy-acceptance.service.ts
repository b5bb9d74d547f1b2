import { Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import { ofActionDispatched } from '@ngxs/store';
import type { Observable } from 'rxjs';
import { CloseDsvPage } from '../user/user.actions';
import { AcceptanceService, type LogoutWarning } from './acceptance.service';

const WARNING: LogoutWarning = { title: 'data.protection.modal.title', message: 'data.protection.modal.description' };

@Injectable({ providedIn: 'root' })
export class PrivacyAcceptanceService extends AcceptanceService {
  constructor() {
    super();
    this.actions$.pipe(ofActionDispatched(CloseDsvPage)).subscribe(() => this.requestClose(WARNING));
  }

  displayAcceptDsvModal(): Promise<void> {
    return this.display({
      load: () => import('./accept-dsv.component').then((m) => m.AcceptDsvComponent),
      props: { screenId: '/account/accept-dsv' },
      label: 'data.protection.modal.title',
      warning: WARNING,
    });
  }

  acceptDsv(): Observable<boolean> {
    return this.accept(rest`/account/accept-dsv`, 'app.account.dsv.changed.error', WARNING);
  }
}
