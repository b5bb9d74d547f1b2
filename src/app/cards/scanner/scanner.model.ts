import type { Symbology } from '@common/scan/symbology.model';

/** What a scanned product is for. */
export const ScannerProductHandling = {
  product_detail: 'product_detail',
  add_to_list: 'add_to_list',
  add_to_shoppinglist: 'add_to_shoppinglist',
} as const;
export type ScannerProductHandling = keyof typeof ScannerProductHandling;

export interface ScanPayload {
  barcode: string;
  barcodeType: Symbology;
}
