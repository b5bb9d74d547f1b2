import { DisplayDialog } from '@app/core/notifications/notifications.actions';
import type { Store } from '@ngxs/store';
import { TitleCode } from './user/user.model';
import { UserSelectors } from './user/user.selectors';

/** Neither the loyalty id nor the wine club is open to companies. Tells one so, and returns whether it did. */
export function refuseCompany(store: Store): boolean {
  const isCompany = store.selectSnapshot(UserSelectors.account)?.titleCode === TitleCode.Company;
  if (isCompany) {
    store.dispatch(
      new DisplayDialog({
        title: 'vemozelvoid.linking.corporate.account.notpossible.title',
        message: 'account.loyality.programs.zelvo.company.note',
        buttons: [{ text: 'app.general.ok' }],
      }),
    );
  }
  return isCompany;
}
