import { Injectable } from '@angular/core';
import type { Product } from '@app/product/product.model';
import { ignore } from '@common/utils/ignore';

/** One queue for each product. It outlives the page, since a change may still be on its way when that is reopened. */
@Injectable({ providedIn: 'root' })
export class ChangeQueuesService {
  private readonly ends = new Map<string, Promise<unknown>>();
  private readonly changedCodes = new Set<string>();
  private readonly originals = new Map<string, Product>();

  /** Starts the task when all earlier ones of this product have ended, however they did. */
  add<T>(code: string, task: () => Promise<T>): Promise<T> {
    const result = (this.ends.get(code) ?? Promise.resolve()).then(task);
    this.ends.set(code, result.catch(ignore));
    return result;
  }

  /** What a reset goes back to: the product as the customer found it in this run, and not as a later visit did. */
  originalOf(product: Product, customerId = ''): Product {
    const key = `${product.code}/${customerId}`;
    const original = this.originals.get(key) ?? product;
    this.originals.set(key, original);
    return original;
  }

  noteChange(code: string): void {
    this.changedCodes.add(code);
  }

  /** Since the app started. Copies of such a product that other pages hold may show the former configuration. */
  wasChanged(code: string): boolean {
    return this.changedCodes.has(code);
  }
}
