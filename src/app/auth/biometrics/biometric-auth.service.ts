import { inject, Injectable } from '@angular/core';
import { injectText } from '@common/i18n/text';
import { BiometricPrompt } from '@common/plugins/plugins';
import type { BiometricPromptOptions } from '@common/plugins/plugins.model';
import { Store } from '@ngxs/store';
import { catchError, defer, map, type Observable, of } from 'rxjs';
import { ShowBiometricAuthDialog } from './biometrics.actions';
import { BiometricAuthType, type ProtectedSection } from './biometrics.model';
import { BIOMETRICS, BiometricSelectors, isBiometricAuthenticationRequired } from './biometrics.selectors';

const METHODS: Partial<Record<string, BiometricAuthType>> = {
  face: BiometricAuthType.FaceRecognotion,
  finger: BiometricAuthType.FingerprintRecognition,
  biometric: BiometricAuthType.Biometric,
};

/** The phone's check of face or finger. Each stream gives one value and never fails. */
@Injectable({ providedIn: 'root' })
export class BiometricAuthService {
  private readonly store = inject(Store);
  private readonly text = injectText();

  getBiometricAuthenticationMethod(): Observable<BiometricAuthType> {
    return defer(() => BiometricPrompt.isAvailable()).pipe(
      map(({ method }) => METHODS[method] ?? BiometricAuthType.None),
      catchError(() => of(BiometricAuthType.None)),
    );
  }

  showBiometricAuthenticationDialog(options?: Partial<BiometricPromptOptions>): Observable<boolean> {
    const { text } = this;
    return defer(() =>
      BiometricPrompt.show({
        title: text('app.auth.biometric.dialog.title'),
        subtitle: '',
        description: text('app.auth.biometric.dialog.description'),
        fallbackButtonTitle: text('app.auth.biometric.dialog.fallback_button_title'),
        cancelButtonTitle: text('app.general.cancel'),
        disableBackup: false,
        ...options,
      }),
    ).pipe(
      map(() => true),
      catchError(() => of(false)),
    );
  }

  /** The gate before a section that can be protected: asks where it has to, and tells whether the way is free. */
  unlock(section: ProtectedSection): Observable<boolean> {
    if (!this.store.selectSnapshot(BiometricSelectors.sectionRequiresBiometricAuthentication(section))) return of(true);
    return this.store
      .dispatch(new ShowBiometricAuthDialog())
      .pipe(map(() => !isBiometricAuthenticationRequired(this.store.selectSnapshot(BIOMETRICS))));
  }
}
