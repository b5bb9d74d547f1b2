/*
 * Pins down the order, selection and counting of coupons with small lists whose codes serve as
 * names. Results are compared as one string of codes, which checks content and order together.
 * Some cases go through the selectors as well, to cover what these add to the plain functions.
 */
import { filterAndSort, filterSummary, NO_FILTER, updateFilterSortSettingsFromDcs } from './coupon-filters';
import { dcSort } from './coupon-orders';
import { activeCount, codesOf, dcCount, dcsForApp } from './coupon-rules';
import type { Dc, DcFilterSortSettings, DcSortOption } from './coupons.model';
import { DcSelectors } from './coupons.selectors';
import { coupon, group } from './coupons.testing';

const named = (dcs: Dc[]) => codesOf(dcs).join(' ');

describe('orders', () => {
  // Built for ties: c, d and e share a priority, d and e also a start date, and b, d and e an end
  // date. That way the later comparisons of each order decide too. In OiPrio, c leads the three by
  // its later start, and d precedes e by code.
  const dcs = [
    coupon('e', { priority: 10, startDate: '01', endDate: '20' }),
    coupon('d', { priority: 10, startDate: '01', endDate: '20', status: 'NOTICE' }),
    coupon('c', { priority: 10, startDate: '03', endDate: '30', status: 'ACTIVE' }),
    coupon('b', { priority: 9, startDate: '02', endDate: '20' }),
    coupon('a', { priority: 100, startDate: '03', endDate: '10', status: 'ACTIVE', isRecommendation: false }),
    coupon('r', { priority: 200, startDate: '00', endDate: '25', isRecommendation: true }),
  ];

  it.each([
    ['OiPrio', 'r b c d e a'],
    ['OiNewest', 'r c a b d e'],
    ['OiRtlongest', 'r c b d e a'],
    ['OiRtshortest', 'r a b d e c'],
    ['Mydc', 'a c d b e r'],
    ['OiUnknown', 'e d c b a r'],
  ])('%s gives %s', (option, expected) => {
    // Sorting a frozen array in place would throw, so this also proves that the orders work on a
    // copy. The unknown option must give back the order in which the list came.
    expect(named(dcSort(Object.freeze(dcs) as Dc[], option as DcSortOption))).toBe(expected);
  });

  it('fills the carousel with the customer’s own, the best of each top band, and then the rest', () => {
    // These priorities sit on the edges of the bands 1–30, 31–40, 41–50 and 51–700; 0 and 800 lie
    // just outside and must not appear.
    const open = [800, 700, 51, 50, 41, 40, 31, 30, 0].map((priority) => coupon(`p${priority}`, { priority }));
    const all = [
      ...open,
      coupon('older', { priority: 5, startDate: '01' }),
      coupon('newer', { priority: 5, startDate: '02' }),
      coupon('late', { priority: 60, endDate: '20' }),
      coupon('soon', { priority: 60, endDate: '10' }),
      coupon('favourite', { status: 'NOTICE' }),
      coupon('active', { status: 'ACTIVE', priority: 900 }),
      coupon('hidden', { status: 'ACTIVE', displayStatus: 'INVISIBLE' }),
      coupon('used', { status: 'COMPLETE', priority: 1 }),
    ];
    // "newer" beats "older" at priority 5 by its later start, and both beat p30, so the first band
    // yields one coupon. "soon" precedes "late" at priority 60 because the filling keeps the
    // earlier order by end date. "active" gets in despite priority 900, since the customer's own
    // coupons skip the bands.
    expect(named(dcSort(all, 'Slider'))).toBe('active favourite newer p31 p41 p51 soon late p700');
    // The order above has nine coupons, while the selector is expected to give eight.
    expect(DcSelectors.sliderDc(all)).toHaveLength(8);
  });
});

it('takes for the app what has one of its channels and one of its objectives', () => {
  // The channel FUEL does not count against "online", as one matching channel is enough.
  // "perfumery" fails by its objective alone.
  const dcs = [
    coupon('online', { channels: ['VEMO@HOME', 'FUEL'], objective: 'ZUA' }),
    coupon('perfumery', { objective: 'ZTAV' }),
    coupon('elsewhere', { channels: ['FUEL'] }),
    coupon('nowhere', { channels: undefined }),
  ];
  expect(named(dcsForApp(dcs))).toBe('online');
});

