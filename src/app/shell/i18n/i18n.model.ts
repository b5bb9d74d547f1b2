export const LANGUAGE_CODES = ['de', 'fr', 'it', 'en'] as const;
export type Language = (typeof LANGUAGE_CODES)[number];

export interface Message {
  code: string;
  language: Language;
  /** By the server's clock. */
  lastModified: number;
  value: string;
}

export interface MessageList {
  messages: Message[];
}

export interface LanguageTranslations {
  language: Language;
  /** When the texts were last refreshed, by the phone's clock. */
  lastModified: number;
  /** The newest message seen, by the server's clock. */
  lastModifiedMaxServerTimestamp: number;
  translations: Record<string, string>;
  /** The build whose shipped texts the two times start from. */
  lastBuild?: number;
}
