import {
  BarcodeDetector,
  type BarcodeFormat,
  type DetectedBarcode,
  prepareZXingModule,
} from 'barcode-detector/ponyfill';
import { ignore } from '../../utils/ignore';

export interface DecoderRequest {
  frame: ImageData;
  formats: BarcodeFormat[];
  decoderUrl: string;
}

export type DecoderAnswer = { found: DetectedBarcode[] } | { failure: string };

let loaded: Promise<unknown> | undefined;

async function decode({ frame, formats, decoderUrl }: DecoderRequest): Promise<DecoderAnswer> {
  try {
    // Left to itself the decoder loads from another host, and writes its failures to the console.
    const overrides = { locateFile: () => decoderUrl, printErr: ignore };
    await (loaded ??= prepareZXingModule({ overrides, fireImmediately: true }));
    return { found: await new BarcodeDetector({ formats }).detect(frame) };
  } catch (error) {
    return { failure: String(error) };
  }
}

addEventListener('message', ({ data, ports: [sender] }: MessageEvent<DecoderRequest>) => {
  void decode(data).then((answer) => sender?.postMessage(answer));
});
