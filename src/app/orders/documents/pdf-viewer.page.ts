import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { injectHandOver } from '@app/shared/hand-over';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { DeviceSelectors } from '@common/device/device.selectors';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { shareOutline } from 'ionicons/icons';
import { tap } from 'rxjs';
import { type DocumentHandOver, injectOrderPages } from '../order-pages';
import { OrdersService } from '../orders.service';
import { PdfPagesComponent } from './pdf-pages.component';
import { PdfViewerService } from './pdf-viewer.service';

@Component({
  selector: 'app-pdf-viewer',
  templateUrl: './pdf-viewer.page.html',
  styles: `
    .paper {
      position: relative;
      flex: 1;
      min-height: 0;
      overflow-y: auto;
      background: var(--vemo-canvas);
    }

    ion-spinner {
      position: absolute;
      inset: 0;
      margin: auto;
    }

    app-no-content-placeholder {
      margin-top: var(--vemo-space-6);
    }
  `,
  imports: [
    HeaderComponent,
    IonHeader,
    IonSpinner,
    LoadFailedComponent,
    NoContentPlaceholderComponent,
    PdfPagesComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdfViewerPageComponent {
  private readonly ordersService = inject(OrdersService);
  private readonly pdfViewerService = inject(PdfViewerService);
  private readonly orderPages = injectOrderPages();
  private readonly orderId = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';
  private readonly load = new LoadStatus();

  protected readonly shareIcon = shareOutline;
  /** A plain browser has no share sheet, and the button would do nothing. */
  protected readonly canShare = inject(Store).selectSignal(DeviceSelectors.getIsRealDevice);
  /** Missing when the page is opened by its address alone. */
  protected readonly document = injectHandOver<DocumentHandOver>().data;
  protected readonly pdf = linkedSignal<DocumentHandOver | undefined, string | undefined>({
    source: this.document,
    computation: () => undefined,
  });
  protected readonly drawing = signal<'waiting' | 'shown' | 'broken'>('waiting');
  protected readonly isShown = computed(() => !!this.pdf() && this.drawing() === 'shown');
  protected readonly hasFailed = computed(() => this.drawing() === 'broken' || (this.load.hasFailed() && !this.pdf()));

  ionViewWillEnter(): void {
    this.loadDocument();
  }

  protected loadDocument(): void {
    const document = this.document();
    if (!document) return;
    if (this.hasFailed()) {
      this.pdf.set(undefined);
      this.drawing.set('waiting');
    }
    const url = this.ordersService.makePdfUrl(this.orderId, document.pdfType);
    void this.load.follow(this.pdfViewerService.getPDF(url).pipe(tap((pdf) => this.pdf.set(pdf))));
  }

  protected share(): void {
    const pdf = this.pdf();
    if (pdf) this.pdfViewerService.sharePDF(pdf, this.document()?.fileName ?? 'vemo_pdf');
  }

  protected openOrder(): void {
    this.orderPages.openDetails(this.orderId);
  }
}
