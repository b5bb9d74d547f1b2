import type { Cart } from '@app/cart/cart.model';
import type { OrderConfirmation } from '@app/cart/order-confirmation/order-confirmation.model';
import type { DcFilterType, DcSortOption } from '@app/coupons/coupons.model';
import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import type { PromotionFields } from '../cms/cms.model';
import {
  type CardAddStatus,
  type CardAddSubStatus,
  type CardChargeMethod,
  type CardChargeStatus,
  type FacetSearchCategory,
  InteractionType,
  type NavigationArea,
  type ScreenType,
} from './analytics.model';

interface ShownList {
  context: ProductListContext;
  listItemCount: number;
}

interface ShownSearchResult extends ShownList {
  searchTermEnteredByUser: string;
  searchTermUsedForSearch: string;
}

export class SetScreen {
  static readonly type = '[Analytics] Set screen';
  /** `url` is the screen's name: a page's address, a modal's screen id or an overlay's tag. */
  constructor(readonly routeData: { url: string; data?: { screenType?: ScreenType } }) {}
}

export class TrackGenericInteractionEvent {
  static readonly type = '[Analytics] Track generic interaction event';
  constructor(readonly payload: { attribute1: string; attribute2: string; attribute3: string }) {}
}

export class TrackCustomErrorEvent {
  static readonly type = '[Analytics] Track custom error event';
  constructor(
    readonly payload: {
      type: string;
      message: string;
      errorInfo1?: string;
      errorInfo2?: string;
      errorInfo3?: string;
      errorInfo4?: string;
    },
  ) {}
}

export class TrackSlowRequestEvent {
  static readonly type = '[Analytics] Track slow request event';
  constructor(readonly payload: { url: string; durationMs: number; serverName: string }) {}
}

export class TrackDeeplinkOpenEvent {
  static readonly type = '[Analytics] Track deeplink open event';
  constructor(readonly payload: { path: string; campaign: string; source: string; medium: string }) {}
}

export class TrackProductListView {
  static readonly type = '[Analytics] Track product list view';
  constructor(readonly payload: ShownList) {}
}

export class TrackProductListClick {
  static readonly type = '[Analytics] Track product list click';
  constructor(readonly payload: ShownList & { product: Product }) {}
}

export class TrackProductSearchResultListView {
  static readonly type = '[Analytics] Track product search result list view';
  constructor(readonly payload: ShownSearchResult) {}
}

export class TrackProductSearchResultListClick {
  static readonly type = '[Analytics] Track product search result list click';
  constructor(readonly payload: ShownSearchResult & { product: Product }) {}
}

export class TrackProductDetailView {
  static readonly type = '[Analytics] Track product detail view';
  constructor(readonly payload: { product: Product }) {}
}

export class TrackProductThreeSixtyImageView {
  static readonly type = '[Analytics] Track product 360° image view';
  constructor(readonly payload: { product: Product }) {}
}

export class TrackCartView {
  static readonly type = '[Analytics] Track cart view';
  constructor(readonly payload: { cart: Cart | null }) {}
}

export class TrackBeginCheckout {
  static readonly type = '[Analytics] Track begin checkout';
}

export class TrackEcommercePurchaseEvent {
  static readonly type = '[Analytics] Track ecommerce purchase event';
  constructor(readonly payload: { orderConfirmation?: OrderConfirmation }) {}
}

export class TrackSearchEvent {
  static readonly type = '[Analytics] Track search event';
  constructor(readonly payload: { searchTerm: string; isSearchForShoppingListTextEntry?: boolean }) {}
}

export class TrackListCreate {
  static readonly type = '[Analytics] Track list create';
  constructor(readonly payload: { context: ProductListContext }) {}
}

export class TrackAddItemToUserCustomList {
  static readonly type = '[Analytics] Track add item to user custom list';
  constructor(readonly payload: { product: Product; context: ProductListContext }) {}
}

export class TrackShare {
  static readonly type = '[Analytics] Track share';
}

