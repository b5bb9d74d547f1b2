import type { PdfViewerPlugin } from '@common/plugins/plugins.model';
import type * as PdfReader from 'pdfjs-dist';
import { NativePlugin } from '../bridge/native-plugin';
import { PDF_READER_PATH } from '../phone.model';
import { box, button, element } from '../screen/dom';
import { Layer } from '../screen/layers';
import { addStyles } from '../screen/screen';
import { ask } from '../screen/system-ui';
import styles from './pdf-viewer.css';

addStyles(styles);

/** Canvas pixels for each point of the page: sharp on a phone's screen, also when it is zoomed a little. */
const SCALE = 3;

/** `iosTextColor` is left aside: the brand's orange cannot be read as text. */
export const pdfViewer = new NativePlugin<PdfViewerPlugin>('PdfViewer', {
  async open({ url, closeButtonTitle = 'Close' }) {
    try {
      showSheet(await drawPages(url), closeButtonTitle);
    } catch (failure) {
      void ask({ message: 'The document cannot be opened.', answers: ['OK'] });
      throw failure;
    }
  },
});

function showSheet(pages: HTMLElement[], closeButtonTitle: string): void {
  const close = () => layer.remove();
  const bar = box('browser-bar', button(closeButtonTitle, close, 'plain'), box('host', 'PDF'));
  const paper = element('div', { className: 'pdf-pages', tabIndex: 0 }, ...pages);
  const layer = new Layer({ className: 'browser', ariaLabel: 'PDF' }, [box('sheet', bar, paper)], close);
  layer.show();
}

/** Drawn here because the browsers of phones show no PDF in a frame. The reader is large, so it loads on first use. */
async function drawPages(url: string): Promise<HTMLElement[]> {
  const readerUrl = `${PDF_READER_PATH}pdf.min.mjs`;
  const reader = (await import(readerUrl)) as typeof PdfReader;
  reader.GlobalWorkerOptions.workerSrc = `${PDF_READER_PATH}pdf.worker.min.mjs`;
  const loading = reader.getDocument({ url, isEvalSupported: false });
  try {
    const pdf = await loading.promise;
    const numbers = Array.from({ length: pdf.numPages }, (_, index) => index + 1);
    return await Promise.all(numbers.map((number) => pdf.getPage(number).then(drawPage)));
  } finally {
    void loading.destroy();
  }
}

async function drawPage(page: PdfReader.PDFPageProxy): Promise<HTMLElement> {
  const viewport = page.getViewport({ scale: SCALE });
  const { items } = await page.getTextContent();
  const words = items.map((item) => ('str' in item ? item.str : '')).join(' ');
  const canvas = element('canvas', { width: viewport.width, height: viewport.height, role: 'img', ariaLabel: words });
  await page.render({ canvas, viewport }).promise;
  return canvas;
}
