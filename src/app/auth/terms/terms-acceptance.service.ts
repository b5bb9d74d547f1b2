import { Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import { ofActionDispatched } from '@ngxs/store';
import type { Observable } from 'rxjs';
import { CloseAgbPage } from '../user/user.actions';
import type { AgbType } from '../user/user.model';
import { AcceptanceService, type LogoutWarning } from './acceptance.service';
import { areShopTerms, getI18nKeyPrefix } from './terms.model';

const warningOf = (agbType: AgbType): LogoutWarning => ({
  title: `${getI18nKeyPrefix(agbType)}alert.title`,
  message: `${getI18nKeyPrefix(agbType)}alert.text`,
});

@Injectable({ providedIn: 'root' })
export class TermsAcceptanceService extends AcceptanceService {
  constructor() {
    super();
    this.actions$.pipe(ofActionDispatched(CloseAgbPage)).subscribe(({ type }) => this.requestClose(warningOf(type)));
  }

  displayAcceptAgbModal(agbType: AgbType): Promise<void> {
    return this.display({
      load: () => import('./accept-agb.component').then((m) => m.AcceptAgbComponent),
      props: { screenId: '/account/accept-agb', agbType },
      label: 'app.account.agb',
      warning: warningOf(agbType),
    });
  }

  acceptAgb(agbType: AgbType): Observable<boolean> {
    const url = areShopTerms(agbType) ? rest`/account/accept-shop-agb` : rest`/account/accept-agb`;
    return this.accept(url, 'app.account.agb.changed.error', warningOf(agbType));
  }
}
