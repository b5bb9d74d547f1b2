import { isEan13 } from '../card-code-checks';
import { Symbology } from '../symbology.model';

export interface Barcode {
  code: string;
  symbology: Symbology;
  /** Where the camera saw it, as fractions of the square in the middle of the view. */
  corners?: { x: number; y: number }[];
}

/** What the camera would most likely have made of the barcode that carries this text. */
export function typedBarcode(typed: string): Barcode {
  // Numbers are printed in groups, and people type the gaps.
  const code = /^[\d\s]+$/.test(typed) ? typed.replace(/\s/g, '') : typed.trim();
  if (isEan13(`0${code}`)) return { code: `0${code}`, symbology: Symbology.EAN13UPCA };
  return { code, symbology: guessSymbology(code) };
}

function guessSymbology(code: string): Symbology {
  if (/^\d{12,13}$/.test(code)) return Symbology.EAN13UPCA;
  if (/^\d{8}$/.test(code)) return Symbology.EAN8;
  if (/^(?:\d\d)+$/.test(code)) return Symbology.InterleavedTwoOfFive;
  return /^[\w-]+$/.test(code) ? Symbology.Code128 : Symbology.QR;
}

const SELF_CORRECTING: Symbology[] = [Symbology.QR, Symbology.DataMatrix];
const AGREEMENT_MS = 3000;

/** A row of bars can be misread and still pass its check digit, so it counts once two frames agree on it. */
export class AgreementFilter {
  private readonly readAt = new Map<string, number>();

  /** All of a frame's codes or none, so that two codes held side by side stay one scan. */
  agreed(barcodes: Barcode[]): Barcode[] {
    const now = performance.now();
    for (const [code, time] of this.readAt) if (now - time >= AGREEMENT_MS) this.readAt.delete(code);
    const isSure = ({ code, symbology }: Barcode) => SELF_CORRECTING.includes(symbology) || this.readAt.has(code);
    const areAllSure = barcodes.every(isSure);
    barcodes.forEach(({ code }) => this.readAt.set(code, now));
    return areAllSure ? barcodes : [];
  }
}

const DUPLICATE_FILTER_MS = 2000;

/** A code stays in front of the camera for many frames, but it is one scan. */
export class DuplicateFilter {
  private readonly seenAt = new Map<string, number>();

  /** The first of a frame's new codes. The other new ones count as seen too, or the next frame would bring them. */
  firstNew(barcodes: Barcode[]): Barcode | undefined {
    const now = performance.now();
    for (const [code, time] of this.seenAt) if (now - time >= DUPLICATE_FILTER_MS) this.seenAt.delete(code);
    const fresh = barcodes.filter(({ code }) => !this.seenAt.has(code));
    fresh.forEach(({ code }) => this.seenAt.set(code, now));
    return fresh[0];
  }
}
