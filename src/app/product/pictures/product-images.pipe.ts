import { Pipe, type PipeTransform } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { isWebAddress } from '@common/utils/is-web-address';
import { type ProductImage, UsedForEnum } from '../product.model';

type Images = readonly Partial<ProductImage>[] | null | undefined;
export type Picture = Partial<ProductImage> & { url: string };

const { Large, Medium, Small } = UsedForEnum;

/** A larger picture can be shown smaller without loss, so it is the first to stand in. */
const NEAREST_SIZES: Partial<Record<string, UsedForEnum[]>> = {
  [Small]: [Small, Medium, Large],
  [Medium]: [Medium, Large, Small],
};
const LARGEST_FIRST = [Large, Medium, Small];

/** The server names some pictures by a path on its web host. */
export function absolutePictureUrl(url?: string): string {
  if (!url) return URLS.ASSETS.DEFAULT_IMAGE;
  return isWebAddress(url) ? url : URLS.HOST + url;
}

/** The pictures of that size or of the nearest one, with absolute addresses; without any, the default picture. */
export function picturesOf(images: Images, size = ''): Picture[] {
  for (const candidate of NEAREST_SIZES[size] ?? LARGEST_FIRST) {
    const found = images?.filter(({ usedFor }) => usedFor === candidate);
    if (found?.length) return found.map((image) => ({ ...image, url: absolutePictureUrl(image.url) }));
  }
  return [{ url: URLS.ASSETS.DEFAULT_IMAGE }];
}

export const pictureUrlOf = (images: Images, size?: string) => picturesOf(images, size)[0]?.url ?? '';

@Pipe({ name: 'productImages' })
export class ProductImagesPipe implements PipeTransform {
  transform(images: Images, size: string, single: true): string;
  transform(images: Images, size?: string, single?: false): Picture[];
  transform(images: Images, size?: string, single = false): string | Picture[] {
    return single ? pictureUrlOf(images, size) : picturesOf(images, size);
  }
}
