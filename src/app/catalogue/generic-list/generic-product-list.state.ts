import { Injectable } from '@angular/core';
import { Action, State, type StateContext } from '@ngxs/store';
import { SetGenericProductListConfig } from './generic-product-list.actions';
import { GENERIC_PRODUCT_LIST, type GenericProductListStateModel } from './generic-product-list.selectors';

/** Carries the description of a list from whoever opens it to its page. */
@State({ name: GENERIC_PRODUCT_LIST, defaults: { data: [] } })
@Injectable()
export class GenericProductListState {
  @Action(SetGenericProductListConfig)
  setData(ctx: StateContext<GenericProductListStateModel>, { payload }: SetGenericProductListConfig) {
    const others = ctx.getState().data.filter(({ uuid }) => uuid !== payload.uuid);
    ctx.setState({ data: [...others, payload] });
  }
}
