import { Pipe, type PipeTransform } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import type { Dc } from '../coupons.model';

const PICTURES = {
  imageMain: { list: 'imageMain', format: 'default' },
  imageList: { list: 'imageMain', format: 'list' },
  imageDetail: { list: 'imageMain', format: 'detail' },
  imageRebate: { list: 'imageRebate', format: 'default' },
  imageLogo: { list: 'logoProduct', format: 'default' },
} as const;

type Kind = keyof typeof PICTURES | 'imageChannel' | 'imageObjective';
type Pictured = Pick<Dc, 'code' | 'imageMain' | 'imageRebate' | 'logoProduct'>;

/** The address of a coupon's picture, or of the shipped logo of a channel or an objective in a language. */
@Pipe({ name: 'dcImages' })
export class DcImagesPipe implements PipeTransform {
  transform(item: Pictured | null | undefined, kind: Kind, language?: string): string {
    const missing = ENVIRONMENT.URLS.ASSETS.DEFAULT_IMAGE;
    if (!item) return missing;
    if (kind === 'imageChannel' || kind === 'imageObjective') return `assets/logos/${item.code}_${language}.svg`;
    const { list, format } = PICTURES[kind];
    return item[list]?.find((image) => image.format === format)?.url ?? missing;
  }
}
