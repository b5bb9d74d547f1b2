import { withoutSecrets } from '@common/recording/without-secrets';
import type { LogEntry } from '../phone.model';

const MAX_ENTRIES = 1000;

export const log: LogEntry[] = [];

export function record({ data, ...entry }: Omit<LogEntry, 'time'>) {
  log.push({ time: Date.now(), ...entry, data: withoutSecrets(data) });
  if (log.length > MAX_ENTRIES) log.shift();
}
