import type { Symbology } from './symbology.model';

export const ScanCodeType = {
  UNKNOWN: 'UNKNOWN',
  URL: 'URL',
  GIFTCARD: 'GIFTCARD',
  ZELVO: 'ZELVO',
  EMPLOYEE_DISCOUNT_CARD: 'EMPLOYEE_DISCOUNT_CARD',
  /** Only to start the scanner with; no result has this type. */
  PRODUCT: 'PRODUCT',
} as const;
export type ScanCodeType = keyof typeof ScanCodeType;

export const ScanStatus = { ACTIVE: 'ACTIVE', PAUSED: 'PAUSED', CLOSED: 'CLOSED' } as const;
export type ScanStatus = keyof typeof ScanStatus;

export interface ScanResult {
  code: string;
  symbology: Symbology;
  /** ISO 8601, so that it is the same before and after it was stored. */
  date: string;
  codeType: ScanCodeType;
  readableName?: string;
}

export interface ScannerConfiguration {
  /** In pixels of the web view. */
  rect: { origin: { x: number; y: number }; size: { width: number; height: number } };
  startScanImmediately: boolean;
  autoCloseAfterSuccessfullyScannedCode: boolean;
  /** Milliseconds after a result in which nothing is read. */
  delayBetweenScans: number;
  /** Fill the page's element with the id "data-capture-view" instead of `rect`. */
  experimental?: boolean;
}

export interface ScanOptions {
  /** Where the app itself serves the decoder's WebAssembly file. */
  decoderUrl: string;
}
