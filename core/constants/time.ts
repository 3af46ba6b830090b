const ONE_SECOND_MS = 1000;
const ONE_MINUTE_MS = 60 * ONE_SECOND_MS;
const ONE_HOUR_MS = 60 * ONE_MINUTE_MS;
const ONE_DAY_MS = 24 * ONE_HOUR_MS;

/** Durations in milliseconds. Months have 30 days and years 365. */
export const TimeInMs = {
  ONE_SECOND_MS,
  ONE_MINUTE_MS,
  ONE_HOUR_MS,
  ONE_DAY_MS,
  ONE_WEEK_MS: 7 * ONE_DAY_MS,
  ONE_MONTH_MS: 30 * ONE_DAY_MS,
  ONE_YEAR_MS: 365 * ONE_DAY_MS,
} as const;

export const Weekday = { mon: 0, tue: 1, wed: 2, thu: 3, fri: 4, sat: 5, sun: 6 } as const;
export type Weekday = (typeof Weekday)[keyof typeof Weekday];

/** Last segment of a month's translation key, by month number. */
export const monthNames = {
  1: "january",
  2: "february",
  3: "march",
  4: "april",
  5: "may",
  6: "june",
  7: "july",
  8: "august",
  9: "september",
  10: "october",
  11: "november",
  12: "december",
} as const;
