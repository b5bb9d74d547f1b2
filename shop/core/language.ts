/*
 * Holds a text once per language, given as German, French, Italian, English.
 */
import type { Language } from '@app/shell/i18n/i18n.model';

export type Localized = Record<Language, string>;

export const say = (de: string, fr: string, it: string, en: string): Localized => ({ de, fr, it, en });
