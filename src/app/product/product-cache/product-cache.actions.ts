import type { Product } from '../product.model';

export class Save {
  static readonly type = '[ProductCache] save';
  constructor(readonly product: Product) {}
}
