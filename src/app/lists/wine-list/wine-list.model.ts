export interface WinelistItem {
  /** The wine's product code. */
  productId: string;
  inMyCellar: boolean | null;
  /** True when there is a note or a rating. */
  tasted: boolean | null;
  note: string | null;
  /** From 0 to 5, where 0 counts as no rating. */
  rating: number | null;
}

export type Tasting = Pick<WinelistItem, 'note' | 'rating'>;

export const LONGEST_WINE_NOTE = 160;

export const createEmptyItem = (productId: string): WinelistItem => ({
  productId,
  inMyCellar: null,
  tasted: null,
  note: null,
  rating: null,
});

export const itemOf = (items: WinelistItem[], productId: string) =>
  items.find((item) => item.productId === productId) ?? createEmptyItem(productId);

export const isTasted = ({ note, rating }: Tasting) => Boolean(note) || Boolean(rating);
