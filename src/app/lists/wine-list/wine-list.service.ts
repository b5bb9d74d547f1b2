/*
 * Wraps the server's wine list calls and turns each reply into plain fields for the store to
 * merge.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import { map, type Observable } from 'rxjs';
import type { Tasting, WinelistItem } from './wine-list.model';

type Fields = Partial<WinelistItem>;

/** A change answers with the fields that it has settled, and with no others. */
@Injectable({ providedIn: 'root' })
export class WinelistService {
  private readonly http = inject(HttpClient);

  getWinelist(): Observable<WinelistItem[] | undefined> {
    // Undefined means a reply without a list, which is not the same as an empty list: the latter
    // clears the wines, the former must not.
    return this.http.get<{ products?: WinelistItem[] } | null>(rest`/winelist`).pipe(map((reply) => reply?.products));
  }

  setInMyCellar({ productId, inMyCellar }: WinelistItem): Observable<Fields> {
    const reply$ = inMyCellar
      ? this.http.post<Fields | null>(rest`/winelist/in_my_cellar/${productId}/add`, {})
      : this.http.delete<Fields | null>(rest`/winelist/in_my_cellar/${productId}/delete`);
    // If the reply is empty or lacks the field, the requested value counts as settled.
    return reply$.pipe(map((reply) => ({ inMyCellar: reply?.inMyCellar ?? inMyCellar })));
  }

  setTasted({ productId, note, rating }: WinelistItem): Observable<Fields> {
    // The reply is cut down to note and rating. A whole item in it could otherwise overwrite a
    // cellar change that is still under way.
    return this.http
      .post<Tasting | null>(rest`/winelist/tasted/${productId}/change`, { note, rating })
      .pipe(map((reply) => (reply ? { note: reply.note, rating: reply.rating } : { note, rating })));
  }

  removeFromTastedList({ productId }: WinelistItem): Observable<Fields> {
    // The body is ignored; success alone settles these three fields.
    return this.http
      .delete(rest`/winelist/tasted/${productId}/delete`)
      .pipe(map(() => ({ tasted: false, note: null, rating: null })));
  }
}
