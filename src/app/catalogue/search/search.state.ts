import { Injectable } from '@angular/core';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { Action, State, type StateContext } from '@ngxs/store';
import { CancelSearch, CancelSearchWithoutNav, UpdateSearchTerms } from './search.actions';
import { SEARCH, type SearchStateModel } from './search.selectors';

const NO_SEARCH: SearchStateModel = { searchIsActive: false, searchTerms: '' };

type Context = StateContext<SearchStateModel>;

@State({ name: SEARCH, defaults: NO_SEARCH })
@Injectable()
export class SearchState {
  @Action(UpdateSearchTerms)
  updateSearchTerms(ctx: Context, { payload }: UpdateSearchTerms) {
    ctx.patchState({ searchIsActive: true, searchTerms: payload.searchTerm });
  }

  @Action(CancelSearch)
  cancelSearch(ctx: Context) {
    ctx.setState(NO_SEARCH);
    return ctx.dispatch(new NavigateBack());
  }

  @Action(CancelSearchWithoutNav)
  cancelSearchWithoutNav(ctx: Context) {
    ctx.setState(NO_SEARCH);
  }
}
