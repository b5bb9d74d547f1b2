/** GS1 keeps the numbers that begin with 2 for a retailer's own use, so none of ours is a real product's. */
const IN_HOUSE_PREFIX = '29';

export function eanOf(code: string): string {
  const digits = IN_HOUSE_PREFIX + code.padStart(10, '0');
  const sum = [...digits].reduce((total, digit, index) => total + Number(digit) * (index % 2 ? 3 : 1), 0);
  return digits + String((10 - (sum % 10)) % 10);
}
