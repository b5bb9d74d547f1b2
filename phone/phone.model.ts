export type Platform = 'ios' | 'android';

/** How a link reaches the app: tapped as it is, resolved from a dynamic link, or kept from before the installation. */
export type LinkVia = 'plain' | 'dynamic' | 'deferred';

/** What the phone's owner has enrolled. */
export type Biometrics = 'face' | 'finger' | 'none';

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
  /** Oldest first. */
  readonly log: readonly LogEntry[];
}

declare global {
  interface Window {
    phone: PhoneControls;
  }
}
