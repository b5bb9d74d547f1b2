import { withCheckDigit } from '../core/check-digit';

/** GS1 keeps the numbers that begin with 2 for a retailer's own use, so none of ours is a real product's. */
const IN_HOUSE_PREFIX = '29';

export const eanOf = (code: string) => withCheckDigit(IN_HOUSE_PREFIX + code.padStart(10, '0'));
