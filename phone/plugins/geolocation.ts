import type { GeolocationPlugin } from '@capacitor/geolocation';
import type { DiagnosticPlugin } from '@common/plugins/plugins.model';
import { NativePlugin } from '../bridge/native-plugin';
import { remembered } from '../memory';
import type { LocationSettings, Place } from '../phone.model';
import { ask } from '../screen/system-ui';
import { pause, resume } from './app';
import { cameraPermission } from './camera';
import { pushSwitch } from './marketing-cloud';

const POSITIONS: Record<Place, { latitude: number; longitude: number }> = {
  zurich: { latitude: 47.3808, longitude: 8.5257 },
  bern: { latitude: 46.9545, longitude: 7.4395 },
  geneva: { latitude: 46.1952, longitude: 6.1489 },
  lugano: { latitude: 46.0165, longitude: 8.9561 },
};

export const locationSettings = remembered<LocationSettings>('location', {
  place: 'zurich',
  enabled: true,
  permission: 'not_determined',
});

export function setLocation(change: Partial<LocationSettings>) {
  locationSettings.value = { ...locationSettings.value, ...change };
}

const failure = (code: string, message: string) => Object.assign(new Error(message), { code });

async function askForLocation(title: string, message: string) {
  const answer = await ask({ title, message, answers: ['Don’t allow', 'Allow'] });
  if (answer) setLocation({ permission: answer === 'Allow' ? 'granted' : 'denied' });
}

/** The system asks once. After that only the settings change the answer. */
async function requestPermission() {
  if (locationSettings.value.permission === 'not_determined') {
    await askForLocation('Allow Vemo to use your location?', 'It is needed to find the stores near you.');
  }
  return locationSettings.value.permission;
}

export const geolocation = new NativePlugin<GeolocationPlugin>('Geolocation', {
  async getCurrentPosition() {
    if (!locationSettings.value.enabled) throw failure('OS-PLUG-GLOC-0007', 'Location services are off.');
    if ((await requestPermission()) !== 'granted') throw failure('OS-PLUG-GLOC-0003', 'Vemo may not use the location.');
    const unmeasured = { altitude: null, altitudeAccuracy: null, speed: null, course: null };
    const noCompass = { heading: null, magneticHeading: null, trueHeading: null, headingAccuracy: null };
    const coords = { ...POSITIONS[locationSettings.value.place], accuracy: 20, ...unmeasured, ...noCompass };
    return { timestamp: Date.now(), coords };
  },
});

export const diagnostic = new NativePlugin<DiagnosticPlugin>('Diagnostic', {
  isLocationEnabled: () => ({ enabled: locationSettings.value.enabled }),
  isLocationAuthorized: () => ({ authorized: locationSettings.value.permission === 'granted' }),
  getLocationAuthorizationStatus: () => ({ status: locationSettings.value.permission }),
  requestLocationAuthorization: async () => ({ status: await requestPermission() }),
  getCameraAuthorizationStatus: () => ({
    status: cameraPermission.value === 'prompt' ? 'not_determined' : cameraPermission.value,
  }),
  isRemoteNotificationsEnabled: () => ({ enabled: pushSwitch.value }),
  // The settings are another app, so Vemo is in the background meanwhile.
  switchToSettings() {
    pause();
    void askForLocation('Settings', 'May Vemo use your location?').then(resume);
  },
});
