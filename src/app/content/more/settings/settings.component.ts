import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { BiometricAuthType } from '@app/auth/biometrics/biometrics.model';
import { BiometricSelectors } from '@app/auth/biometrics/biometrics.selectors';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { Store } from '@ngxs/store';
import { SubPageComponent } from '../sub-page.component';
import { SettingsDeviceComponent } from './settings-device.component';
import { SettingsFacebookComponent } from './settings-facebook.component';
import { SettingsLanguagesComponent } from './settings-languages.component';
import { SettingsSecurityComponent } from './settings-security.component';

/** Stores nothing itself: each section reads and changes the state or the plugin that owns its setting. */
@Component({
  selector: 'settings',
  template: `
    <app-sub-page heading="app.general.settings">
      @if (canProtect()) {
        <settings-security />
      }
      <settings-languages />
      <settings-facebook />
      <settings-device />
    </app-sub-page>
  `,
  imports: [
    SettingsDeviceComponent,
    SettingsFacebookComponent,
    SettingsLanguagesComponent,
    SettingsSecurityComponent,
    SubPageComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsComponent {
  private readonly store = inject(Store);
  private readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  private readonly biometricType = this.store.selectSignal(BiometricSelectors.biometricAuthType);

  protected readonly canProtect = computed(() => this.isLoggedIn() && this.biometricType() !== BiometricAuthType.None);
}
