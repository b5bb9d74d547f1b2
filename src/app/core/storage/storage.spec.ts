import { TestBed } from '@angular/core/testing';
import { SetShopUsername } from '@app/auth/biometrics/biometrics.actions';
import { MarkSitewideBannerDismissed } from '@app/shell/preferences/preferences.actions';
import { StateStorageBus } from '@common/storage/state-storage-bus';
import { elapse, startApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { firstValueFrom } from 'rxjs';
import { SetSentryBreadcrumb } from '../notifications/notifications.actions';
import { SecureStorageService } from './secure-storage.service';
import { STORED_DATA } from './storage-keys';

it('lists every state that is read from storage, and which of them are encrypted', async () => {
  await startApp();
  const keys = bridge.callsOf<{ key: string }>('PersistentStorage.get').map(({ key }) => key.replace('STATE_', ''));
  expect(keys.toSorted()).toEqual(Object.keys(STORED_DATA.states).sort());

  // The magazine's store is a single value, which its state writes by itself.
  const wholeStates = keys.filter((key) => key !== 'filter_location_actionsmagazin');
  await Promise.all(wholeStates.map((key) => TestBed.inject(StateStorageBus).write(key)));
  const encrypted = bridge.callsOf('PersistentStorage.set').filter((write) => write['encrypted']);
  const listed = Object.entries(STORED_DATA.states).filter(([, entry]) => 'encrypted' in entry);
  expect(new Set(encrypted.map(({ key }) => key))).toEqual(new Set(listed.map(([key]) => `STATE_${key}`)));
});

it('keeps the login in the secure store, and never quotes a damaged one', async () => {
  const actions = (await startApp()).watch(SetShopUsername, SetSentryBreadcrumb);
  const secureStorage = TestBed.inject(SecureStorageService);
  const readLogin = () => firstValueFrom(secureStorage.getLoginCredentials());
  bridge.fail('SecureStoragePlugin.get');
  expect(await readLogin()).toBeNull();

  secureStorage.saveLoginCredentials('anna', 'SECRET');
  bridge.answer('SecureStoragePlugin.get', () => bridge.callsOf('SecureStoragePlugin.set')[0]);
  expect(await readLogin()).toEqual({ username: 'anna', password: 'SECRET' });

  bridge.answer('SecureStoragePlugin.get', () => ({ value: 'SECRET"}' }));
  expect(await readLogin()).toBeNull();
  expect(actions).toEqual([
    { username: 'anna' },
    { payload: { action: 'Function => parseLoginCredentials', message: 'SyntaxError' } },
  ]);
});

it('writes a change that still waits when the app pauses', async () => {
  const app = await startApp();
  app.store.dispatch(new MarkSitewideBannerDismissed('sale'));
  bridge.emit('App.appStateChange', { isActive: false });
  await elapse();
  expect(bridge.stored.get('STATE_preferences')).toContain('sale');
});
