import { Injectable } from '@angular/core';
import { SessionEnded } from '@app/auth/auth.actions';
import { Action, State, type StateContext } from '@ngxs/store';
import { Save } from './product-cache.actions';
import { PRODUCT_CACHE, type ProductCacheStateModel } from './product-cache.selectors';

type Context = StateContext<ProductCacheStateModel>;

/** The full records that the details page has loaded, so that it can show them at once when they are opened again. */
@State({ name: PRODUCT_CACHE, defaults: { data: {} } })
@Injectable()
export class ProductCacheState {
  @Action(Save)
  save(ctx: Context, { product }: Save) {
    if (!product.code) return;
    ctx.setState({ data: { ...ctx.getState().data, [product.code]: { lastModified: Date.now(), product } } });
  }

  /** A record carries the customer's activated coupons and counter choices. */
  @Action(SessionEnded)
  forgetProducts(ctx: Context) {
    ctx.setState({ data: {} });
  }
}
