/**
 * Adds up one figure per item; an empty list gives 0.
 */
export const sum = <T>(all: T[], figureOf: (each: T) => number) =>
  all.reduce((total, each) => total + figureOf(each), 0);
