import { inject, Injectable } from '@angular/core';
import { SetLoginTriggerOpen, TriggerLogin } from '@app/auth/auth.actions';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { LoginComplete } from '@common/auth/common-auth.actions';
import { Actions, ofActionCompleted, ofActionDispatched, Store } from '@ngxs/store';
import { filter, type Subscription, switchMap, take, takeUntil } from 'rxjs';
import { GetCart } from '../cart.actions';
import { CartSelectors } from '../cart.selectors';
import { quantityChange } from './quantity-change';

/** Keeps a tap on "add" while its sign-in runs. The control cannot: lists load anew at a sign-in, and drop it. */
@Injectable({ providedIn: 'root' })
export class AddAfterSignInService {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly dropAfterLogout = injectDropAfterLogout();

  private waiting?: Subscription;

  signInAndAdd(product: Product, firstQuantity: number, context?: ProductListContext): void {
    const cancelled$ = this.actions$.pipe(
      ofActionDispatched(SetLoginTriggerOpen),
      filter(({ isLoginTriggerOpen }) => !isLoginTriggerOpen),
    );
    const signedIn$ = this.actions$.pipe(ofActionDispatched(LoginComplete), takeUntil(cancelled$), take(1));
    // Quantities are sent as totals: without knowing the cart, a 1 would replace the 5 that it holds.
    const cartKnown$ = this.actions$.pipe(
      ofActionCompleted(GetCart),
      take(1),
      filter(({ result }) => result.successful),
      this.dropAfterLogout,
    );

    this.waiting?.unsubscribe();
    this.waiting = signedIn$.pipe(switchMap(() => cartKnown$)).subscribe(() => {
      const held = this.store.selectSnapshot(CartSelectors.quantitiesByProduct).get(product.code) ?? 0;
      this.store.dispatch(quantityChange(product, held, held ? held + 1 : firstQuantity, context));
    });
    this.store.dispatch(new TriggerLogin());
  }
}
