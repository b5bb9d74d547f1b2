import { LANGUAGE_CODES, type Language, type Message } from '@app/shell/i18n/i18n.model';
import { filesIn, read } from './files';

/** When the shipped texts and configuration count as taken from the server; the app asks for all that is newer. */
export const PRELOAD_TIME = 1678791918975;

export type Texts = Record<string, Partial<Record<Language, string>>>;

/**
 * Finds what begins like a known key, in single quotes or as the value of a plain attribute. Keys that are put
 * together at run time are not seen.
 */
function keyPattern(knownKeys: string[]): RegExp {
  const roots = new Set(knownKeys.map((key) => key.split('.')[0]));
  const dottedName = `(?:${[...roots].join('|')})(?:\\.[\\w-]+)+`;
  return new RegExp(`(?<=')${dottedName}(?=')|(?<=\\s(?!src|href)[\\w-]+=")${dottedName}(?=")`, 'g');
}

export const readTextFiles = (): Record<string, Texts> =>
  Object.fromEntries(filesIn('src', /\.texts\.json$/).map((path) => [path, JSON.parse(read(path)) as Texts]));

export const readSources = (): Record<string, string> =>
  Object.fromEntries(filesIn('src', /(?<!\.spec)\.(ts|html)$/).map((path) => [path, read(path)]));

/** The messages of one language, as the app ships them and the local shop serves them. */
export function messagesIn(language: Language, textFiles = readTextFiles()): Message[] {
  return Object.values(textFiles)
    .flatMap((texts) => Object.entries(texts))
    .map(([code, text]) => ({ code, language, lastModified: PRELOAD_TIME, value: text[language] ?? '' }));
}

export function findTextFaults(textFiles: Record<string, Texts>, sources: Record<string, string>): string[] {
  const faults: string[] = [];
  const homes = new Map<string, string>();
  for (const [path, texts] of Object.entries(textFiles)) {
    for (const [key, text] of Object.entries(texts)) {
      const missing = LANGUAGE_CODES.filter((language) => !text[language]?.trim());
      if (missing.length) faults.push(`${path}: "${key}" lacks ${missing.join(', ')}`);
      if (homes.has(key)) faults.push(`${path}: "${key}" is already in ${homes.get(key)}`);
      homes.set(key, path);
    }
  }
  const textKey = keyPattern([...homes.keys()]);
  for (const [path, source] of Object.entries(sources)) {
    for (const key of new Set(source.match(textKey))) {
      if (!homes.has(key)) faults.push(`${path}: "${key}" has no text`);
    }
  }
  return faults;
}
