import { ENVIRONMENT } from '@app/core/environment/environment';
import { createPropertySelectors, StateToken } from '@ngxs/store';
import {
  type BiometricAuthType,
  isBiometricMethod,
  type ProtectedSection,
  type ProtectedSections,
} from './biometrics.model';

export interface BiometricsStateModel {
  /** Null until the phone has been asked. */
  biometricAuthType: BiometricAuthType | null;
  /** Whose shop login the secure store holds. */
  biometricAuthUsername: string | null;
  /** From when the protected sections are locked again, in ISO 8601. */
  automaticLockStart: string | null;
  protectedSections: ProtectedSections;
}

export const BIOMETRICS = new StateToken<BiometricsStateModel>('biometrics');

export const OPEN_FOR_MS = ENVIRONMENT.AUTOMATIC_LOCK_AFTER * 60_000;

/** Also when the time lies before the check that opened the lock: then the phone's clock has been set back. */
export function isLockShut({ automaticLockStart }: BiometricsStateModel): boolean {
  if (automaticLockStart === null) return false;
  const timeLeft = Date.parse(automaticLockStart) - Date.now();
  return timeLeft <= 0 || timeLeft > OPEN_FOR_MS;
}

export const isBiometricAuthenticationRequired = (state: BiometricsStateModel) =>
  isBiometricMethod(state.biometricAuthType) && isLockShut(state);

const fields = createPropertySelectors<BiometricsStateModel>(BIOMETRICS);

export class BiometricSelectors {
  static readonly protectedSections = fields.protectedSections;
  static readonly biometricAuthType = fields.biometricAuthType;

  /** For `selectSnapshot`. Not memoised, because the answer changes with the time while the state stays the same. */
  static sectionRequiresBiometricAuthentication(section: ProtectedSection) {
    return ({ biometrics }: { biometrics: BiometricsStateModel }) =>
      biometrics.protectedSections[section] === true && isBiometricAuthenticationRequired(biometrics);
  }
}
