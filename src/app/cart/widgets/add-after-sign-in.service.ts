import { inject, Injectable } from '@angular/core';
import { SetLoginTriggerOpen, TriggerLogin } from '@app/auth/auth.actions';
import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { LoginComplete } from '@common/auth/common-auth.actions';
import { Actions, ofActionDispatched, Store } from '@ngxs/store';
import { filter, type Subscription, take, takeUntil } from 'rxjs';
import { quantityChange } from './quantity-change';

/** Keeps a tap on "add" while its sign-in runs. The control cannot: lists load anew at a sign-in, and drop it. */
@Injectable({ providedIn: 'root' })
export class AddAfterSignInService {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);

  private waiting?: Subscription;

  signInAndAdd(product: Product, quantity: number, context?: ProductListContext): void {
    const cancelled$ = this.actions$.pipe(
      ofActionDispatched(SetLoginTriggerOpen),
      filter(({ isLoginTriggerOpen }) => !isLoginTriggerOpen),
    );
    const signedIn$ = this.actions$.pipe(ofActionDispatched(LoginComplete), takeUntil(cancelled$), take(1));

    this.waiting?.unsubscribe();
    this.waiting = signedIn$.subscribe(() => this.store.dispatch(quantityChange(product, 0, quantity, context)));
    this.store.dispatch(new TriggerLogin());
  }
}
