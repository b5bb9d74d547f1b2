import { inject } from '@angular/core';
import { DisplayDialog, DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { ProductListContextType } from '@app/product/product-list-context.model';
import { bottomSheetAnimation } from '@app/shared/animations/transitions';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { NavigationSelectors } from '@app/shell/navigation/navigation.selectors';
import { injectText } from '@common/i18n/text';
import { escapeMarkup } from '@common/utils/escape-markup';
import { Store } from '@ngxs/store';
import type { AddFastProductListToCart } from './cart.actions';

const LEADING_TO_THE_CART: unknown[] = [
  ProductListContextType.ProductListUserList,
  ProductListContextType.ProductListOrder,
];

/**
 * Tells the customer that a whole list has reached the cart, or which of its products had to stay behind. Call it with
 * the tap, and what it returns with the answer: the cart opens only for those who are still there.
 */
export function injectListAddReport() {
  const store = inject(Store);
  const text = injectText();

  const openCart = () =>
    store.dispatch(
      new NavigateToPage({
        route: { url: '/shopping-cart', routeType: RouteType.ShoppingCartPage },
        options: { animation: bottomSheetAnimation, animationDirection: 'forward' },
      }),
    );

  function nameLeftOut(names: string[], onOk: () => void): void {
    const isOne = names.length === 1;
    const title = isOne
      ? 'app.lists.addAllToCart.messageTitleSingular'
      : text('app.lists.addAllToCart.messageTitlePlural', { nb: String(names.length) });
    const reason = text(
      isOne ? 'app.lists.addAllToCart.messageTextSingular' : 'app.lists.addAllToCart.messageTextPlural',
    );
    const message = `<p>${reason}</p><p><b>${escapeMarkup(names.join(', '))}</b></p>`;
    store.dispatch(new DisplayDialog({ title, message, buttons: [{ text: 'app.general.ok', handler: onOk }] }));
  }

  const openPage = () => store.selectSnapshot(NavigationSelectors.currentPage)?.url;

  function report({ products, updateItems, context }: AddFastProductListToCart['payload'], tappedOn?: string): void {
    const goOn = () => {
      if (LEADING_TO_THE_CART.includes(context?.type) && openPage() === tappedOn) openCart();
    };
    const leftOut = products.filter(({ code }) => !updateItems.some(({ productId }) => productId === code));
    const names = leftOut.map(({ title = '' }) => title.trim());
    if (names.length) return nameLeftOut(names, goOn);

    const message =
      updateItems.length > 1 ? 'app.components.cart.addToCart.successPlural' : 'app.components.cart.addToCart.success';
    store.dispatch(new DisplayToast({ message, type: UiHintCssClass.Success }));
    goOn();
  }

  return (payload: AddFastProductListToCart['payload']) => {
    const tappedOn = openPage();
    return () => report(payload, tappedOn);
  };
}
