import type { RechargeStatus } from '../cards.model';

/** Each tile converts as many blocks as its number says. */
export const TILES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

export const blocksOf = (tiles: number[]) => tiles.reduce((sum, tile) => sum + tile, 0);

/** The tiles that, on top of those chosen, would pass the limit of one conversion, of the year or of the card. */
export function tilesOverLimit(status: RechargeStatus, chosen: number[]): number[] {
  const { maxBlocks, amountPerBlock, exchangableAmountFromYearlyLimit } = status;
  const roomOnCard = status.digitalPaymentCardBalanceMax - status.digitalPaymentCardBalance;
  const limit = Math.min(maxBlocks * amountPerBlock, exchangableAmountFromYearlyLimit, roomOnCard);
  return TILES.filter((tile) => (blocksOf(chosen) + tile) * amountPerBlock > limit);
}
