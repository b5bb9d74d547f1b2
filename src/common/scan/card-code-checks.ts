import { ScanCodeType } from './scan.model';

/** Thirteen digits, the last of which checks the others. */
export function isEan13(code: string): boolean {
  if (!/^\d{13}$/.test(code)) return false;
  return [...code].reduce((sum, digit, index) => sum + Number(digit) * (index % 2 ? 3 : 1), 0) % 10 === 0;
}

export const CardCodeChecks = {
  IS_ZELVO_CODE: isEan13,
  IS_GIFTCARD_CODE: (code: string) => /^16(?!501)\d{14}$/.test(code),
  IS_EMPLOYEE_DISCOUNT_CARD_CODE: (code: string) => /^CPP[A-Za-z\d]{10}$/.test(code),
  IS_URL: (code: string) => /^(?:\w+:)?\/\/(?:[^\s.]+\.\S{2}|localhost)\S*$/.test(code),
};

export function classify(code: string): ScanCodeType {
  if (CardCodeChecks.IS_ZELVO_CODE(code)) return ScanCodeType.ZELVO;
  if (CardCodeChecks.IS_GIFTCARD_CODE(code)) return ScanCodeType.GIFTCARD;
  if (CardCodeChecks.IS_EMPLOYEE_DISCOUNT_CARD_CODE(code)) return ScanCodeType.EMPLOYEE_DISCOUNT_CARD;
  return CardCodeChecks.IS_URL(code) ? ScanCodeType.URL : ScanCodeType.UNKNOWN;
}
