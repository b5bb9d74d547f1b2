import { isActive, isFavorite, isMine, isOpen, isVisible } from './coupon-rules';
import { type Dc, DcSortOption } from './coupons.model';

type Key = (dc: Dc) => string | number;
type Comparison = (a: Dc, b: Dc) => number;
type PriorityBand = [from: number, to: number];

/** The carousel takes only the best open coupon of each of these bands, so that no campaign fills it alone. */
const TOP_BANDS: PriorityBand[] = [
  [1, 30],
  [31, 40],
  [41, 50],
];
const FILLING_BAND: PriorityBand = [51, 700];

const code: Key = (dc) => dc.code;
const startDate: Key = (dc) => dc.startDate ?? '';
const endDate: Key = (dc) => dc.endDate ?? '';
const priority = (dc: Dc) => dc.priority ?? Infinity;

function ascending(key: Key): Comparison {
  return (a, b) => {
    if (key(a) === key(b)) return 0;
    return key(a) < key(b) ? -1 : 1;
  };
}

function descending(key: Key): Comparison {
  const rising = ascending(key);
  return (a, b) => rising(b, a);
}

const first = (test: (dc: Dc) => boolean | undefined) => descending((dc) => (test(dc) ? 1 : 0));
const recommendedFirst = first((dc) => dc.isRecommendation);

/** Each comparison breaks the ties of those before it. Ties on all of them keep their order. */
function orderBy(...comparisons: Comparison[]) {
  const compare: Comparison = (a, b) => comparisons.reduce((order, next) => order || next(a, b), 0);
  return (dcs: Dc[]) => [...dcs].sort(compare);
}

const sortMyDc = orderBy(first(isActive), first(isFavorite), ascending(endDate), ascending(priority), ascending(code));
const bestFirst = orderBy(ascending(priority), descending(startDate), ascending(code));
const byPriority = orderBy(ascending(priority));

const openDcsWithinPrioRange = (dcs: Dc[], [from, to]: PriorityBand) =>
  dcs.filter((dc) => isOpen(dc) && priority(dc) >= from && priority(dc) <= to);

function sortForSlider(dcs: Dc[]): Dc[] {
  const visible = sortMyDc(dcs.filter(isVisible));
  const bestOfTopBands = TOP_BANDS.flatMap((band) => bestFirst(openDcsWithinPrioRange(visible, band)).slice(0, 1));
  const filling = byPriority(openDcsWithinPrioRange(visible, FILLING_BAND));
  return [...visible.filter(isMine), ...bestOfTopBands, ...filling];
}

const ORDERS = new Map<string | undefined, (dcs: Dc[]) => Dc[]>([
  [DcSortOption.Mydc, sortMyDc],
  [DcSortOption.Slider, sortForSlider],
  [DcSortOption.OiRtlongest, orderBy(recommendedFirst, descending(endDate), ascending(priority), ascending(code))],
  [DcSortOption.OiRtshortest, orderBy(recommendedFirst, ascending(endDate), ascending(priority), ascending(code))],
  [DcSortOption.OiNewest, orderBy(recommendedFirst, descending(startDate), ascending(priority), ascending(code))],
  [DcSortOption.OiPrio, orderBy(recommendedFirst, ascending(priority), descending(startDate), ascending(code))],
]);

/** The server may offer an order that this version of the app does not know; the list then stays as it came. */
export const dcSort = (dcs: Dc[], sortOption?: DcSortOption) => ORDERS.get(sortOption)?.(dcs) ?? dcs;
