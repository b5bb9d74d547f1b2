/*
 * Registers two sets of routes: cmsRoutes answers with JSON below /cms, and cmsPictureRoutes
 * serves the drawings that those answers point to. Both build the addresses with teaserPicture and
 * bannerPicture, so that they agree. Texts, links and dates are worked out for each request from
 * its language, its origin and the store's clock, whereas the set of pictures is fixed at
 * registration.
 */
import type { ContentTeaser, PromotionBanner } from '@app/shell/cms/cms.model';
import { LANGUAGE_CODES, type Language } from '@app/shell/i18n/i18n.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { findArticle } from '../catalogue/catalogue';
import { languageOf, originOf } from '../core/request';
import { DAY } from '../core/time';
import { sendPicture } from '../pictures/art';
import { BANNERS } from './banners.data';
import { BANNER_FORMATS, drawBanner, drawTeaser } from './cms-pictures';
import type { Banner, Teaser } from './cms.model';
import { alertModals, crisisBanner, promotionFields, recalls, sitewideBanner } from './notices';
import { TEASERS } from './teasers.data';

/**
 * One picture serves all languages, as it has no words. The address leaves out the place, so an id
 * must be unique across all lists of TEASERS.
 */
const teaserPicture = ({ id }: Teaser) => `/img/teasers/${id}.svg`;
/**
 * Width and language are in the address because the words are drawn into the picture.
 */
const bannerPicture = ({ id }: Banner, width: number, language: Language) =>
  `/img/banners/${id}-${width}-${language}.svg`;

export function cmsRoutes(rest: FastifyInstance): void {
  for (const [place, teasers] of Object.entries(TEASERS)) {
    rest.get(`/cms/${place}`, (request) => ({
      teasers: teasers.map((teaser, index) => toTeaser(teaser, index, request)),
    }));
  }
  // All of them, to everyone: it is the app that filters by date and audience.
  rest.get('/cms/promotion-banners', (request) => ({
    banners: BANNERS.map((banner, index) => toBanner(banner, index, request)),
  }));
  rest.get('/cms/product-recall-module', (request) => ({ recalls: recalls(languageOf(request), originOf(request)) }));
  rest.get('/cms/alert-modals', (request) => ({ modals: alertModals(languageOf(request), originOf(request)) }));
  // Without a notice the reply is an empty object, with no banner field at all.
  rest.get('/cms/crisis-banner', (request) =>
    rest.store.hasCrisisNotice ? { banner: crisisBanner(languageOf(request), originOf(request)) } : {},
  );
  rest.get('/cms/sitewide-banner', (request) => ({ sitewide: sitewideBanner(languageOf(request)) }));
}

export function cmsPictureRoutes(web: FastifyInstance): void {
  for (const teaser of Object.values(TEASERS).flat()) {
    web.get(teaserPicture(teaser), (_request, reply) => sendPicture(reply, drawTeaser(teaser.art)));
  }
  for (const banner of BANNERS) {
    // Looked up once, at registration, so web.store must be in place before this function is
    // called. All formats and languages of the banner share the article.
    const article = banner.articleCode ? findArticle(web.store, banner.articleCode) : undefined;
    for (const { width } of BANNER_FORMATS) {
      for (const language of LANGUAGE_CODES) {
        web.get(bannerPicture(banner, width, language), (_request, reply) =>
          sendPicture(reply, drawBanner(banner, width, language, article)),
        );
      }
    }
  }
}

/**
 * Offsets count from the present moment, not from midnight: [7, 21] starts exactly 7 times DAY
 * from now. The default [-3, 11] makes a campaign without days a running one.
 */
function linkAndSchedule({ link, days: [from, to] = [-3, 11] }: Teaser | Banner, request: FastifyRequest) {
  const day = (offset: number) => new Date(request.server.store.now() + offset * DAY).toISOString();
  return {
    url: typeof link === 'string' ? link : originOf(request) + link[languageOf(request)],
    displayFrom: day(from),
    displayTo: day(to),
  };
}

/**
 * A missing title or text becomes an empty string, as with the title of "tastings". The promotion
 * name is the German text in every language, or the id if there is no text.
 */
function toTeaser(teaser: Teaser, index: number, request: FastifyRequest): ContentTeaser {
  const language = languageOf(request);
  return {
    title: teaser.title?.[language] ?? '',
    text: teaser.text?.[language] ?? '',
    imageUrl: teaserPicture(teaser),
    images: [{ url: teaserPicture(teaser) }],
    ...linkAndSchedule(teaser, request),
    ...promotionFields(teaser.id, teaser.text?.de ?? teaser.id, 'teaser', index),
  };
}

/**
 * The headline's line break is for the picture only, so the name gets a blank instead. Just the
 * first break is replaced, which suffices for two lines.
 */
function toBanner(banner: Banner, index: number, request: FastifyRequest): PromotionBanner {
  const language = languageOf(request);
  return {
    name: banner.headline[language].replace('\n', ' '),
    linkType: banner.linkType,
    displayCondition: banner.displayCondition,
    images: BANNER_FORMATS.map(({ format, width }) => ({ format, url: bannerPicture(banner, width, language) })),
    ...linkAndSchedule(banner, request),
    ...promotionFields(banner.id, banner.kicker.de, 'banner', index),
  };
}
