import type { ProductCarouselType } from './product-carousel.model';

export class LoadProducts {
  static readonly type = '[ProductCarousel] load products';
  constructor(readonly carousel: ProductCarouselType) {}
}

/** Has every carousel fetched again when it is next shown. */
export class InvalidateCaches {
  static readonly type = '[ProductCarousel] invalidate caches';
}

export class ProductCarouselStateDidPersist {
  static readonly type = '[ProductCarouselState] did persist';
}
