import type { LocationPermission } from '@common/plugins/plugins.model';

/** Where the shop serves the library with which the phone reads a PDF. */
export const PDF_READER_PATH = '/phone/pdf/';

export type Platform = 'ios' | 'android';

/** How a link reaches the app: tapped as it is, resolved from a dynamic link, or kept from before the installation. */
export type LinkVia = 'plain' | 'dynamic' | 'deferred';

/** What the phone's owner has enrolled. */
export type Biometrics = 'face' | 'finger' | 'none';

export type CameraPermission = 'prompt' | 'granted' | 'denied';

/** Where the phone lies. */
export type Place = 'zurich' | 'bern' | 'geneva' | 'lugano';

export interface LocationSettings {
  place: Place;
  /** The location services of the whole phone. */
  enabled: boolean;
  permission: LocationPermission;
}

export interface LogEntry {
  time: number;
  kind: 'call' | 'event';
  plugin: string;
  name: string;
  /** The call's options or the event's data, without secrets. */
  data: unknown;
}

/** What a person can do to the phone, for the drawer and for tests. */
export interface PhoneControls {
  pause: () => void;
  resume: () => void;
  /** Lasts as long as the tab, so that the app can be started offline. */
  setConnected: (connected: boolean) => void;
  openLink: (url: string, via?: LinkVia) => void;
  /** Throws on an iPhone, which has no such button. */
  pressBack: () => void;
  setKeyboard: (enabled: boolean) => void;
  setBiometrics: (enrolled: Biometrics) => void;
  setLocation: (change: Partial<LocationSettings>) => void;
  setCameraPermission: (given: CameraPermission) => void;
  allowPush: (allowed: boolean) => void;
  /** Only an iPhone can be without it. */
  installGoogleMaps: (installed: boolean) => void;
  /** Oldest first. */
  readonly log: readonly LogEntry[];
}

declare global {
  interface Window {
    phone: PhoneControls;
  }
}
