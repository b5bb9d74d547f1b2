import { inject } from '@angular/core';
import { HandleScannedProduct } from '@app/cards/scanner/scanner.actions';
import { ScannerProductHandling } from '@app/cards/scanner/scanner.model';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { ProductsService } from '@app/product/products.service';
import { Symbology } from '@common/scan/symbology.model';
import { Store } from '@ngxs/store';
import { tap } from 'rxjs';

/** Does with a typed barcode what the scanner does with a read one, once the result is subscribed to. */
export function injectScanProduct() {
  const store = inject(Store);
  const products = inject(ProductsService);
  const productHandling = ScannerProductHandling.product_detail;

  return (barcode: string) => {
    const scanPayload = { barcode, barcodeType: Symbology.EAN13UPCA };
    return products.getProductByBarcode(scanPayload).pipe(
      tap((product) => {
        if (product) store.dispatch(new HandleScannedProduct({ productHandling, product, scanPayload }));
        else store.dispatch(new DisplayToast({ message: 'app.productsScanner.notFound' }));
      }),
    );
  };
}
