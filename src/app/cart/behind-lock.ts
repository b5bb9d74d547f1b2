import { inject } from '@angular/core';
import { ShowBiometricAuthDialog } from '@app/auth/biometrics/biometrics.actions';
import type { ProtectedSection } from '@app/auth/biometrics/biometrics.model';
import { BiometricSelectors } from '@app/auth/biometrics/biometrics.selectors';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';

/** `behindLock(section, open)` opens at once, or after the face or finger that the section's lock asks for. */
export function injectBehindLock() {
  const store = inject(Store);
  return (section: ProtectedSection, open: () => void): void => {
    const isLocked = () => store.selectSnapshot(BiometricSelectors.sectionRequiresBiometricAuthentication(section));
    if (!isLocked()) return open();
    store.dispatch(new ShowBiometricAuthDialog()).subscribe({ complete: () => isLocked() || open(), error: ignore });
  };
}
