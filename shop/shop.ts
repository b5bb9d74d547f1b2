import compress from '@fastify/compress';
import Fastify, { type FastifyInstance } from 'fastify';
import { accountPageRoutes } from './account/account-pages.routes';
import { accountRoutes } from './account/account.routes';
import { appRoutes } from './app/app.routes';
import { sessionRoutes, tokenRoutes } from './auth/auth.routes';
import { cardPageRoutes } from './cards/card-pages.routes';
import { cardRoutes } from './cards/cards.routes';
import { cartRoutes } from './cart/cart.routes';
import { catalogueRoutes } from './catalogue/catalogue.routes';
import { cmsPictureRoutes, cmsRoutes } from './cms/cms.routes';
import { configRoutes } from './config/config.routes';
import { nothingHere, sendError } from './core/errors';
import { applyRestRules, REST_BASE } from './core/rest';
import { counterRoutes } from './counters/counters.routes';
import { couponPictureRoutes } from './coupons/coupon-pictures';
import { couponRoutes } from './coupons/coupons.routes';
import { gameRoutes } from './games/games.routes';
import { webGameRoutes } from './games/web-game';
import { mapRoutes } from './map/map.routes';
import { namedListRoutes } from './lists/named-lists.routes';
import { shoppingListRoutes } from './lists/shopping-list.routes';
import { topProductRoutes } from './lists/top-products.routes';
import { complaintRoutes } from './orders/complaints.routes';
import { orderDocumentRoutes } from './orders/documents.routes';
import { ratingPageRoutes, trackingPageRoutes } from './orders/order-pages.routes';
import { orderRoutes } from './orders/orders.routes';
import { pageRoutes } from './pages/pages.routes';
import { pictureRoutes } from './pictures/pictures.routes';
import { productMediaRoutes } from './pictures/product-media.routes';
import { probeRoutes } from './probes/probes.routes';
import { statusRoutes } from './probes/status.routes';
import { productDocumentRoutes } from './product-details/documents.routes';
import { reviewRoutes } from './product-details/reviews.routes';
import { recipePictureRoutes, recipeRoutes } from './recipes/recipes.routes';
import { reportRoutes } from './reports/reports.routes';
import { stampPassRoutes } from './stamp-passes/stamp-passes.routes';
import { createStore } from './store';
import { magazineRoutes } from './stores/magazine';
import { storePictureRoutes } from './stores/store-pictures';
import { storeRoutes } from './stores/stores.routes';
import { wineListRoutes } from './wine-list/wine-list.routes';
import { zelvoIdRoutes } from './zelvo-id/zelvo-id.routes';

interface ShopOptions {
  /** Holds `app/browser/` and `phone/`; both may be missing or be rebuilt while the shop runs. */
  distDir: string;
  /** Goes into the head of the app's page as it is. */
  headHtml?: string;
  now?: () => number;
  /** How long the network and a real server's work would take, for measurements. */
  restDelayMs?: number;
}

/** Paths of these features are relative to the REST base. */
const REST_FEATURES = [
  applyRestRules,
  sessionRoutes,
  accountRoutes,
  configRoutes,
  cmsRoutes,
  catalogueRoutes,
  reviewRoutes,
  counterRoutes,
  recipeRoutes,
  shoppingListRoutes,
  namedListRoutes,
  topProductRoutes,
  wineListRoutes,
  storeRoutes,
  cartRoutes,
  orderRoutes,
  complaintRoutes,
  cardRoutes,
  couponRoutes,
  stampPassRoutes,
  gameRoutes,
];
const WEB_FEATURES = [
  tokenRoutes,
  zelvoIdRoutes,
  accountPageRoutes,
  pageRoutes,
  pictureRoutes,
  productMediaRoutes,
  productDocumentRoutes,
  recipePictureRoutes,
  cmsPictureRoutes,
  couponPictureRoutes,
  storePictureRoutes,
  magazineRoutes,
  mapRoutes,
  cardPageRoutes,
  webGameRoutes,
  trackingPageRoutes,
  ratingPageRoutes,
  orderDocumentRoutes,
  probeRoutes,
  statusRoutes,
  reportRoutes,
];

/** The whole outside world of the app on one origin. The caller makes it listen. */
export async function createShop({
  distDir,
  headHtml = '',
  now = Date.now,
  restDelayMs = 0,
}: ShopOptions): Promise<FastifyInstance> {
  const shop = Fastify({
    frameworkErrors: sendError,
    // Search terms and scanned codes travel as one path segment.
    routerOptions: { maxParamLength: 2000 },
    // A browser's idle connections would otherwise hold up the end of the process.
    forceCloseConnections: true,
  });
  shop.decorate('store', createStore(now));
  shop.setErrorHandler(sendError);
  shop.setNotFoundHandler(nothingHere);
  shop.addHook('onRequest', (_request, reply, done) => {
    reply.header('Current-Server', shop.store.serverName);
    done();
  });
  if (restDelayMs) {
    shop.addHook('onRequest', (request, _reply, done) =>
      request.url.startsWith('/rest/') ? void setTimeout(done, restDelayMs) : done(),
    );
  }
  await shop.register(compress, { encodings: ['gzip'] });

  await mount(shop, REST_FEATURES, REST_BASE);
  for (const feature of WEB_FEATURES) await mount(shop, [feature]);
  await mount(shop, [(web) => appRoutes(web, distDir, headHtml)]);
  return shop;
}

/** Hooks, body parsers and error handlers that the features add stay among them. */
async function mount(shop: FastifyInstance, features: ((scope: FastifyInstance) => unknown)[], prefix = '') {
  await shop.register(
    async (scope) => {
      for (const feature of features) await feature(scope);
    },
    { prefix },
  );
}
