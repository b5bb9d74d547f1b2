import type { Routes } from '@angular/router';
import { LoginTriggerType } from '@app/auth/auth.model';
import { SIGNED_IN_ONLY } from '@app/auth/login.guard';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import type { RouteData } from '@app/shell/navigation/navigation.model';
import { ShoppingCartComponent } from './shopping-cart/shopping-cart.page';

const forCustomers = (data?: RouteData) => ({
  canActivate: SIGNED_IN_ONLY.canActivate,
  data: { ...data, loginTriggerType: LoginTriggerType.SHOPPING_CART },
});

const addresses = () => import('./delivery/delivery-addresses.page').then((m) => m.DeliveryAddressesPage);

export default [
  {
    path: '',
    component: ShoppingCartComponent,
    ...forCustomers({ screenType: ScreenType.Cart, resetStack: true }),
  },
  { path: 'delivery-addresses', loadComponent: addresses, ...forCustomers() },
  { path: 'delivery-addresses/:selectedAddressId', loadComponent: addresses, ...forCustomers() },
  {
    path: 'delivery-time/:deliveryMode',
    loadComponent: () => import('./delivery/delivery-time.page').then((m) => m.DeliveryTimePage),
    ...forCustomers(),
  },
  { path: 'locations', loadChildren: () => import('@app/locations/locations.routes'), ...forCustomers() },
  {
    path: 'order-confirmation/:orderId',
    loadComponent: () =>
      import('./order-confirmation/order-confirmation.page').then((m) => m.OrderConfirmationComponent),
    ...forCustomers({ screenType: ScreenType.Purchase }),
  },
] satisfies Routes;
