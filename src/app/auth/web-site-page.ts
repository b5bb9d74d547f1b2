import { inject } from '@angular/core';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { DeviceSelectors } from '@common/device/device.selectors';
import { Store } from '@ngxs/store';
import type { RedirectType } from './auth.model';
import { AuthSelectors } from './auth.selectors';
import { AuthService } from './auth.service';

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
