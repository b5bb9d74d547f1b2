/*
 * Builds one tracking request from snapshots of the device, screen, account and language states
 * and hands it to the footprint service. Without a configured host or a real device, nothing is
 * sent. No error is caught here, so callers have to deal with a rejection, as AnalyticsState does
 * with ignore.
 */
import { inject, Injectable } from '@angular/core';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { SETTINGS } from '@app/core/environment/settings';
import { DEVICE } from '@common/device/device.selectors';
import { Advertising } from '@common/plugins/plugins';
import { Store } from '@ngxs/store';
import { I18nSelectors } from '../i18n/i18n.selectors';
import { FloodlightFootprintService } from '../in-app-browser/floodlight-footprint.service';
import type { FloodlightCategory } from './analytics.model';
import { ANALYTICS } from './analytics.selectors';

const BRAND = 'vemo-supermarkt';
const SWISS_LANGUAGES = ['de', 'fr', 'it'];

/** Tells the advertising service that the app was started or that somebody signed in. */
@Injectable({ providedIn: 'root' })
export class ConversionService {
  private readonly store = inject(Store);
  private readonly footprint = inject(FloodlightFootprintService);

  /** Rejects when the advertising id cannot be read. */
  async report(category: FloodlightCategory): Promise<void> {
    const { isRealDevice, platform } = this.store.selectSnapshot(DEVICE);
    // The advertising id is personal: it is read only when there is somebody to send it to.
    if (!SETTINGS.conversionHost || !isRealDevice) return;

    // Taken before the wait below, so that the request describes the moment of the call even if
    // the person moves on meanwhile.
    const { screenType, screenName } = this.store.selectSnapshot(ANALYTICS);
    const account = this.store.selectSnapshot(UserSelectors.account);
    const language = this.store.selectSnapshot(I18nSelectors.currentLang);
    const advertising = await Advertising.getAdvertisingIdentifier();

    // A Swiss language gets a prefix, de becoming ch-de, while en stays en. A platform other than
    // ios counts as Android, and a missing identifier is sent as empty text.
    this.footprint.sendUserTrackingRequest(
      Object.entries({
        u1: account ? 'registered' : 'anonymous',
        u2: this.footprint.ffoidParamValue(account) ?? '',
        u3: SWISS_LANGUAGES.includes(language) ? `ch-${language}` : language,
        u4: screenType,
        u5: '',
        u8: screenName,
        u15: BRAND,
        u27: platform === 'ios' ? 'iOS' : 'Android',
        u30: BRAND,
        dc_rdid: advertising?.advertisingIdentifier ?? '',
        dc_lat: 0,
        tag_for_child_directed_treatment: 0,
        ordString: Math.random() * 1e13,
        type: 'interact',
        src: SETTINGS.advertiserId,
        cat: category,
      }),
    );
  }
}
