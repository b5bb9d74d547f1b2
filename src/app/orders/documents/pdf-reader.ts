import { ignore } from '@common/utils/ignore';
import {
  getDocument,
  GlobalWorkerOptions,
  type PDFPageProxy,
  TextLayer,
  TouchManager,
} from 'pdfjs-dist/legacy/build/pdf.mjs';

/** In pixels. Six times the width of a phone, so that the page stays sharp when it is zoomed. */
const ZOOMED_WIDTH = 2400;

GlobalWorkerOptions.workerSrc = new URL('assets/pdf/pdf.worker.min.mjs', document.baseURI).href;

/**
 * Yields the pages one by one, each a picture under a layer of invisible text that can be selected and read out.
 * A page comes as sharp as the screen shows it. What only a zoom would show is drawn once all of them are there.
 */
export async function* drawPages(base64: string, width: number): AsyncGenerator<HTMLElement> {
  const loading = getDocument({ data: atob(base64), isEvalSupported: false });
  const drawn: [PDFPageProxy, HTMLCanvasElement][] = [];
  try {
    const pdf = await loading.promise;
    for (let number = 1; number <= pdf.numPages; number++) {
      const page = await pdf.getPage(number);
      const [canvas, text] = await Promise.all([drawPicture(page, width * devicePixelRatio), layText(page)]);
      drawn.push([page, canvas]);
      const sheet = Object.assign(document.createElement('div'), { className: 'pdf-page' });
      sheet.append(canvas, text);
      yield sheet;
    }
    // Unless the reader has gone. A page that cannot be drawn anew stays as it is.
    for (const [page, canvas] of drawn) if (canvas.isConnected) await sharpen(page, canvas).catch(ignore);
  } finally {
    void loading.destroy();
  }
}

async function drawPicture(page: PDFPageProxy, width: number): Promise<HTMLCanvasElement> {
  const viewport = page.getViewport({ scale: width / page.getViewport({ scale: 1 }).width });
  const canvas = Object.assign(document.createElement('canvas'), { width: viewport.width, height: viewport.height });
  await page.render({ canvas, viewport }).promise;
  return canvas;
}

/** Sized by the page's width, the text follows every zoom without being laid out anew. */
async function layText(page: PDFPageProxy): Promise<HTMLElement> {
  const viewport = page.getViewport({ scale: 1 });
  const container = Object.assign(document.createElement('div'), { className: 'pdf-text' });
  const textLayer = new TextLayer({ textContentSource: page.streamTextContent(), container, viewport });
  await textLayer.render();
  container.style.width = container.style.height = '';
  for (const { style } of textLayer.textDivs) {
    const points = parseFloat(style.getPropertyValue('--font-height'));
    style.setProperty('--font-height', `${(points / viewport.width) * 100}cqw`);
  }
  return container;
}

/** A browser shrinks an image smoothly, but skips pixels of a canvas, and with them the thin strokes of letters. */
async function sharpen(page: PDFPageProxy, shown: HTMLCanvasElement): Promise<void> {
  const canvas = await drawPicture(page, ZOOMED_WIDTH);
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  if (!blob) return;
  const image = Object.assign(new Image(), { src: URL.createObjectURL(blob), alt: '', draggable: false });
  await image.decode().finally(() => URL.revokeObjectURL(image.src));
  shown.replaceWith(image);
}

/** Reports by which factor two fingers have moved apart. */
export function followPinch(container: HTMLElement, signal: AbortSignal, pinched: (factor: number) => void): void {
  const onPinching = (_origin: number[], before: number, now: number) => pinched(now / before);
  // The library's types admit only null for its callbacks.
  new TouchManager({ container, signal, onPinching: onPinching as never });
}
