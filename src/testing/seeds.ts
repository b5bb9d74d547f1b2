/** Of the random runs. More of them find rarer faults: `SEEDS=200 npx vitest run src/app/lists src/app/cart`. */
export const SEEDS = Array.from({ length: Number(process.env['SEEDS'] ?? 10) }, (_, index) => index + 1);
