import type { Product } from '@app/product/product.model';
import type { ScannerProductHandling, ScanPayload } from './scanner.model';

/** The scanner is stopped meanwhile. Unless the product's page opens, it starts again by itself. */
export class HandleScannedProduct {
  static readonly type = '[Scanner] handle scanned product';
  constructor(
    readonly payload: { productHandling: ScannerProductHandling; product: Product; scanPayload: ScanPayload },
  ) {}
}
