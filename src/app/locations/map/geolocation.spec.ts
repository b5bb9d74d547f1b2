import { TestBed } from '@angular/core/testing';
import { DEVICE } from '@common/device/device.selectors';
import { startApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { GeolocationService } from './geolocation.service';

const BERN = { latitude: 46.95, longitude: 7.44 };

it.each<['ios' | 'android', string, object | undefined, number, string | undefined]>([
  ['ios', 'denied', BERN, 0, 'app.geolocate.error.locationDisabledForApp.title'],
  ['android', 'denied', BERN, 1, undefined],
  ['android', 'denied', undefined, 1, 'app.geolocate.error.locationDisabledForApp.title'],
  ['android', 'not_determined', BERN, 0, 'app.geolocate.error.locationDisabledForApp.title'],
])(
  'on %s with the permission %s, asks for the position at most once',
  async (platform, status, coords, asked, title) => {
    const app = await startApp();
    app.patchState(DEVICE, { platform, isRealDevice: true });
    let current = status;
    bridge.answer('Diagnostic.isLocationEnabled', () => ({ enabled: true }));
    bridge.answer('Diagnostic.isLocationAuthorized', () => ({ authorized: false }));
    bridge.answer('Diagnostic.getLocationAuthorizationStatus', () => ({ status: current }));
    bridge.answer('Diagnostic.requestLocationAuthorization', () => ({ status: (current = 'denied') }));
    bridge.answer('Geolocation.getCurrentPosition', () => (coords ? { coords } : Promise.reject(new Error('Denied'))));

    expect(await TestBed.inject(GeolocationService).geolocateUser()).toEqual(title ? undefined : BERN);
    expect(bridge.callsOf('Geolocation.getCurrentPosition')).toHaveLength(asked);
    expect(app.dialogs()[0]?.title).toBe(title);
  },
);
