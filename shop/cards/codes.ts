import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import type { WriterOptions } from 'zxing-wasm/writer';

async function loadWriter() {
  const { prepareZXingModule, writeBarcode } = await import('zxing-wasm/writer');
  // Left to itself, the library would fetch this file from the internet.
  const wasm = await readFile(createRequire(import.meta.url).resolve('zxing-wasm/writer/zxing_writer.wasm'));
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } });
  return writeBarcode;
}

let writer: ReturnType<typeof loadWriter> | undefined;

/** A PNG in base64. */
export async function drawCode(text: string, options: WriterOptions): Promise<string> {
  const write = await (writer ??= loadWriter());
  const { image, error } = await write(text, options);
  if (!image) throw new Error(error);
  return Buffer.from(await image.arrayBuffer()).toString('base64');
}
