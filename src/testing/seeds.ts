/** For random runs. More of them run with, say, `SEEDS=10 npx vitest run cart`. */
export const SEEDS = Array.from({ length: Number(process.env['SEEDS'] ?? 3) }, (_, index) => index * 7919 + 1);