export class TrackScanBarcode {
  static readonly type = '[Analytics] Track scan barcode';
  constructor(readonly payload: { code: string; product?: Product }) {}
}

export class TrackPanelOpen {
  static readonly type = '[Analytics] Track panel open';
  constructor(readonly payload: { panelName: string; context: ProductListContext }) {}
}

export class TrackListFilter {
  static readonly type = '[Analytics] Track list filter';
  constructor(
    readonly payload: { context: ProductListContext; filterType: DcFilterType; filterValue?: string | boolean },
  ) {}
}

export class TrackListSort {
  static readonly type = '[Analytics] Track list sort';
  constructor(readonly payload: { context: ProductListContext; sortType: DcSortOption }) {}
}

/** RDE: a list whose products the server's recommendation service chose. */
export class TrackRdeComponentView {
  static readonly type = '[Analytics] Track RDE component view';
  constructor(readonly payload: { context: ProductListContext; products: Product[] }) {}
}

export class TrackRdeProductClick {
  static readonly type = '[Analytics] Track RDE product click';
  constructor(readonly payload: { context: ProductListContext; product: Product }) {}
}

export class TrackPromotionEvent {
  static readonly type = '[Analytics] Track promotion event';
  constructor(
    readonly payload: {
      type: 'view' | 'select';
      promotion_id?: string;
      promotion_name?: string;
      creative_name?: string;
      creative_slot?: string;
    },
  ) {}

  static of(type: 'view' | 'select', content: PromotionFields) {
    return new TrackPromotionEvent({
      type,
      promotion_id: content.dataPromo_promoInfo_id,
      promotion_name: content.dataPromo_promoInfo_name,
      creative_name: content.dataPromo_promoInfo_creative,
      creative_slot: content.dataPromo_promoInfo_position,
    });
  }
}

export class TrackNavigationEvent {
  static readonly type = '[Analytics] Track navigation event';
  constructor(
    readonly payload: { event_attribute1: InteractionType; event_attribute2: NavigationArea; event_attribute3: string },
  ) {}

  static to(target: string, area: NavigationArea) {
    return new TrackNavigationEvent({
      event_attribute1: InteractionType.Navigation,
      event_attribute2: area,
      event_attribute3: target,
    });
  }
}

export class TrackFilterSearchEvent {
  static readonly type = '[Analytics] Track filter search event';
  constructor(
    readonly payload: {
      facetSearch_category: FacetSearchCategory;
      facetSearch_facetCount: number;
      facetSearch_label: string;
      facetSearch_sectionName: string;
      event_attribute3: string;
    },
  ) {}
}

export class TrackStoreFinderEvent {
  static readonly type = '[Analytics] Track store finder event';
  constructor(readonly payload: { locationName: string }) {}
}

export class TrackDownloadEvent {
  static readonly type = '[Analytics] Track download event';
  constructor(readonly payload: { documentName: string }) {}
}

export class TrackClickoutEvent {
  static readonly type = '[Analytics] Track clickout event';
  constructor(readonly payload: { url: string }) {}
}

class SetUserProperty {
  static readonly type = '[Analytics.SetUserProperty] set user property';
  constructor(readonly properties: Record<string, string>) {}
}

class CardCharge {
  static readonly type = '[AnalyticsEvent.CardCharge] track card charge';
  constructor(
    readonly status: CardChargeStatus,
    readonly method: CardChargeMethod,
    readonly additionalParams?: Record<string, unknown>,
  ) {}
}

class CardAdd {
  static readonly type = '[AnalyticsEvent.CardAdd] track card add';
  constructor(
    readonly status: CardAddStatus,
    readonly subStatus?: CardAddSubStatus,
    readonly additionalParams?: Record<string, unknown>,
  ) {}
}

class Generic {
  static readonly type = '[AnalyticsEvent.Generic] track generic event';
  constructor(
    readonly eventName: string,
    readonly eventNameVemo?: string,
    readonly additionalParams?: Record<string, unknown>,
  ) {}
}

export const Analytics = { SetUserProperty };
export const AnalyticsEvent = { CardCharge, CardAdd, Generic };
