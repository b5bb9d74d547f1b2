import type { DeliveryAddress } from '../auth/user/user.model';
import type { CartUpdateItem } from '../cart/cart.model';
import type { FilterableReply } from '../catalogue/filter/filter.model';
import type { CounterConfigs } from '../lists/lists.model';
import type { Product } from '../product/product.model';

/** In lower case the last part of a document's address; as it is, the end of the key that names the document. */
export const OrderPdfType = { RECEIPT: 'RECEIPT', INVOICE: 'INVOICE', WARRANTY: 'WARRANTY' } as const;
export type OrderPdfType = keyof typeof OrderPdfType;

/** Newest first. It is the only sort of the history that is shown in groups. */
export const SORT_BY_DATE = 'date';

export type OrderAddress = Partial<Omit<DeliveryAddress, 'id' | 'country'>>;

export interface OrderedProduct extends CounterConfigs {
  product: Product;
  quantity: number;
}

export interface OrderSortOption {
  code: string;
  /** The product codes of the lines, in that order. */
  order: string[];
}

/** An online order, or a purchase in a store. */
export interface Order {
  orderId: string;
  orderCreated?: string;
  /** Begins with "YYYY-MM-DD". Also the day of a pick-up. */
  deliveryDate?: string;
  deliveryTimeLow?: string;
  deliveryTimeHigh?: string;
  deliveryAddress?: OrderAddress;
  vstName?: string;
  vstAddress?: OrderAddress;

  /** Bought in a store. */
  isOffline?: boolean;
  /** Delivered or picked up. */
  isLegacyOrder?: boolean;
  isCanceled?: boolean;
  cancellable?: boolean;
  /** May hold markup. */
  orderStatusText?: string;
  /** A path on the web host. */
  realTimeTrackAndTraceUrl?: string;

  currency?: string;
  totalValue?: number | string;
  zelvopointsReceived?: number;
  paymentText?: string;
  paymentType?: string;
  b2BMonthlyInvoice?: boolean;
  costCenter?: string;
  poNumber?: string;
  openInvoice?: boolean;

  ratingPossible?: boolean;
  rated?: boolean;
  ratingLink?: string;

  complaintRequestExists?: boolean;
  complaintRequestCreationPossible?: boolean;
  complaintRequestCreationDateText?: string;
  complaintRequestReasons?: string[];

  invoiceAvailable?: boolean;
  /** Only says that there is a receipt; it is never followed. */
  receiptLink?: string;
  hasWarranty?: boolean;

  hasWinefairProducts?: boolean;
  orderedProducts?: OrderedProduct[];
  sortOptions?: OrderSortOption[];
  productsSortOrder?: string;
  addListToCartPayload?: { products?: CartUpdateItem[] };
}

export interface OrderListResponse extends FilterableReply {
  orders?: Order[];
}

/** Still to be delivered or picked up. */
export const isOpen = ({ isLegacyOrder, isCanceled }: Order) => !isLegacyOrder && !isCanceled;
