import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import { FileSharer } from '@common/plugins/plugins';
import { ignore } from '@common/utils/ignore';
import { mergeMap, type Observable, Subject, throttleTime } from 'rxjs';

const PDF = 'application/pdf';
const SHARE_THROTTLE_MS = 1000;

/** Documents travel as data URLs, which is what the phone's share sheet needs. */
@Injectable({ providedIn: 'root' })
export class PdfViewerService {
  private readonly http = inject(HttpClient);
  private readonly dropAfterLogout = injectDropAfterLogout();
  private readonly shares$ = new Subject<{ pdf: string; fileName: string }>();

  constructor() {
    this.shares$
      .pipe(throttleTime(SHARE_THROTTLE_MS))
      .subscribe(({ pdf, fileName }) => handlePDFSharing(pdf, fileName));
  }

  getPDF(url: string): Observable<string> {
    return this.http
      .get(url, { headers: { Accept: PDF }, responseType: 'blob' })
      .pipe(mergeMap(blobToBase64), this.dropAfterLogout);
  }

  sharePDF(pdf: string, fileName: string): void {
    this.shares$.next({ pdf, fileName });
  }
}

export const contentOf = (dataUrl: string) => dataUrl.slice(dataUrl.indexOf(',') + 1);

/** The plugin also fails when the person closes the share sheet, so a failure is nothing to tell. */
function handlePDFSharing(pdf: string, fileName: string): void {
  FileSharer.share({ filename: `${fileName}.pdf`, base64Data: contentOf(pdf), contentType: PDF }).catch(ignore);
}

function blobToBase64(blob: Blob | null): Promise<string> {
  return new Promise((resolve, reject) => {
    if (!blob?.size) return reject(new Error('The document is empty.'));
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(new Error('The document cannot be read.'));
    reader.readAsDataURL(blob);
  });
}
