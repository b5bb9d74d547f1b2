import { registerPlugin } from '@capacitor/core';
import type * as Plugin from './plugins.model';
import { notImplemented } from './web/not-implemented';

export const PersistentStorage = registerPlugin<Plugin.PersistentStoragePlugin>('PersistentStorage', {
  web: () =>
    import('./web/persistent-storage.web').then(({ PersistentStorageWeb }) => new PersistentStorageWeb('vemo')),
});

export const DevicePro = registerPlugin<Plugin.DeviceProPlugin>('DevicePro', {
  web: notImplemented<Plugin.DeviceProPlugin>({
    getLanguageCode: () => Promise.resolve({ value: navigator.language.replace(/-.*/, '').toLowerCase() }),
  }),
});

const phoneOnly = <T>(name: string) => registerPlugin<T>(name, { web: notImplemented() });

export const Advertising = phoneOnly<Plugin.AdvertisingPlugin>('Advertising');
export const AndroidIntent = phoneOnly<Plugin.AndroidIntentPlugin>('AndroidIntent');
export const BiometricPrompt = phoneOnly<Plugin.BiometricPromptPlugin>('BiometricPrompt');
export const BrowserPro = phoneOnly<Plugin.BrowserProPlugin>('BrowserPro');
export const Diagnostic = phoneOnly<Plugin.DiagnosticPlugin>('Diagnostic');
export const Facebook = phoneOnly<Plugin.FacebookPlugin>('Facebook');
export const FileSharer = phoneOnly<Plugin.FileSharerPlugin>('FileSharer');
export const Firebase = phoneOnly<Plugin.FirebasePlugin>('Firebase');
export const MarketingCloud = phoneOnly<Plugin.MarketingCloudPlugin>('MarketingCloud');
export const NativeSettings = phoneOnly<Plugin.NativeSettingsPlugin>('NativeSettings');
export const PdfViewer = phoneOnly<Plugin.PdfViewerPlugin>('PdfViewer');
export const RateApp = phoneOnly<Plugin.RateAppPlugin>('RateApp');
export const SecureStoragePlugin = phoneOnly<Plugin.SecureStorage>('SecureStoragePlugin');
export const SystemBrowser = phoneOnly<Plugin.SystemBrowserPlugin>('SystemBrowser');
