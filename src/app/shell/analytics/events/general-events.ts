/*
 * Maps analytics actions that belong to no single feature to events: sharing, interactions,
 * errors, navigation, promotions, downloads and the like. Each rule only picks fields from its
 * action and never looks at the screen or the cart; AnalyticsState finds the rule by the action's
 * type and adds the shared parameters. Errors and slow requests share the event custom_error, and
 * slow requests stand out by the error_type request_slow.
 */
import {
  AnalyticsEvent,
  TrackClickoutEvent,
  TrackCustomErrorEvent,
  TrackDeeplinkOpenEvent,
  TrackDownloadEvent,
  TrackFilterSearchEvent,
  TrackGenericInteractionEvent,
  TrackNavigationEvent,
  TrackPromotionEvent,
  TrackShare,
  TrackSlowRequestEvent,
  TrackStoreFinderEvent,
} from '../analytics.actions';
import { attributes, CONVERSION, on } from './event-rule';

/**
 * A request of 5300 ms is reported as "> 4 sec" and one of 1999 ms as "> 0 sec", with the exact
 * time in error_info_num_1. A generic event's category falls back to other only when it is null or
 * undefined. A promotion's type makes both name and category, and its missing fields go out as
 * empty text. Navigation and filter payloads are passed on whole, so a new field there becomes a
 * parameter.
 */
export const GENERAL_EVENTS = [
  on(TrackShare, () => ['share', 'other']),

  on(AnalyticsEvent.Generic, ({ eventName, eventNameVemo, additionalParams }) => [
    eventName,
    eventNameVemo ?? 'other',
    additionalParams,
  ]),

  on(TrackGenericInteractionEvent, ({ payload }) => [
    'generic_interaction',
    'other',
    attributes(payload.attribute1, payload.attribute2, payload.attribute3),
  ]),

  on(TrackCustomErrorEvent, ({ payload }) => [
    'custom_error',
    'error',
    {
      error_type: payload.type,
      error_message: payload.message,
      error_info_1: payload.errorInfo1,
      error_info_2: payload.errorInfo2,
      error_info_3: payload.errorInfo3,
      error_info_4: payload.errorInfo4,
    },
  ]),

  on(TrackSlowRequestEvent, ({ payload: { url, durationMs, serverName } }) => [
    'custom_error',
    'error',
    {
      error_type: 'request_slow',
      error_message: 'request taking longer than expected',
      // In steps of two seconds, so that the reports can group by it.
      error_info_1: `> ${2 * Math.floor(durationMs / 2000)} sec`,
      error_info_2: url,
      error_info_3: serverName,
      error_info_num_1: durationMs,
    },
  ]),

  on(TrackDeeplinkOpenEvent, ({ payload: { path, campaign, source, medium } }) => [
    'campaign_details',
    'other',
    { path, campaign, source, medium },
  ]),

  on(TrackPromotionEvent, ({ payload }) => [
    `${payload.type}_promotion`,
    `${payload.type}_promotion`,
    {
      promotion_id: payload.promotion_id ?? '',
      promotion_name: payload.promotion_name ?? '',
      creative_name: payload.creative_name ?? '',
      creative_slot: payload.creative_slot ?? '',
    },
  ]),

  on(TrackNavigationEvent, ({ payload }) => ['navigation', 'navigation', payload]),

  on(TrackFilterSearchEvent, ({ payload }) => [
    'filter_search',
    'filter_search',
    payload,
    // The reports know it by this spelling.
    attributes('Content Ineraktion', 'Facettensuche'),
  ]),

  on(TrackStoreFinderEvent, ({ payload }) => [
    'store_finder',
    'store_finder',
    attributes(CONVERSION, 'Filialsuche', payload.locationName),
  ]),

  on(TrackDownloadEvent, ({ payload: { documentName } }) => [
    'download',
    'download',
    { documentname: documentName },
    attributes(CONVERSION, 'Download', documentName),
  ]),

  on(TrackClickoutEvent, ({ payload }) => [
    'clickout',
    'clickout',
    attributes('Content Interaktion', 'Clickout', payload.url),
  ]),
];
