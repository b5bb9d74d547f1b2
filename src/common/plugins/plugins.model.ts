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

export type LocationPermission = 'not_determined' | 'granted' | 'denied';

/** After "denied_once" Android may ask again; after "denied" only the settings change the answer. */
export type PermissionStatus = LocationPermission | 'denied_once' | 'granted_when_in_use';

export interface DiagnosticPlugin {
  /** The phone's location services, whatever this app may do. */
  isLocationEnabled(): Promise<{ enabled: boolean }>;
  isLocationAuthorized(): Promise<{ authorized: boolean }>;
  getLocationAuthorizationStatus(): Promise<{ status: PermissionStatus }>;
  requestLocationAuthorization(options: { mode: 'when_in_use' }): Promise<{ status: LocationPermission }>;
  getCameraAuthorizationStatus(options: { externalStorage: boolean }): Promise<{ status: PermissionStatus }>;
  isRemoteNotificationsEnabled(): Promise<{ enabled: boolean }>;
  /** Opens the app's page in the phone's settings. */
  switchToSettings(): Promise<void>;
}

export interface BrowserProOpenOptions {
  tintColor?: string;
  headerLineColor?: string;
  closeButtonTitle?: string;
  /** With false, the page is still there when the window opens again. */
  resetBrowserAfterClose?: boolean;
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
  /** Drops the page, loaded or loading. */
  reset(): Promise<void>;
}

export interface FirebasePlugin extends Emits<{ deepLinkOpen: { url?: string } }> {
  logEvent(options: { name: string; parameters: Record<string, unknown> }): Promise<void>;
  setScreenName(options: { screenName: string }): Promise<void>;
  setUserId(options: { userId: string | null }): Promise<void>;
  setUserProperty(options: { name: string; value: string | null }): Promise<void>;
}

export interface FacebookPlugin extends Emits<{ deferredDeepLinkOpen: { url?: string } }> {
  getAutoLogAppEventsEnabled(): Promise<{ enabled: boolean }>;
  setAutoLogAppEventsEnabled(options: { enabled: boolean }): Promise<void>;
  setAdvertiserIDCollectionEnabled(options: { enabled: boolean }): Promise<void>;
}

export interface MarketingCloudPlugin {
  contactKey(): Promise<{ hasContactKey: boolean; contactKey?: string }>;
  deviceIdentifier(): Promise<{ hasDeviceIdentifier: boolean; deviceIdentifier?: string }>;
  deviceToken(): Promise<{ hasDeviceToken: boolean; deviceToken?: string }>;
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

export interface FileSharerPlugin {
  /** Offers a file to the phone's share sheet. Also fails when the sheet is closed without a choice. */
  share(options: { filename: string; base64Data: string; contentType: string }): Promise<void>;
}

export interface PdfViewerPlugin {
  /** Settles when the document is on the screen, or has failed to load. */
  open(options: { url: string; closeButtonTitle?: string; iosTextColor?: string }): Promise<void>;
}

export interface RateAppPlugin {
  requestReview(): Promise<void>;
}

export interface NativeSettingsPlugin {
  open(options: { optionAndroid: string; optionIOS: string }): Promise<void>;
}
