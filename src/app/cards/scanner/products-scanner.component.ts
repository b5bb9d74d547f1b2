import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { LegalLinksService } from '@app/core/environment/legal-links.service';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import type { Product } from '@app/product/product.model';
import { ProductsService } from '@app/product/products.service';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { TrackScanBarcode } from '@app/shell/analytics/analytics.actions';
import { DismissLoadingSpinner, DisplayLoadingSpinner } from '@app/shell/app/app.actions';
import { DeepLinksService } from '@app/shell/deep-links/deep-links.service';
import { IabPostClose } from '@app/shell/in-app-browser/in-app-browser.actions';
import { InAppBrowserSelectors } from '@app/shell/in-app-browser/in-app-browser.selectors';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { NetworkSelectors } from '@common/network/network.selectors';
import { StopScanner } from '@common/scan/scan.actions';
import type { ScanResult } from '@common/scan/scan.model';
import { Symbology } from '@common/scan/symbology.model';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { finalize, from, mergeMap, type Observable, switchMap, tap, timer } from 'rxjs';
import { Camera } from './camera';
import { HandleScannedProduct } from './scanner.actions';
import { ScannerProductHandling, type ScanPayload } from './scanner.model';

const { resumeScannerAfterError } = ENVIRONMENT.SCANDIT.settings;
/** Time to take the product away from the camera. */
const NEXT_PRODUCT_AFTER_MS = 400;

/** Scans a product's barcode or a link's QR code, as a page or as a modal. */
@Component({
  selector: 'products-scanner',
  template: `
    <ion-header>
      <app-header
        title="app.productsScanner.title"
        titleStartButton="app.general.close"
        [disabledStartButton]="!camera.isSetUp()"
        (clickStartButton)="camera.close()"
      />
    </ion-header>
    <div id="data-capture-view"></div>
    <footer>
      <h2>{{ 'app.productsScanner.subtitle' | translate }}</h2>
      <p>{{ 'app.productsScanner.text' | translate }}</p>
      <button type="button" class="link" (click)="goToPageDataPrivacy()">
        {{ 'app.productsScanner.link' | translate }}
      </button>
    </footer>
  `,
  styleUrl: './scanner.scss',
  imports: [HeaderComponent, IonHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductsScannerComponent extends ModalScreen {
  private readonly store = inject(Store);
  private readonly products = inject(ProductsService);
  private readonly deepLinks = inject(DeepLinksService);
  private readonly legalLinks = inject(LegalLinksService);

  /** Empty on the page, where the router clears every input that the address does not name. */
  readonly scannerProductHandling = input<ScannerProductHandling>();

  protected readonly camera = new Camera(1000);

  constructor() {
    super();
    this.camera.results$.pipe(switchMap((result) => this.handle(result))).subscribe(() => this.scanAgain());

    const actions$ = inject(Actions).pipe(takeUntilDestroyed());
    actions$.pipe(ofActionDispatched(IabPostClose)).subscribe(() => this.camera.start());
    // A navigation waits until the modal has gone.
    actions$.pipe(ofActionDispatched(NavigateToPage)).subscribe(() => this.closeModal());
  }

  ionViewDidEnter(): void {
    this.camera.enter();
  }

  ionViewWillLeave(): void {
    this.camera.leave();
  }

  protected goToPageDataPrivacy(): void {
    this.store.dispatch(new StopScanner());
    this.legalLinks.open('DATA_PRIVACY');
  }

  /** Emits when it is time to scan again, unless the result has led away from here. */
  private handle({ code, symbology }: ScanResult): Observable<unknown> {
    this.store.dispatch([new DisplayLoadingSpinner(), new StopScanner()]);
    const handled$ =
      symbology === Symbology.QR ? this.follow(code) : this.lookUp({ barcode: code, barcodeType: symbology });
    return handled$.pipe(
      this.camera.whileShown,
      finalize(() => this.dismissSpinner()),
    );
  }

  private follow(link: string): Observable<unknown> {
    return from(this.deepLinks._handleDeeplink(link).catch(() => '')).pipe(
      mergeMap((result) => {
        if (result === '') this.store.dispatch(new DisplayToast({ message: 'app.productsScanner.qrcode.notFound' }));
        // A link that opens another app leaves the person here, who must not be left with a dead camera.
        else this.dismissSpinner();
        return timer(resumeScannerAfterError);
      }),
    );
  }

  private lookUp(scanPayload: ScanPayload): Observable<unknown> {
    return this.products.getProductByBarcode(scanPayload).pipe(
      mergeMap((product) => {
        if (product) return this.handOn(product, scanPayload);
        return product === null ? this.reportUnknown(scanPayload.barcode) : this.reportFailure();
      }),
    );
  }

  private handOn(product: Product, scanPayload: ScanPayload): Observable<unknown> {
    const productHandling = this.scannerProductHandling() ?? ScannerProductHandling.product_detail;
    const opensPage = productHandling === ScannerProductHandling.product_detail;
    return this.store.dispatch(new HandleScannedProduct({ productHandling, product, scanPayload })).pipe(
      tap(() => this.dismissSpinner()),
      // A page that opens takes the person away long before this time is up.
      mergeMap(() => timer(opensPage ? resumeScannerAfterError : NEXT_PRODUCT_AFTER_MS)),
    );
  }

  private reportUnknown(code: string): Observable<unknown> {
    this.store.dispatch([
      new TrackScanBarcode({ code }),
      new DisplayToast({ message: 'app.productsScanner.notFound' }),
    ]);
    return timer(resumeScannerAfterError);
  }

  /** Whoever wants to know what is in a product must not take a dead spot for an unknown one. */
  private reportFailure(): Observable<unknown> {
    // Offline, the request pipeline has already said why.
    const isOnline = this.store.selectSnapshot(NetworkSelectors.isOnline);
    if (isOnline) this.store.dispatch(new DisplayToast({ message: 'app.general.errorOccured' }));
    return timer(resumeScannerAfterError);
  }

  /** Under a web page the camera stays off; it starts when that page closes. */
  private scanAgain(): void {
    if (!this.store.selectSnapshot(InAppBrowserSelectors.visible)) this.camera.start();
  }

  private dismissSpinner(): void {
    this.store.dispatch(new DismissLoadingSpinner());
  }
}
