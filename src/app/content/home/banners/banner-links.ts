import { TrackGenericInteractionEvent, TrackPromotionEvent } from '@app/shell/analytics/analytics.actions';
import {
  gamesInteractionAttribute,
  GamesTrackingLabel,
  GamesTrackingSource,
} from '@app/shell/analytics/analytics.model';
import { OpenUrl, OpenUrlInSystemBrowser } from '@app/shell/app/app.actions';
import { type PromotionBanner, PromotionBannerLinkType } from '@app/shell/cms/cms.model';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';

const FILTERED_CATEGORY = /^\/c\/(.*)\/filter\/(.*)/;
const SEARCH = /^\/search\/s\/(.*)/;
const GAME = /^\/tabs\/.*\/games\/game-detail\/[^?]+/;

/** The actions that a tap on a banner stands for. */
export function actionsOfBanner(banner: PromotionBanner): object[] {
  const { url, linkType } = banner;
  if (!url) return [];

  const [isCategory, category, query] = FILTERED_CATEGORY.exec(url) ?? [];
  if (isCategory) return category && query ? [new OpenUrl(`/tabs/products/category/${category}?query=${query}`)] : [];

  const [isSearch, term] = SEARCH.exec(url) ?? [];
  if (isSearch) return term ? [showResultsFor(term)] : [];

  if (!linkType) return [new OpenUrl(url)];
  if (linkType === PromotionBannerLinkType.EXTERNAL) return [new OpenUrlInSystemBrowser(url)];
  if (linkType !== PromotionBannerLinkType.INAPP) return [];

  const opening = [TrackPromotionEvent.of('select', banner), new OpenUrl(url)];
  return GAME.test(url) ? [trackGameBanner(), ...opening] : opening;
}

/** The customer has not typed the term, so it does not count as a search. */
const showResultsFor = (term: string) =>
  new NavigateToPage({
    route: { url: `search-results/s/${term}`, routeType: RouteType.DetailPage },
    options: { state: { data: { ignoreTrackSearchEvent: true } } },
  });

const trackGameBanner = () =>
  new TrackGenericInteractionEvent({
    attribute1: gamesInteractionAttribute,
    attribute2: GamesTrackingSource.Banner,
    attribute3: GamesTrackingLabel.GamesBanner,
  });
