import { ignore } from '@common/utils/ignore';
import {
  getDocument,
  GlobalWorkerOptions,
  type PDFPageProxy,
  TextLayer,
  TouchManager,
} from 'pdfjs-dist/legacy/build/pdf.mjs';

/** In pixels. Six times the width of a phone, so that the page stays sharp when it is zoomed. */
const CANVAS_WIDTH = 2400;

GlobalWorkerOptions.workerSrc = new URL('assets/pdf/pdf.worker.min.mjs', document.baseURI).href;

/** Yields the pages one by one, each a picture under a layer of invisible text that can be selected and read out. */
export async function* drawPages(base64: string): AsyncGenerator<HTMLElement> {
  const loading = getDocument({ data: atob(base64), isEvalSupported: false });
  try {
    const pdf = await loading.promise;
    for (let number = 1; number <= pdf.numPages; number++) yield await drawPage(await pdf.getPage(number));
  } finally {
    void loading.destroy();
  }
}

async function drawPage(page: PDFPageProxy): Promise<HTMLElement> {
  const inPoints = page.getViewport({ scale: 1 });
  const viewport = page.getViewport({ scale: CANVAS_WIDTH / inPoints.width });
  const canvas = Object.assign(document.createElement('canvas'), { width: viewport.width, height: viewport.height });
  const text = Object.assign(document.createElement('div'), { className: 'pdf-text' });
  const textLayer = new TextLayer({ textContentSource: page.streamTextContent(), container: text, viewport: inPoints });
  await Promise.all([page.render({ canvas, viewport }).promise, textLayer.render()]);

  // Sized by the page's width, the text follows every zoom without being laid out anew.
  text.style.width = text.style.height = '';
  for (const { style } of textLayer.textDivs) {
    const points = parseFloat(style.getPropertyValue('--font-height'));
    style.setProperty('--font-height', `${(points / inPoints.width) * 100}cqw`);
  }

  const sheet = Object.assign(document.createElement('div'), { className: 'pdf-page' });
  sheet.append(canvas, text);
  replaceByImage(canvas).catch(ignore);
  return sheet;
}

/** A browser shrinks an image smoothly, but skips pixels of a canvas, and with them the thin strokes of letters. */
async function replaceByImage(canvas: HTMLCanvasElement): Promise<void> {
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  if (!blob) return;
  const image = Object.assign(new Image(), { src: URL.createObjectURL(blob), alt: '', draggable: false });
  await image.decode().finally(() => URL.revokeObjectURL(image.src));
  canvas.replaceWith(image);
}

/** Reports by which factor two fingers have moved apart. */
export function followPinch(container: HTMLElement, signal: AbortSignal, pinched: (factor: number) => void): void {
  const onPinching = (_origin: number[], before: number, now: number) => pinched(now / before);
  // The library's types admit only null for its callbacks.
  new TouchManager({ container, signal, onPinching: onPinching as never });
}
