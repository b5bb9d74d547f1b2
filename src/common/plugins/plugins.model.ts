import type { PluginListenerHandle } from '@capacitor/core';

/** The retailer's own bridge plugins, as both sides of the bridge see them. The common ones come from `@capacitor/*`. */

interface Emits<Events> {
  addListener<Name extends keyof Events & string>(
    eventName: Name,
    listener: (event: Events[Name]) => void,
  ): Promise<PluginListenerHandle>;
}

export interface PersistentStoragePlugin {
  get(options: { key: string }): Promise<{ value: string | null }>;
  set(options: { key: string; value: string; encrypted: boolean }): Promise<void>;
  remove(options: { key: string }): Promise<void>;
  clear(): Promise<void>;
  keys(): Promise<{ keys: string[] }>;
  isMigrationCompleted(): Promise<{ completed: boolean }>;
  setMigrationCompleted(options: { completed: boolean }): Promise<void>;
}

export interface SecureStorage {
  /** Rejects when nothing is stored under the key. */
  get(options: { key: string }): Promise<{ value: string }>;
  set(options: { key: string; value: string }): Promise<{ value: boolean }>;
  remove(options: { key: string }): Promise<{ value: boolean }>;
  clear(): Promise<{ value: boolean }>;
}

export interface BiometricPromptOptions {
  title: string;
  subtitle: string;
  description: string;
  fallbackButtonTitle: string;
  cancelButtonTitle: string;
  /** The phone's passcode is not offered instead. */
  disableBackup: boolean;
}

export interface BiometricPromptPlugin {
  /** "face", "finger" or "biometric". Rejects on a phone where nothing is enrolled. */
  isAvailable(): Promise<{ method: string }>;
  /** Rejects when the check fails or is cancelled. */
  show(options: BiometricPromptOptions): Promise<void>;
}

export interface DeviceProPlugin {
  modelIdentifier(): Promise<{ modelIdentifier: string }>;
  ringerMode(): Promise<{ ringerMode: string }>;
  canVibrate(): Promise<{ canVibrate: boolean }>;
  getLanguageCode(): Promise<{ value: string }>;
}

export interface BrowserProOpenOptions {
  tintColor?: string;
  headerLineColor?: string;
  closeButtonTitle?: string;
}

export interface BrowserProEvents {
  loadstart: { url: string };
  loadstop: { url: string };
  loaderror: { url: string; message: string };
  /** The person closed the window; `close()` does not raise it. */
  close: Record<string, never>;
  /** An address that begins with an entry of the interceptor list; it was not loaded. */
  inAppBrowserInterceptor: { url: string };
}

export interface BrowserProPlugin extends Emits<BrowserProEvents> {
  setInterceptorList(options: { interceptorList: string[] }): Promise<void>;
  /** Loads the page whether or not the window is shown. */
  loadUrl(options: { url: string }): Promise<void>;
  open(options: BrowserProOpenOptions): Promise<void>;
  close(): Promise<void>;
  clearCookies(): Promise<void>;
}

export interface FirebasePlugin extends Emits<{ deepLinkOpen: { url?: string } }> {
  logEvent(options: { name: string; parameters: Record<string, unknown> }): Promise<void>;
  setScreenName(options: { screenName: string }): Promise<void>;
  setUserId(options: { userId: string }): Promise<void>;
  setUserProperty(options: { name: string; value: string }): Promise<void>;
}

export type FacebookPlugin = Emits<{ deferredDeepLinkOpen: { url?: string } }>;

export interface MarketingCloudPlugin {
  contactKey(): Promise<{ hasContactKey: boolean }>;
  deviceIdentifier(): Promise<{ hasDeviceIdentifier: boolean; deviceIdentifier?: string }>;
  setContactKey(options: { value: string }): Promise<void>;
  setAttribute(options: { name: string; value: string }): Promise<void>;
  getAttribute(options: { name: string }): Promise<{ attribute?: string }>;
  requestPermissions(): Promise<void>;
}

export interface AdvertisingPlugin {
  getAdvertisingIdentifier(): Promise<{ advertisingIdentifier?: string } | undefined>;
}

export interface SystemBrowserPlugin {
  open(options: { url: string }): Promise<void>;
}

export interface AndroidIntentPlugin {
  startActivity(options: { action: string; extras: Record<string, string> }): Promise<void>;
}

export interface RateAppPlugin {
  requestReview(): Promise<void>;
}

export interface NativeSettingsPlugin {
  open(options: { optionAndroid: string; optionIOS: string }): Promise<void>;
}
