import { withCheckDigit } from '../core/check-digit';

export const numbersOf = (customerId: string) => ({
  customerId,
  customerCsmId: `80${customerId}`,
  onlineId: `online-${customerId}`,
});

/** An EAN-13 from the range that retailers may use for their own purposes. */
export const cardNumberOf = (customerId: string) => withCheckDigit(`25010${customerId}`);
