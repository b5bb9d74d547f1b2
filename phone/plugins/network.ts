/*
 * Plays the phone's connection, which counts as up only while the switch is on and the browser is
 * online too. Both `setConnected` and the browser's own events lead to `reportStatus`, which
 * updates the shared `connected` that `getStatus` answers from.
 */
import type { ConnectionStatus, NetworkPlugin } from '@capacitor/network';
import { NativePlugin } from '../bridge/native-plugin';
import { remembered } from '../memory';
import { screen } from '../screen/screen';

export const networkSwitch = remembered('network', true, sessionStorage);

const isConnected = () => networkSwitch.value && navigator.onLine;
const status = (): ConnectionStatus => ({ connected, connectionType: connected ? 'wifi' : 'none' });

let connected = isConnected();

export const network = new NativePlugin<NetworkPlugin, { networkStatusChange: ConnectionStatus }>('Network', {
  getStatus: status,
});

/** Only changes what the plugin says; requests still get through. */
export function setConnected(on: boolean) {
  networkSwitch.value = on;
  reportStatus();
}

function reportStatus() {
  const wasConnected = connected;
  connected = isConnected();
  screen.classList.toggle('offline', !connected);
  // Only a real change is announced: with the switch off, a browser that goes offline leaves
  // `connected` false and emits nothing.
  if (connected !== wasConnected) network.emit('networkStatusChange', status());
}

addEventListener('online', reportStatus);
addEventListener('offline', reportStatus);
reportStatus();
