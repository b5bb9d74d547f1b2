export const numbersOf = (customerId: string) => ({
  customerId,
  customerCsmId: `80${customerId}`,
  onlineId: `online-${customerId}`,
});

/** An EAN-13 from the range that retailers may use for their own purposes. */
export function cardNumberOf(customerId: string): string {
  const digits = `25010${customerId}`;
  const sum = [...digits].reduce((total, digit, index) => total + Number(digit) * (index % 2 ? 3 : 1), 0);
  return digits + ((10 - (sum % 10)) % 10);
}
