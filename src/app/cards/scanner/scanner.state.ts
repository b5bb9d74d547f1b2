import { Injectable } from '@angular/core';
import { type ProductDetailPayload, ProductType } from '@app/product/product.model';
import { TrackScanBarcode } from '@app/shell/analytics/analytics.actions';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { Action, State, type StateContext } from '@ngxs/store';
import { EMPTY } from 'rxjs';
import { HandleScannedProduct } from './scanner.actions';
import { ScannerProductHandling } from './scanner.model';

/** Holds nothing: it leads from a scanned product to its page. */
@State({ name: 'scanner_vemoapp', defaults: {} })
@Injectable()
export class ScannerState {
  @Action(HandleScannedProduct)
  handleScannedProduct(ctx: StateContext<object>, { payload }: HandleScannedProduct) {
    const { product, productHandling, scanPayload } = payload;
    ctx.dispatch(new TrackScanBarcode({ code: scanPayload.barcode, product }));
    if (productHandling !== ScannerProductHandling.product_detail) return EMPTY;

    const path = product.productType === ProductType.PIM ? '/p/offline/' : '/p/';
    const productDetailPayload: ProductDetailPayload = { product, reloadFromApi: false };
    return ctx.dispatch(
      new NavigateToPage({
        route: { url: path + encodeURIComponent(product.code), routeType: RouteType.DetailPage },
        options: { animationDirection: 'forward', state: { data: { productDetailPayload } } },
      }),
    );
  }
}
