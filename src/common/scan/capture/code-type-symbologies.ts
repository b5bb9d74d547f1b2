import type { ScanCodeType } from '../scan.model';
import { Symbology } from '../symbology.model';

const { Code128, DataMatrix, InterleavedTwoOfFive, EAN13UPCA, EAN8, QR, UPCE } = Symbology;

const COMMON = [Code128, DataMatrix, InterleavedTwoOfFive, EAN13UPCA, EAN8, QR];

/** What the camera looks for when the scanner is started for a type of code. */
export const ScanCodeTypeSymbologies: Record<ScanCodeType, readonly Symbology[]> = {
  UNKNOWN: COMMON,
  URL: [QR],
  GIFTCARD: [InterleavedTwoOfFive, Code128],
  EMPLOYEE_DISCOUNT_CARD: [Code128],
  ZELVO: [],
  PRODUCT: [...COMMON, UPCE],
};
