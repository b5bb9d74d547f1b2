/** What was fetched at `time` is fresh until its period has passed. */
export const isFresh = (time: number, period: number) => time + period > Date.now();
