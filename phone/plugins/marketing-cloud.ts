/*
 * Answers the app's push messaging calls from remembered values: the contact key and the
 * attributes that the app sets are what it reads back. The device's identifier and its push token
 * are two installation ids under separate names. `allowPush` sets the switch on which the token
 * depends.
 */
import type { MarketingCloudPlugin } from '@common/plugins/plugins.model';
import { ignore } from '@common/utils/ignore';
import { NativePlugin } from '../bridge/native-plugin';
import { installationId, remembered } from '../memory';

const contactKey = remembered('push.contact-key', '');
const attributes = remembered<Record<string, string>>('push.attributes', {});

export const pushSwitch = remembered('push.allowed', true);

export function allowPush(allowed: boolean) {
  pushSwitch.value = allowed;
}

export const marketingCloud = new NativePlugin<MarketingCloudPlugin>('MarketingCloud', {
  contactKey: () => ({ hasContactKey: !!contactKey.value, contactKey: contactKey.value }),
  deviceIdentifier: () => ({ hasDeviceIdentifier: true, deviceIdentifier: installationId('push.device-id') }),
  // The switch is read at each call, so a change shows when the app next asks; no event announces
  // it.
  deviceToken: () =>
    pushSwitch.value ? { hasDeviceToken: true, deviceToken: installationId('push.token') } : { hasDeviceToken: false },
  setContactKey({ value }) {
    contactKey.value = value;
  },
  getAttribute: ({ name }) => ({ attribute: attributes.value[name] }),
  setAttribute({ name, value }) {
    // Copies the other attributes: setting `b` on `{ a: '1' }` keeps `a`, while a name set twice
    // keeps the last value.
    attributes.value = { ...attributes.value, [name]: value };
  },
  // Granted without asking: a dialog would stand in the way of every fresh start.
  requestPermissions: ignore,
});
