import { picturesOf } from '../pictures/product-images.pipe';
import type { Product, ProductImage, ProductVideo } from '../product.model';

export type Slide =
  { kind: 'picture' | 'threeSixty'; key: string } | { kind: 'video'; key: string; video: ProductVideo };

/** The pictures, then the product's videos. A picture's key is its address. */
export function slidesOf(
  images: readonly Partial<ProductImage>[] | undefined,
  format: string,
  product?: Product | null,
) {
  const pictures = picturesOf(images, format).map(({ url }): Slide => ({ kind: 'picture', key: url }));
  const videos = (product?.videos ?? []).map((video): Slide => ({ kind: 'video', key: video.id, video }));
  return [...pictures, ...videos];
}
