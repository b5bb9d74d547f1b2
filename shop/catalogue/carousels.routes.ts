import type { FastifyInstance, FastifyRequest } from 'fastify';
import { requireCustomer } from '../auth/sessions';
import { filtered, sorted } from '../core/filtering';
import { field, languageOf, queryNumber } from '../core/request';
import { isAvailable } from './availability';
import { articlesIn, listedArticles, WEEKLY_DEALS } from './catalogue';
import type { Article } from './catalogue.model';
import { productPage } from './listing';
import { productFacets, productSorts } from './product-facets';
import { toProduct } from './product-record';
import { insteadOf, offersFor } from './recommendations';
import { search } from './search';
import { SLIDERS } from './sliders.data';

const USUAL_SLIDER_LENGTH = 20;

export function carouselRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get('/products/listing/weekly-offers', (request) =>
    productPage(articlesIn(store, WEEKLY_DEALS).filter(isAvailable), request),
  );

  rest.get('/products/listing/adm-bundle', (request) => {
    const bundles = listedArticles(store).filter(({ bundle }) => bundle);
    return productPage(bundles, request);
  });

  rest.get('/products/listing/specialoffers', (request) => {
    const { account } = requireCustomer(request);
    const isInWineClub = account.uvalia === true || account.uvaliaWithShopLogin === true;
    return recommend(offersFor(store, isInWineClub), 'offers', request);
  });

  rest.get<{ Params: { term: string } }>('/products/search/nulltreffer/:term', async (request) => {
    const { articles: hits } = await search(store, request.params.term, languageOf(request));
    return recommend(insteadOf(store, hits), 'search', request);
  });

  for (const [place, sliders] of Object.entries(SLIDERS)) {
    rest.get(`/cms/product-sliders/${place}`, (request) => ({
      sliders: sliders.map((slider) => ({ ...slider, title: slider.title[languageOf(request)] })),
    }));
  }

  rest.get('/products/products-by-aem-param', (request) => {
    const language = languageOf(request);
    const available = articlesIn(store, field(request.query, 'param') ?? '').filter(isAvailable);
    const matching = filtered(available, productFacets(language), field(request.query, 'filter')).items;
    const inOrder = sorted(matching, productSorts(store, language), field(request.query, 'sort')).items;
    const shown = inOrder.slice(0, queryNumber(request, 'quantity', USUAL_SLIDER_LENGTH));
    return { products: shown.map((article) => toProduct(article, request)) };
  });
}

/** The app hands the token back when such a product is opened or bought. */
function recommend(articles: Article[], occasion: string, request: FastifyRequest) {
  const page = productPage(articles, request);
  const products = page.products.map((product) => ({ ...product, rdeTrackingToken: `${occasion}-${product.code}` }));
  return { ...page, products };
}
