import type { Routes } from '@angular/router';
import { LoginTriggerType } from '@app/auth/auth.model';
import { SIGNED_IN_ONLY } from '@app/auth/login.guard';
import { HomePage } from '@app/content/home/home.page';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { ONLINE_ONLY } from '@app/core/http/offline.guard';
import { comingSoon } from '@app/shared/coming-soon/coming-soon.routes';
import { ScreenType } from './analytics/analytics.model';
import { Tab } from './navigation/navigation.model';
import { TabsPage } from './tabs/tabs.page';

const toEntryPoint = { path: '', redirectTo: ENVIRONMENT.APP_ENTRYPOINT_ROUTE, pathMatch: 'full' } as const;

/* The groups of pages that several tabs share. A page opened under a tab joins that tab's stack. */

const lists = (): Routes => [
  ...comingSoon('app.lists')(),
  { path: 'order-details/:id', loadChildren: comingSoon('app.lists'), ...SIGNED_IN_ONLY },
];
const more = () => import('@app/content/more/more.routes');

const productListRoutes: Routes = [
  {
    path: 'generic_product_list/:uuid',
    loadChildren: comingSoon('app.products'),
    data: { screenType: ScreenType.List },
    ...ONLINE_ONLY,
  },
  {
    path: 'category/:code',
    loadChildren: comingSoon('app.comingSoon.category'),
    data: { screenType: ScreenType.Category },
    ...ONLINE_ONLY,
  },
];
const offersRoutes: Routes = [
  { path: '', loadChildren: comingSoon('app.promotions'), data: { screenType: ScreenType.Offers, resetStack: true } },
  ...productListRoutes,
];
const locationsRoutes: Routes = [{ path: 'locations', loadChildren: comingSoon('app.comingSoon.locations') }];
const cardsRoutes: Routes = [
  {
    path: 'cards',
    loadChildren: comingSoon('app.comingSoon.cards'),
    data: { screenType: ScreenType.Cards, resetStack: true },
  },
];
const listsRoutes: Routes = [{ path: 'lists', loadChildren: lists }];
const couponsRoutes: Routes = [
  {
    path: 'digital-coupons',
    loadChildren: comingSoon('app.comingSoon.coupons', ['', 'details/:code']),
    data: { screenType: ScreenType.DigitaleBons },
  },
];
const gamesRoutes: Routes = [
  { path: 'games', loadChildren: comingSoon('app.comingSoon.games', ['', 'game-detail/:id']) },
];
const stampPassRoutes: Routes = [
  {
    path: 'dsp',
    loadChildren: comingSoon('app.comingSoon.stampPasses', ['', 'details/:code']),
    data: { screenType: ScreenType.DigitaleSammelpaesse },
  },
];
const moreRoutes: Routes = [{ path: 'more', loadChildren: more }];

const inEveryTab = [...locationsRoutes, ...productListRoutes];
const benefitsRoutes = [...couponsRoutes, ...stampPassRoutes];

const tabRoutes: Routes = [
  {
    path: Tab.Home,
    children: [
      { path: '', component: HomePage, data: { screenType: ScreenType.Home, resetStack: true } },
      {
        path: 'product-recall-single-view/:productRecallIndex',
        loadChildren: comingSoon('app.comingSoon.recall'),
        data: { screenType: ScreenType.Service },
      },
      { path: 'uvalia', loadChildren: comingSoon('app.comingSoon.wineShop') },
      ...cardsRoutes,
      ...listsRoutes,
      ...offersRoutes,
      ...inEveryTab,
      ...benefitsRoutes,
      ...moreRoutes,
    ],
  },
  {
    path: Tab.Products,
    children: [
      ...benefitsRoutes,
      { path: '', loadChildren: comingSoon('app.products'), data: { resetStack: true } },
      ...inEveryTab,
    ],
  },
  {
    path: Tab.Lists,
    children: [
      { path: '', loadChildren: lists, data: { screenType: ScreenType.List, resetStack: true } },
      ...listsRoutes,
      ...inEveryTab,
      ...benefitsRoutes,
    ],
  },
  { path: Tab.Offers, children: [...offersRoutes, ...listsRoutes, ...inEveryTab, ...benefitsRoutes] },
  {
    path: Tab.More,
    children: [
      { path: '', loadChildren: more, data: { screenType: ScreenType.List, resetStack: true } },
      ...cardsRoutes,
      ...listsRoutes,
      ...inEveryTab,
      ...benefitsRoutes,
      ...gamesRoutes,
      ...moreRoutes,
    ],
  },
  { path: Tab.Search, children: inEveryTab },
  { path: Tab.ShoppingCart, children: inEveryTab },
  toEntryPoint,
];

const shortLinkRoutes: Routes = [
  { path: 'c/:categoryId', redirectTo: '/tabs/products/category/:categoryId', pathMatch: 'full' },
  { path: 'p/:productId', redirectTo: 'product/details/:productId', pathMatch: 'full' },
  { path: 'p/offline/:productId', redirectTo: 'product/details-offline/:productId', pathMatch: 'full' },
  { path: 'r/:recipeId', redirectTo: 'recipe/:recipeId', pathMatch: 'full' },
];

const deepLinks = () => import('./deep-links/deep-links.routes');
const deepLinkRoutes: Routes = [
  { path: 'deeplink', loadChildren: () => deepLinks().then((m) => m.returnRoutes) },
  {
    path: ENVIRONMENT.DEEPLINKS_CONFIG.URL_PATH.slice(1),
    loadChildren: () => deepLinks().then((m) => m.appLinkRoutes),
  },
];

const searchRoutes: Routes = [
  {
    path: 'search',
    loadChildren: () => import('@app/catalogue/search/search.routes'),
    data: { screenType: ScreenType.Search, resetStack: true },
    ...ONLINE_ONLY,
  },
  {
    path: 'search-results',
    loadChildren: comingSoon('app.comingSoon.searchResults', ['', 's/:term']),
    data: { screenType: ScreenType.Search },
    ...ONLINE_ONLY,
  },
];

export const rootRoutes: Routes = [
  { path: 'tabs', component: TabsPage, children: tabRoutes },
  ...shortLinkRoutes,
  ...deepLinkRoutes,
  ...searchRoutes,
  {
    path: 'shopping-cart',
    loadChildren: comingSoon('cart.page.title', ['', 'order-confirmation/:id']),
    data: { loginTriggerType: LoginTriggerType.SHOPPING_CART },
    ...SIGNED_IN_ONLY,
  },
  {
    path: 'product',
    loadChildren: comingSoon('app.comingSoon.product', ['details/:code', 'details-offline/:code']),
    data: { screenType: ScreenType.Content },
  },
  { path: 'recipe', loadChildren: comingSoon('app.comingSoon.recipe', [':recipeId']) },
  { path: 'scanner', loadChildren: comingSoon('app.comingSoon.scanner', ['products', 'cards']) },
  {
    path: 'products/similar/:unavailableProductId',
    loadChildren: comingSoon('app.comingSoon.similarProducts'),
    data: { screenType: ScreenType.List },
  },
  toEntryPoint,
];