it('counts a group by its children', () => {
  // 1 for the single coupon, 2 for the unused children of g, and 0 for h, whose only child is used
  // up.
  expect(dcCount([coupon('a'), group('g', ['OPEN', 'ACTIVE', 'COMPLETE']), group('h', ['COMPLETE'])])).toBe(3);

  const active = { status: 'ACTIVE' } as const;
  const groups = [
    group('g', ['ACTIVE', 'ACTIVE', 'OPEN'], active),
    group('h', ['OPEN'], active),
    group('i', ['ACTIVE']),
  ];
  // a takes 1 place, g takes 2 for its active children, and h takes the minimum of 1. The active
  // child of i adds nothing, because the group itself is not active.
  expect(activeCount([coupon('a', active), coupon('b'), ...groups])).toBe(4);
});

describe('filters', () => {
  const dcs = [
    coupon('both', { objective: 'ZKFL', productTypes: ['01', '02'] }),
    coupon('club', { objective: 'ZKFL' }),
    coupon('hidden', { displayStatus: 'INVISIBLE', isRecommendation: true }),
    coupon('milk', { productTypes: ['02'] }),
    coupon('unknown', { displayStatus: undefined }),
  ];
  const settings = (chosen: Partial<DcFilterSortSettings>) => ({ ...NO_FILTER, ...chosen });

  // In the second case "hidden" comes first because it is the recommended one. The last case shows
  // both kinds of choice at work: "club" has the objective and "milk" the product type, but only
  // "both" has the two.
  it.each([
    [{}, false, 'both club milk'],
    [{}, true, 'hidden both club milk unknown'],
    [{ showHiddenCoupons: true }, false, 'hidden'],
    [{ selectedProductTypes: ['02', '09'] }, false, 'both milk'],
    [{ selectedObjectives: ['ZKFL'], selectedProductTypes: ['02'] }, false, 'both'],
  ])('%j, with the hidden ones %s, lets "%s" pass', (chosen, includeHidden, expected) => {
    expect(named(filterAndSort(dcs, settings(chosen), includeHidden))).toBe(expected);
  });

  it('recommends nothing among the hidden coupons', () => {
    // The hidden coupon is marked as a recommendation, yet it must land in the section without
    // one.
    const sections = DcSelectors.appDcFiltered(dcs, settings({ showHiddenCoupons: true }));
    expect(sections.dcWithRecommendation).toEqual([]);
    expect(named(sections.dcWithoutRecommendation)).toBe('hidden');
  });

  it('drops the choices that no coupon answers to', () => {
    const chosen = {
      showHiddenCoupons: true,
      selectedObjectives: ['ZUA', 'ZKFL'],
      selectedProductTypes: ['02', '09', '02'],
    };
    // The first two coupons include no hidden one, so that switch must go off as well.
    expect(updateFilterSortSettingsFromDcs(dcs.slice(0, 2), settings(chosen))).toEqual(
      settings({ selectedObjectives: ['ZKFL'], selectedProductTypes: ['02'] }),
    );
  });

  it.each([
    [{}, ''],
    [{ showHiddenCoupons: true }, 'app.dc.filter.summary.hidden'],
    [{ selectedObjectives: ['ZKFL'] }, 'Kinfolio'],
    [{ selectedObjectives: ['gone'] }, ''],
    [{ selectedProductTypes: ['02'] }, 'Milk'],
    [
      { showHiddenCoupons: true, selectedObjectives: ['gone'], selectedProductTypes: ['02'] },
      'app.dc.filter.numOfSelectedFilters3',
    ],
  ])('sums %j up as "%s"', (chosen, expected) => {
    const lists = {
      objectives: [{ code: 'ZKFL', name: 'Kinfolio', nameTracking: '' }],
      productTypes: [{ code: '02', name: 'Milk', nameTracking: '' }],
    };
    // Appends the parameter values to the key, so that the expected strings can show the count.
    // The 3 includes the code "gone", which has no name; chosen alone, it gives an empty summary.
    const text = (key: string, params = {}) => key + Object.values(params).join();
    expect(filterSummary(settings(chosen), lists, text)).toBe(expected);
  });
});
