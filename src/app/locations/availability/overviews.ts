import { type Product, ProductType, ShopInShopType } from '@app/product/product.model';
import type { AvailabilityListEntry, AvailabilityMap, AvailabilityOverview, ProductStock } from '../locations.model';

type Status = Pick<AvailabilityOverview, 'iconHome' | 'iconMap' | 'iconColor'>;
type Text = (key: string, params?: Record<string, unknown>) => string;

const status = (picture: string, iconColor: Status['iconColor']): Status => ({
  iconHome: `/assets/icons/icon_${picture}.svg`,
  iconMap: `/assets/illustrations/map_marker_${picture}.svg`,
  iconColor,
});

export const STATUS = {
  available: status('available', 'success'),
  notAvailable: status('not_available', 'danger'),
  partiallyAvailable: status('partially_available', 'primary'),
  unknown: status('availability', 'primary'),
};

const COUNTERS: Partial<Record<ShopInShopType, string>> = {
  [ShopInShopType.BEEFCORNER]: 'beef_corner',
  [ShopInShopType.FISHCORNER]: 'fish_corner',
  [ShopInShopType.CHEESECORNER]: 'cheese_corner',
  [ShopInShopType.CUTFLOWER]: 'cut_flower',
  [ShopInShopType.BAKERY]: 'bakery',
};

/** The counter that sells the product, as text keys name it. A counter's goods are not counted in units. */
export const counterOf = (product?: Product) => product?.shopInShopType && COUNTERS[product.shopInShopType];

export const productAvailabilityCheckable = (product: Product) =>
  product.productType !== ProductType.CATERING && !counterOf(product);

function productAvailabilityTextKeys(product: Product) {
  const counter = counterOf(product);
  if (!counter) return { available: 'app.filiale.productAvailable', notAvailable: 'app.filiale.productNotAvailable' };
  return {
    available: `pickup.finder.pickup.productdetail.available.${counter}`,
    notAvailable: `pickup.finder.pickup.productdetail.unavailable.${counter}`,
  };
}

export function createAvailabilityOverview(product: Product, quantity: number): AvailabilityOverview {
  const outcome = quantity > 0 ? 'available' : 'notAvailable';
  return { ...STATUS[outcome], quantity, summary: productAvailabilityTextKeys(product)[outcome] };
}

/** Holds all of a list that its overview counts or shows. */
export const keyOfEntries = (entries: AvailabilityListEntry[]) =>
  JSON.stringify(
    entries.map(({ product, name, quantity, freeUnit }) =>
      product ? [product.code, product.available] : [name, quantity, freeUnit],
    ),
  );

/** A list's overview at a store, unless the list has changed since it was made. */
export function findListOverview(
  overviews: AvailabilityMap,
  listId: string,
  entries: AvailabilityListEntry[],
  vstId: string,
): AvailabilityOverview | undefined {
  const overview = overviews[listId]?.[vstId];
  return overview && overview.entriesKey === keyOfEntries(entries) ? overview : undefined;
}

const isCheckable = ({ product }: AvailabilityListEntry) =>
  Boolean(product?.available && productAvailabilityCheckable(product));

const isUnknown = (entry: AvailabilityListEntry) => isCheckable(entry) && Boolean(entry.product?.availabilityUnknown);

function withStock(entry: AvailabilityListEntry, stock: ProductStock[]): AvailabilityListEntry {
  if (!entry.product || isUnknown(entry)) return entry;
  const answered = isCheckable(entry) ? stock.find(({ code }) => code === entry.product?.code) : undefined;
  return { ...entry, quantity: answered?.quantity ?? 0 };
}

function listStatus(available: number, checkable: number): Status {
  if (!available) return STATUS.notAvailable;
  return available < checkable ? STATUS.partiallyAvailable : STATUS.available;
}

export function getListAvailabilityOverview(
  entries: AvailabilityListEntry[],
  stock: ProductStock[],
  text: Text,
): AvailabilityOverview {
  const entriesKey = keyOfEntries(entries);
  const listEntries = entries.map((entry) => withStock(entry, stock));
  const checkable = listEntries.filter(isCheckable);
  if (!checkable.length) {
    const summary = text('app.product.availability.manyProductsText.uncheckable');
    return { ...STATUS.partiallyAvailable, summary, showDetailLink: false, entriesKey };
  }

  const availabilityUnknownProducts = checkable.filter(isUnknown);
  const available = checkable.filter((entry) => !isUnknown(entry) && (entry.quantity ?? 0) > 0).length;
  const ofOneProduct = available ? 'app.filiale.productAvailable' : 'app.filiale.productNotAvailable';
  const counts = { xAvailable: String(available), xTotal: entries.length };
  return {
    ...(availabilityUnknownProducts.length ? STATUS.unknown : listStatus(available, checkable.length)),
    summary: checkable.length > 1 ? text('app.product.availability.manyProductsText', counts) : text(ofOneProduct),
    showDetailLink: available > 0,
    listEntries,
    availabilityUnknownProducts,
    entriesKey,
  };
}
