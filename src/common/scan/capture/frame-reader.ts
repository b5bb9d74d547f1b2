import type { BarcodeFormat, DetectedBarcode } from 'barcode-detector/ponyfill';
import { Symbology } from '../symbology.model';
import type { Barcode } from './barcode';
import type { DecoderAnswer, DecoderRequest } from './decoder.worker';

/** The decoder tells some members of a family apart, such as a book's EAN-13. */
const READABLE: { symbology: Symbology; name: string; formats: BarcodeFormat[] }[] = [
  { symbology: Symbology.EAN13UPCA, name: 'EAN-13/UPC-A', formats: ['ean_13', 'upc_a', 'isbn'] },
  { symbology: Symbology.EAN8, name: 'EAN-8', formats: ['ean_8'] },
  { symbology: Symbology.UPCE, name: 'UPC-E', formats: ['upc_e'] },
  { symbology: Symbology.Code128, name: 'Code 128', formats: ['code_128'] },
  { symbology: Symbology.InterleavedTwoOfFive, name: 'Interleaved 2 of 5', formats: ['itf', 'itf_14'] },
  { symbology: Symbology.QR, name: 'QR Code', formats: ['qr_code'] },
  { symbology: Symbology.DataMatrix, name: 'Data Matrix', formats: ['data_matrix'] },
];

export const readableNameOf = (symbology: Symbology) => READABLE.find((kind) => kind.symbology === symbology)?.name;

/** Pixels. A card's long number still has two to its thinnest bar, and the decoder's time grows with the area. */
const REDUCED_SIDE = 560;

/** Finds the barcodes in what a video shows right now. */
export class FrameReader {
  private readonly canvas = document.createElement('canvas');
  /** Decoding a frame takes a slow phone a tenth of a second, for which the screen must not stand still. */
  private worker?: Worker;
  /** A frame from before a pause may still be with the worker when the camera is back. */
  private busy = false;
  /** Every other frame is read at the camera's full size, which a code held at a distance needs. */
  private atFullSize = false;

  constructor(private readonly decoderUrl: string) {}

  async read(video: HTMLVideoElement, symbologies: readonly Symbology[]): Promise<Barcode[]> {
    const wanted = READABLE.filter(({ symbology }) => symbologies.includes(symbology));
    const frame = wanted.length && !this.busy ? this.middleOf(video) : undefined;
    if (!frame) return [];

    const found = await this.decode(
      frame,
      wanted.flatMap(({ formats }) => formats),
    );
    // The size that has found something is kept, so that the next frame can confirm it.
    if (!found.length) this.atFullSize = !this.atFullSize;
    return found.flatMap(({ rawValue, format, cornerPoints }) => {
      const kind = wanted.find(({ formats }) => formats.includes(format));
      const corners = cornerPoints.map(({ x, y }) => ({ x: x / frame.width, y: y / frame.height }));
      return kind && rawValue ? [{ code: rawValue, symbology: kind.symbology, corners }] : [];
    });
  }

  private async decode(frame: ImageData, formats: BarcodeFormat[]): Promise<DetectedBarcode[]> {
    const worker = (this.worker ??= new Worker(new URL('./decoder.worker.ts', import.meta.url), { type: 'module' }));
    const request: DecoderRequest = { frame, formats, decoderUrl: new URL(this.decoderUrl, document.baseURI).href };
    const { port1, port2 } = new MessageChannel();
    this.busy = true;
    const answer = await new Promise<DecoderAnswer>((resolve) => {
      port1.onmessage = ({ data }: MessageEvent<DecoderAnswer>) => resolve(data);
      worker.onerror = () => resolve({ failure: 'its script did not run' });
      worker.postMessage(request, [port2]);
    });
    this.busy = false;
    port1.close();
    if ('found' in answer) return answer.found;

    // The next start gets a new one.
    worker.terminate();
    this.worker = undefined;
    throw new Error(`The barcode decoder failed: ${answer.failure}`);
  }

  /** The largest square in the middle of the view: a code that the person cannot see must not be read. */
  private middleOf(video: HTMLVideoElement): ImageData | undefined {
    const { videoWidth, videoHeight, clientWidth, clientHeight } = video;
    if (video.readyState < video.HAVE_CURRENT_DATA || !clientWidth || !clientHeight) return undefined;

    const side = Math.min(clientWidth, clientHeight) * Math.min(videoWidth / clientWidth, videoHeight / clientHeight);
    const reduced = Math.min(Math.round(side), this.atFullSize ? Infinity : REDUCED_SIDE);
    if (!reduced) return undefined;
    this.canvas.width = this.canvas.height = reduced;
    const context = this.canvas.getContext('2d', { willReadFrequently: true });
    context?.drawImage(video, (videoWidth - side) / 2, (videoHeight - side) / 2, side, side, 0, 0, reduced, reduced);
    return context?.getImageData(0, 0, reduced, reduced);
  }
}
