import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { prepareZXingModule, writeBarcode, type WriterOptions } from 'zxing-wasm/writer';
import { button } from './controls';

export type Format = NonNullable<WriterOptions['format']>;

interface Lens {
  /** Every stream that was handed out. */
  streams: MediaStream[];
  requests: number;
  /** While set, requests wait for it. */
  gate?: Promise<void>;
  openGate?: () => void;
  pictures: HTMLImageElement[];
}

declare global {
  interface Window {
    lens: Lens;
  }
}

const wasm = readFileSync(new URL(import.meta.resolve('zxing-wasm/writer/zxing_writer.wasm')));
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } });

/** Pixels to a bar or a dot, as at the distance from which a person would scan. */
const scaleOf = (format: Format) => (format === 'QRCode' || format === 'DataMatrix' ? 7 : 3);

/** As on a phone whose owner has answered the system's question before. Call it before the app opens. */
export const allowCamera = (page: Page) => page.addInitScript(() => localStorage.setItem('phone.camera', '"granted"'));

/** A camera that films real barcodes on a table. Install it before the app opens. */
export class FakeCamera {
  private constructor(private readonly page: Page) {}

  static async install(page: Page, { missing = false } = {}): Promise<FakeCamera> {
    await page.addInitScript(replaceCamera, missing);
    return new FakeCamera(page);
  }

  /** Lays these codes below each other in the middle of the picture, in place of those before. */
  async show(...codes: [format: Format, text: string][]): Promise<void> {
    const drawings = await Promise.all(
      codes.map(([format, text]) => writeBarcode(text, { format, scale: scaleOf(format) })),
    );
    const failed = drawings.find(({ error }) => error);
    if (failed) throw new Error(failed.error);
    await this.page.evaluate(
      async (sources) => {
        const pictures = sources.map((src) => Object.assign(new Image(), { src }));
        await Promise.all(pictures.map((picture) => picture.decode()));
        window.lens.pictures = pictures;
      },
      drawings.map(({ svg }) => `data:image/svg+xml,${encodeURIComponent(svg)}`),
    );
  }

  /** Keeps requests waiting until the returned function is called. */
  async holdBack(): Promise<() => Promise<void>> {
    await this.page.evaluate(() => {
      window.lens.gate = new Promise((resolve) => (window.lens.openGate = resolve));
    });
    return () => this.page.evaluate(() => window.lens.openGate?.());
  }

  requests(): Promise<number> {
    return this.page.evaluate(() => window.lens.requests);
  }

  /** "live" or "ended", for each track that was ever handed out. */
  tracks(): Promise<string[]> {
    return this.page.evaluate(() =>
      window.lens.streams.flatMap((stream) => stream.getTracks().map(({ readyState }) => readyState)),
    );
  }
}

/** Through the field that the scanner offers when there is no camera. */
export async function scan(page: Page, code: string) {
  await page.getByRole('textbox', { name: 'Code' }).fill(code);
  await button(page, 'Code übernehmen').click();
}

/** Runs in the page before the app does. */
function replaceCamera(missing: boolean): void {
  const lens: Lens = (window.lens = { streams: [], requests: 0, pictures: [] });
  const canvas = Object.assign(document.createElement('canvas'), { width: 720, height: 1280 });

  // A canvas sends a frame only when it is drawn on.
  setInterval(() => {
    const context = canvas.getContext('2d');
    if (!context) return;
    context.fillStyle = '#c9b79c';
    context.fillRect(0, 0, canvas.width, canvas.height);
    let top = (canvas.height - lens.pictures.reduce((sum, { height }) => sum + height + 30, -30)) / 2;
    for (const picture of lens.pictures) {
      context.drawImage(picture, (canvas.width - picture.width) / 2, top);
      top += picture.height + 30;
    }
  }, 100);

  navigator.mediaDevices.getUserMedia = async () => {
    lens.requests++;
    await lens.gate;
    if (missing) throw new DOMException('Requested device not found', 'NotFoundError');
    const stream = canvas.captureStream();
    lens.streams.push(stream);
    return stream;
  };
}
