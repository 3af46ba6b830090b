/** Recurrence options of the event form, as stored in rules and drafts. */
export const RecurrenceFrequency = {
  dontRepeat: "NULL",
  daily: "DAILY",
  everyWeekday: "EVERY_WEEKDAY",
  weekly: "WEEKLY",
  monthly: "MONTHLY",
  yearly: "YEARLY",
  custom: "CUSTOM",
} as const;
export const RecurrenceEndType = { never: "NEVER", date: "DATE", afterEvents: "AFTER_EVENTS" } as const;
export const RecurrenceMetric = { day: "DAILY", week: "WEEKLY", month: "MONTHLY", year: "YEARLY" } as const;
/** Monthly on the same day, or on the same weekday and its position. */
export const RecurrenceMonthMode = { day: "DAY", weekday: "WEEKDAY" } as const;
/** Occurrences that a change applies to. */
export const RecurrenceScope = { thisEvent: "thisEvent", thisAndFollowing: "thisAndFollowing", all: "all" } as const;

type OneOf<T> = T[keyof T];
export type RecurrenceFrequency = OneOf<typeof RecurrenceFrequency>;
export type RecurrenceEndType = OneOf<typeof RecurrenceEndType>;
export type RecurrenceMetric = OneOf<typeof RecurrenceMetric>;
export type RecurrenceMonthMode = OneOf<typeof RecurrenceMonthMode>;
export type RecurrenceScope = OneOf<typeof RecurrenceScope>;
