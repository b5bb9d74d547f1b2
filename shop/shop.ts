import compress from '@fastify/compress';
import Fastify, { type FastifyInstance } from 'fastify';
import { accountPageRoutes } from './account/account-pages.routes';
import { accountRoutes } from './account/account.routes';
import { appRoutes } from './app/app.routes';
import { sessionRoutes, tokenRoutes } from './auth/auth.routes';
import { catalogueRoutes } from './catalogue/catalogue.routes';
import { cmsPictureRoutes, cmsRoutes } from './cms/cms.routes';
import { configRoutes } from './config/config.routes';
import { nothingHere, sendError } from './core/errors';
import { applyRestRules, REST_BASE } from './core/rest';
import { pageRoutes } from './pages/pages.routes';
import { pictureRoutes } from './pictures/pictures.routes';
import { probeRoutes } from './probes/probes.routes';
import { reportRoutes } from './reports/reports.routes';
import { createStore } from './store';
import { zelvoIdRoutes } from './zelvo-id/zelvo-id.routes';

interface ShopOptions {
  /** Holds `app/browser/` and `phone/`; both may be missing or be rebuilt while the shop runs. */
  distDir: string;
  /** Goes into the head of the app's page as it is. */
  headHtml?: string;
  now?: () => number;
}

/** Paths of these features are relative to the REST base. */
const REST_FEATURES = [applyRestRules, sessionRoutes, accountRoutes, configRoutes, cmsRoutes, catalogueRoutes];
const WEB_FEATURES = [
  tokenRoutes,
  zelvoIdRoutes,
  accountPageRoutes,
  pageRoutes,
  pictureRoutes,
  cmsPictureRoutes,
  probeRoutes,
  reportRoutes,
];

/** The whole outside world of the app on one origin. The caller makes it listen. */
export async function createShop({ distDir, headHtml = '', now = Date.now }: ShopOptions): Promise<FastifyInstance> {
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
