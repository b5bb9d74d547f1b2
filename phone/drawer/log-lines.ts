import { withoutSecrets } from '@common/recording/without-secrets';
import type { LogEntry } from '../phone.model';

export const TOPICS = {
  all: 'All',
  analytics: 'Analytics',
  push: 'Push',
  browser: 'Browser',
  storage: 'Storage',
  system: 'System',
  reports: 'Reports',
};

export type Topic = keyof typeof TOPICS;

/** Something the app told a tracking or crash-report service, as the shop lists it. */
export interface ShopReport {
  id: number;
  time: number;
  kind: string;
  title: string;
  detail: unknown;
}

export interface LogLine {
  time: number;
  topic: Topic;
  title: string;
  source: string;
  detail: unknown;
}

const TOPIC_OF_PLUGIN: Record<string, Topic> = {
  Advertising: 'analytics',
  Facebook: 'analytics',
  Firebase: 'analytics',
  MarketingCloud: 'push',
  Browser: 'browser',
  BrowserPro: 'browser',
  SystemBrowser: 'browser',
  PersistentStorage: 'storage',
  Preferences: 'storage',
  SecureStoragePlugin: 'storage',
};

export function lineOfEntry({ time, kind, plugin, name, data }: LogEntry): LogLine {
  const topic = TOPIC_OF_PLUGIN[plugin] ?? 'system';
  return { time, topic, title: gist(data) || name, source: `${plugin} ${kind} · ${name}`, detail: data };
}

export function lineOfReport({ time, kind, title, detail }: ShopReport): LogLine {
  return { time, topic: 'reports', source: `Shop · ${kind}`, ...withoutSecrets({ title, detail }) };
}

/** Texts speak for themselves (an event's name, an address, a key); numbers and flags need their field's name. */
function gist(data: unknown): string {
  return Object.entries((data ?? {}) as Record<string, unknown>)
    .flatMap(([field, value]) => {
      if (typeof value === 'number' || typeof value === 'boolean') return `${field}: ${value}`;
      return typeof value === 'string' ? value : [];
    })
    .join(' · ');
}
