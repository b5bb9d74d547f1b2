import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { elapse, startApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { SettingsDeviceComponent } from './settings-device.component';
import { SettingsFacebookComponent } from './settings-facebook.component';

async function show(section: Type<unknown>): Promise<HTMLElement> {
  const fixture = TestBed.createComponent(section);
  await elapse();
  fixture.detectChanges();
  return fixture.nativeElement as HTMLElement;
}

it.each([
  ['not_determined', 'notApplicable'],
  ['denied_once', 'notAuthorized'],
  ['denied', 'notAuthorized'],
  ['granted', 'authorized'],
  ['granted_when_in_use', 'byRequest'],
  ['something new', 'notAuthorized'],
])('shows the answer "%s" as %s, also when the other calls fail', async (status, text) => {
  await startApp();
  bridge.answer('Diagnostic.getLocationAuthorizationStatus', () => Promise.resolve({ status }));
  bridge.fail('Diagnostic.getCameraAuthorizationStatus');
  bridge.fail('Diagnostic.isRemoteNotificationsEnabled');

  const section = await show(SettingsDeviceComponent);

  const shown = [...section.querySelectorAll('dd')].map(({ textContent }) => textContent.split('.').at(-1));
  expect(shown).toEqual([text, 'notAuthorized', 'notAuthorized']);
});

it('takes the advertising switch back, with the half that the plugin had accepted, when it refuses', async () => {
  const app = await startApp();
  bridge.answer('Facebook.getAutoLogAppEventsEnabled', () => Promise.resolve({ enabled: true }));
  bridge.fail('Facebook.setAdvertiserIDCollectionEnabled');
  const toggle = (await show(SettingsFacebookComponent)).querySelector('ion-toggle') as HTMLIonToggleElement;

  toggle.checked = true;
  toggle.dispatchEvent(new CustomEvent('ionChange'));
  await elapse();

  expect(toggle.checked).toBe(false);
  expect(bridge.callsOf('Facebook.setAutoLogAppEventsEnabled')).toEqual([{ enabled: false }, { enabled: true }]);
  expect(app.toasts()).toEqual([{ message: 'app.general.errorOccured' }]);
});
