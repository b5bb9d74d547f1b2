/**
 * Durations in milliseconds, and helpers for dates kept as text.
 */
export const MINUTE = 60_000;
export const DAY = 24 * 60 * MINUTE;

/**
 * The Swedish format puts the year first and one blank before the time, where `swissTime` splits
 * it.
 */
const SWISS_CLOCK = new Intl.DateTimeFormat('sv-SE', {
  timeZone: 'Europe/Zurich',
  dateStyle: 'short',
  timeStyle: 'short',
});

/** What calendar and clock show in Switzerland: "2030-05-15" and "02:00". */
export function swissTime(moment: number): { date: string; time: string } {
  const [date = '', time = ''] = SWISS_CLOCK.format(moment).split(' ');
  return { date, time };
}

/** "2030-05-15" becomes "15.05.2030". */
export const dotted = (date: string) => date.split('-').reverse().join('.');

/**
 * Parsing and printing both use UTC, so summer time cannot shift the day: "2030-05-31" plus 1 is
 * "2030-06-01".
 */
export const addDays = (date: string, days: number) =>
  new Date(Date.parse(date) + days * DAY).toISOString().slice(0, 10);
