import { ENVIRONMENT } from '@app/core/environment/environment';

export const FRAME_COUNT = ENVIRONMENT.TOTAL_THREE_SIXTY;

/** @param index From 0; the files are numbered from "01". */
export function frameUrl(productCode: string, index: number): string {
  const code = encodeURIComponent(productCode);
  const number = String(index + 1).padStart(2, '0');
  return `${ENVIRONMENT.URLS.CDN_HOST}/product-images/${code}/${code}_360_${number}.jpg`;
}
