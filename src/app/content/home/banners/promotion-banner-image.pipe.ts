import { Pipe, type PipeTransform } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import type { CmsImage } from '@app/shell/cms/cms.model';

/** The address of a banner's picture. A tablet makes do with the phone's. */
@Pipe({ name: 'promotionBannerImage' })
export class PromotionBannerImagePipe implements PipeTransform {
  transform(images: CmsImage[] | undefined, tabletMode: boolean): string | undefined {
    const inFormat = (wanted: CmsImage['format']) => images?.find(({ format }) => format === wanted);
    const image = (tabletMode && inFormat('IMAGE_TABLET')) || inFormat('IMAGE_MOBILE');
    return image?.url && URLS.HOST + image.url;
  }
}
