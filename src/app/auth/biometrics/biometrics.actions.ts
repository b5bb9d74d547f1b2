import type { ProtectedSections } from './biometrics.model';

/** Asks only while the lock is in force, and completes with the answer. The state then tells whether it has opened. */
export class ShowBiometricAuthDialog {
  static readonly type = '[Biometrics] show authentication dialog';
}

export class ToggleBiometricsProtectedSections {
  static readonly type = '[Biometrics] toggle sections protected by biometrics';
  constructor(readonly toggleSection: Partial<ProtectedSections>) {}
}

/** Names the user whose credentials the secure store holds. */
export class SetShopUsername {
  static readonly type = '[Biometrics] set shop username';
  constructor(readonly username: string) {}
}

export class UnsetShopUsername {
  static readonly type = '[Biometrics] unset shop username';
}
