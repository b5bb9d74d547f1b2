import { inject, Injectable } from '@angular/core';
import { SecureStorageService } from '@app/core/storage/secure-storage.service';
import { defaultIfEmpty, forkJoin, map, type Observable } from 'rxjs';
import type { Giftcard, GiftcardWithPin } from '../cards.model';

const keyOf = (cardNr: string) => `pgc-${cardNr}`;

/** The PINs of gift cards, which are kept in the phone's secure storage and nowhere else. */
@Injectable({ providedIn: 'root' })
export class GiftcardPinsService {
  private readonly secureStorage = inject(SecureStorageService);

  read(cardNr: string): Observable<string | null> {
    return this.secureStorage.get(keyOf(cardNr));
  }

  /** Only for a PIN that the server has accepted: a mistyped one would replace the right one. */
  keep({ cardNr, pin }: GiftcardWithPin): Observable<boolean> {
    return this.secureStorage.set(keyOf(cardNr), pin);
  }

  /** Leaves out the cards whose PIN is lost: without it, a request would count as a wrong attempt. */
  readAll(cards: Giftcard[]): Observable<GiftcardWithPin[]> {
    const reads = cards.map(({ cardNr }) => this.read(cardNr).pipe(map((pin) => (pin ? [{ cardNr, pin }] : []))));
    return forkJoin(reads).pipe(
      map((found) => found.flat()),
      defaultIfEmpty([]),
    );
  }
}
