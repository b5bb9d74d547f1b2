import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ShowBiometricAuthDialog, ToggleBiometricsProtectedSections } from '@app/auth/biometrics/biometrics.actions';
import { BiometricAuthTypeMessages, type ProtectedSection } from '@app/auth/biometrics/biometrics.model';
import {
  BIOMETRICS,
  BiometricSelectors,
  isBiometricAuthenticationRequired,
} from '@app/auth/biometrics/biometrics.selectors';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { DeviceSelectors } from '@common/device/device.selectors';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';

interface Lock {
  section: ProtectedSection;
  label: string;
  confirmation: string;
}

const LOCKS: Lock[] = [
  {
    section: 'card_module',
    label: 'app.components.settingsSecurity.protectCard',
    confirmation: 'app.components.settingsSecurity.confirmationCard',
  },
  {
    section: 'checkout',
    label: 'app.components.settingsSecurity.protectCheckout',
    confirmation: 'app.components.settingsSecurity.confirmationCheckout',
  },
  {
    section: 'user_profile',
    label: 'app.components.settingsSecurity.protectAccount',
    confirmation: 'app.components.settingsSecurity.confirmationAccount',
  },
];

/** Which parts of the app open only after a check of face or finger. */
@Component({
  selector: 'settings-security',
  template: `
    <h2>{{ 'app.components.settingsSecurity.headerTitle' | translate }}</h2>
    <div class="group">
      @for (lock of locks(); track lock.section) {
        <ion-toggle
          justify="space-between"
          [checked]="protectedSections()[lock.section]"
          (ionChange)="toggleBiometricsProtectedSection(lock, $event.target)"
        >
          {{ lock.label | translate }}
        </ion-toggle>
      }
    </div>
    @if (methodName(); as name) {
      @let description = 'app.components.settingsSecurity.descriptionDisabled' | translate;
      <p class="note">{{ description.replace(placeholder, name | translate) }}</p>
    }
  `,
  styleUrl: './settings.scss',
  imports: [IonToggle, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsSecurityComponent {
  private readonly store = inject(Store);
  private readonly hasZelvoId = this.store.selectSignal(UserSelectors.isLoggedInWithZelvoId);
  private readonly biometricType = this.store.selectSignal(BiometricSelectors.biometricAuthType);
  private readonly platform = this.store.selectSignal(DeviceSelectors.platform);

  protected readonly placeholder = '{biometricType}';
  protected readonly protectedSections = this.store.selectSignal(BiometricSelectors.protectedSections);
  protected readonly locks = computed(() =>
    LOCKS.filter(({ section }) => section !== 'card_module' || this.hasZelvoId()),
  );
  protected readonly methodName = computed(() =>
    BiometricAuthTypeMessages.GET_OS_MESSAGE_STRING(this.biometricType(), this.platform()),
  );

  /** Only the phone's owner may change a lock, so a lock that is shut has to be opened first. */
  protected toggleBiometricsProtectedSection({ section, confirmation }: Lock, toggle: { checked: boolean }): void {
    const isProtected = toggle.checked;
    if (isProtected === this.protectedSections()[section]) return;

    this.store.dispatch(new ShowBiometricAuthDialog()).subscribe(() => {
      if (isBiometricAuthenticationRequired(this.store.selectSnapshot(BIOMETRICS))) {
        // The switch has moved by itself, and a binding whose value is unchanged would not move it back.
        toggle.checked = this.protectedSections()[section];
        return;
      }
      const message = isProtected ? confirmation : 'app.components.settingsSecurity.confirmationByDisabling';
      this.store.dispatch([
        new ToggleBiometricsProtectedSections({ [section]: isProtected }),
        new DisplayToast({ message, type: UiHintCssClass.Success }),
      ]);
    });
  }
}
