import type { Store } from '../store';
import type { Report } from './reports.model';

const KEPT_REPORTS = 200;
/** A full log can weigh megabytes, and the drawer is for a glance. */
const KEPT_CHARACTERS = 20_000;

type Finding = Omit<Report, 'id' | 'time'>;

interface EnvelopeLine {
  type?: unknown;
  message?: unknown;
  exception?: { values?: ({ type?: unknown; value?: unknown } | null)[] };
}

export function keepReport(store: Store, finding: Finding): void {
  const id = (store.reports.at(-1)?.id ?? 0) + 1;
  store.reports = [...store.reports, { id, time: store.now(), ...finding }].slice(-KEPT_REPORTS);
}

/** `pairs` is "key=value;key=value;", still percent-encoded. */
export function readConversion(pairs: string): Finding {
  const detail = Object.fromEntries(new URLSearchParams(pairs.replaceAll(';', '&')));
  return { kind: 'conversion', title: detail['cat'] ?? 'Conversion', detail };
}

/** Each item of an envelope follows a line that names its type. Session counts and timings are no crashes. */
export function readEnvelope(envelope: string): Finding[] {
  const lines = envelope.split('\n').map(parseLine);
  return lines.flatMap((line, index): Finding[] =>
    line && lines[index - 1]?.type === 'event' ? [{ kind: 'crash', title: titleOf(line), detail: line }] : [],
  );
}

/** `form` is a multipart body with one file. */
export function readAttachment(eventId: string, form: string): Finding {
  const start = form.indexOf('\r\n\r\n');
  const content = start < 0 ? form : form.slice(start + 4, form.lastIndexOf('\r\n--'));
  const title = /filename="([^"]+)"/.exec(form)?.[1] ?? 'Attachment';
  return { kind: 'attachment', title, detail: { eventId, content: content.slice(0, KEPT_CHARACTERS) } };
}

function parseLine(line: string): EnvelopeLine | null {
  try {
    return JSON.parse(line) as EnvelopeLine | null;
  } catch {
    return null;
  }
}

function titleOf({ exception, message }: EnvelopeLine): string {
  // Causes come first, the error that was thrown last.
  const thrown = Array.isArray(exception?.values) ? exception.values.at(-1) : undefined;
  const words = thrown ? [thrown.type, thrown.value] : [message];
  return words.filter((word) => typeof word === 'string').join(': ') || 'Crash report';
}
