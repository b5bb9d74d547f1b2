import { InjectionToken } from '@angular/core';

export interface CommonI18nOptions {
  supportedLanguages: string[];
  defaultLanguage: string;
  /** The folder of the shipped files, one for each language. */
  preloadedPath: string;
  baseUrl: string;
  getUrl: string;
  /** Milliseconds for which fetched translations stay fresh. */
  cacheDuration: number;
  useLocalI18nOnly: boolean;
  errorHandler: (error: unknown) => void;
}

export const COMMON_I18_MODULE_OPTIONS = new InjectionToken<CommonI18nOptions>('COMMON_I18_MODULE_OPTIONS');
