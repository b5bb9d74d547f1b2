import { inject } from '@angular/core';
import type { RedirectType } from '@app/auth/auth.model';
import { AuthSelectors } from '@app/auth/auth.selectors';
import { AuthService } from '@app/auth/auth.service';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { DeviceSelectors } from '@common/device/device.selectors';
import { Store } from '@ngxs/store';

/** Builds the address of a page of the web site that knows the customer, if one is signed in. */
export function injectWebSitePageUrl() {
  const store = inject(Store);
  return (redirectType: RedirectType) =>
    AuthService.buildMobileAppLoginUrl({
      language: store.selectSnapshot(I18nSelectors.currentLang),
      access_token: store.selectSnapshot(AuthSelectors.accessToken),
      device_id: store.selectSnapshot(DeviceSelectors.uuid),
      redirectType,
    });
}
