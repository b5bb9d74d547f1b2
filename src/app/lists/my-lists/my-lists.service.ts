import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { rest } from '@app/core/http/rest';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import type { Product } from '@app/product/product.model';
import { injectTellRefusal } from '@app/shared/loading/tell-refusal';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { injectText } from '@common/i18n/text';
import { Store } from '@ngxs/store';
import type { Observable } from 'rxjs';
import { counterConfigsOf } from '../lists.model';
import type { MyListDetail, MyListEntryUpdate, MyListNewEntry, MyListsResponse, Pagination } from './my-lists.model';

type Paging = Pagination<string>;

export const convertProductsToListEntries = (products: Product[]): MyListNewEntry[] =>
  products.map((product) => ({
    productId: product.code,
    quantity: product.quantityInCart || 1,
    ...counterConfigsOf(product),
  }));

/** The REST client of the named lists. It tells the person of every failure, and passes it on. */
@Injectable({ providedIn: 'root' })
export class MyListsService {
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);
  private readonly text = injectText();
  private readonly dropAfterLogout = injectDropAfterLogout();
  private readonly tellRefusal = injectTellRefusal({}, 'app.general.errorOccured');

  getMyLists(paging: Paging, productId?: string) {
    return this.call<MyListsResponse>('GET', rest`/lists`, { ...toParams(paging), ...(productId && { productId }) });
  }

  getList(listId: string, paging: Paging) {
    return this.call('GET', rest`/lists/${listId}`, toParams(paging));
  }

  createNewList(body: { name: string }) {
    return this.call('POST', rest`/lists/add`, {}, body);
  }

  renameList(listId: string, body: { name: string }, paging: Paging) {
    return this.call('PUT', rest`/lists/${listId}/rename`, toParams(paging), body);
  }

  deleteList(listId: string, paging: Paging) {
    return this.call<MyListsResponse>('DELETE', rest`/lists/${listId}/delete`, toParams(paging));
  }

  addProductsToList(listId: string, body: { entries: MyListNewEntry[] }, paging: Paging) {
    return this.call('POST', rest`/lists/${listId}/add-entries`, toParams(paging), body);
  }

  updateEntries(listId: string, body: { entries: MyListEntryUpdate[] }, paging: Paging) {
    return this.call('PUT', rest`/lists/${listId}/update-entries`, toParams(paging), body);
  }

  deleteProductFromList(productId: string, listId: string, paging: Paging) {
    return this.call('DELETE', rest`/lists/${listId}/delete-product/${productId}`, toParams(paging));
  }

  deleteEntryFromList(entryId: number, listId: string, paging: Paging) {
    return this.call<unknown>('DELETE', rest`/lists/${listId}/delete-entry/${entryId}`, toParams(paging));
  }

  deleteAllEntriesFromList(listId: string, paging: Paging) {
    return this.call('DELETE', rest`/lists/${listId}/delete-all-entries`, toParams(paging));
  }

  /** Resolves when the share sheet has closed. */
  async shareList(shareCode: string): Promise<void> {
    const { API, URLS } = ENVIRONMENT;
    const language = this.store.selectSnapshot(I18nSelectors.currentLang);
    const url = `${API.HOST}/${language}/${URLS.SHARE.LIST}/${encodeURIComponent(shareCode)}`;
    const text = this.text('app.myLists.share.text');
    const { Share } = await import('@capacitor/share');
    await Share.share({ title: text, text, dialogTitle: text, url });
  }

  private call<Reply = MyListDetail>(
    method: string,
    url: string,
    params: Record<string, string | number>,
    body?: object,
  ): Observable<Reply | null> {
    return this.http.request<Reply | null>(method, url, { params, body }).pipe(this.dropAfterLogout, this.tellRefusal);
  }
}

function toParams(paging: Paging): Record<string, string | number> {
  const fields = Object.entries(paging) as [string, string | number][];
  return Object.fromEntries(fields.filter(([name]) => name !== 'totalPages' && name !== 'totalResults'));
}
