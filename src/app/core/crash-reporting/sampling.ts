import { StorageErrorName } from '@common/storage/storage.model';
import type { Event } from '@sentry/angular';
import { ENVIRONMENT } from '../environment/environment';
import { IpLockoutError } from '../ip-lockout/ip-lockout.model';

/** Rare enough, and telling enough, that every one of them is wanted. */
const ALWAYS_KEPT: unknown[] = [
  IpLockoutError,
  'DcEmptyResponseError',
  'DcEmptyObjectiveError',
  'DcEmptyChannelsError',
  'DcInitChannelsError',
  'DcInitObjectiveError',
  'DspEmptyResponseError',
  'GamePlayEmptyResponseError',
  'GoogleMapsScriptLoadError',
  'TokenLogoutResponseError',
  ...Object.values(StorageErrorName),
];

const drawn = (rate: number) => rate > 0 && Math.random() <= rate;

export function isEventSampled(event: Event): boolean {
  const rate: number = ENVIRONMENT.SENTRY_EVENT_SAMPLERATE;
  // An error's causes are listed before it, so its own name is not always the first.
  const isKept = event.exception?.values?.some(({ type }) => ALWAYS_KEPT.includes(type));
  return drawn(rate > 0 && isKept ? 1 : rate);
}

export const isTraceSampled = () => drawn(ENVIRONMENT.SENTRY_TRACING_SAMPLERATE);
