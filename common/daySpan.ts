const mediumDate = { year: "numeric", month: "short", day: "numeric", timeZone: "UTC" } as const;

/** Formats a period from one "yyyy-MM-dd" to another in a language: "3 – 7 Feb 2027" or "3–7 лют. 2027 р.". */
export const daySpan = (locale: string, first: string, last: string): string =>
  new Intl.DateTimeFormat(locale, mediumDate).formatRange(new Date(first), new Date(last));
