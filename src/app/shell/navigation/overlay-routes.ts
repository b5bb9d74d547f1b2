import type { OverlayChange, OverlayTag } from '@common/lifecycle/overlays';
import { ignore } from '@common/utils/ignore';
import { ScreenType } from '../analytics/analytics.model';
import { RegisterOverlay, RemoveOverlay } from './navigation.actions';
import { type RouteData, RouteType } from './navigation.model';

const ROUTE_TYPES: Record<OverlayTag, RouteType> = {
  'ION-ALERT': RouteType.Alert,
  'ION-ACTION-SHEET': RouteType.ActionSheet,
  'ION-MODAL': RouteType.Modal,
  'ION-POPOVER': RouteType.Popover,
};

export const OPEN_OVERLAYS = Object.keys(ROUTE_TYPES)
  .map((tag) => `${tag.toLowerCase()}:not(.overlay-hidden)`)
  .join();

interface Overlay extends HTMLElement {
  backdropDismiss: boolean;
  componentProps?: RouteData & { screenId?: string };
  dismiss(): Promise<boolean>;
}

/** What the navigation state is told when an overlay opens or closes. */
export function toOverlayAction({ tag, element, opened }: OverlayChange): RegisterOverlay | RemoveOverlay {
  const routeType = ROUTE_TYPES[tag];
  if (!opened) return new RemoveOverlay(routeType);
  if (routeType !== RouteType.Modal) return new RegisterOverlay({ url: tag, routeType, isOverlay: true });

  const {
    screenId = tag,
    screenType = ScreenType.Other,
    dontTrackScreen = false,
  } = (element as Overlay).componentProps ?? {};
  return new RegisterOverlay({ url: screenId, routeType, isOverlay: true, data: { screenType, dontTrackScreen } });
}

export function topOverlay(routeType?: RouteType): Overlay | undefined {
  const tag = Object.entries(ROUTE_TYPES).find(([, type]) => type === routeType)?.[0];
  return tag ? [...document.querySelectorAll<Overlay>(`${tag.toLowerCase()}:not(.overlay-hidden)`)].at(-1) : undefined;
}

/** All but those that the person has to answer. */
export function closeOverlays(): void {
  for (const overlay of document.querySelectorAll<Overlay>(OPEN_OVERLAYS)) {
    if (overlay.backdropDismiss) overlay.dismiss().catch(ignore);
  }
}

/**
 * The framework gives the page back to screen readers when its only overlay starts to leave. Of two that leave at
 * the same time neither is the only one, and the page would stay hidden for good.
 */
export function uncoverPageIfFree(): void {
  if (document.querySelector(OPEN_OVERLAYS)) return;
  document.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
  document.body.classList.remove('backdrop-no-scroll');
}
