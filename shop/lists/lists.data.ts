import { DAY, MINUTE } from '../core/time';
import type { StoredEntry, StoredList } from './lists.model';

const ANNA = '1000001';

/** A product's code, or a text; then the quantity. */
type Row = [subject: string, quantity: number, more?: Partial<StoredEntry>];

// prettier-ignore
const SAMPLES: { id: string; name?: string; note?: string; daysAgo: number; rows: Row[] }[] = [
  { id: 'shopping', note: 'Leergut zurückbringen', daysAgo: 1, rows: [['1011', 2, { checked: true }], ['Servietten', 1], ['Grillkohle', 2, { unit: 'KILOGRAM' }], ['1016', 1], ['1008', 1], ['1010', 3], ['1007', 2]] },
  { id: 'basics', name: 'Wocheneinkauf', daysAgo: 41, rows: [['2018', 1], ['2001', 2], ['1101', 1], ['1017', 1], ['1014', 2], ['1013', 1], ['1011', 4], ['1003', 1]] },
  { id: 'apero', name: 'Apéro mit Freunden', daysAgo: 12, rows: [['2007', 2], ['2004', 1], ['1012', 1], ['2014', 3]] },
  { id: 'brunch', name: 'Sonntagsbrunch', daysAgo: 3, rows: [['2011', 1], ['2003', 1], ['1015', 2], ['123', 2]] },
];

/** The lists of the first sample customer. */
export const sampleLists = (now: number): StoredList[] =>
  SAMPLES.map(({ daysAgo, rows, ...list }) => {
    const lastModified = now - daysAgo * DAY;
    const entries = rows.map(([subject, quantity, more], index) => ({
      id: index + 1,
      ...(/^\d+$/.test(subject) ? { productCode: subject } : { name: subject, unit: null }),
      quantity,
      lastModified: lastModified - (rows.length - index) * MINUTE,
      ...more,
    }));
    return { ...list, customerId: ANNA, shareCode: `anna-${list.id}`, lastModified, lastEntryId: rows.length, entries };
  });
