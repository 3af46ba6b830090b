import i18next from "i18next";

const mediumDate = { year: "numeric", month: "short", day: "numeric", timeZone: "UTC" } as const;

/** The days from one "yyyy-MM-dd" to another as the reader's language writes them: "3 – 7 Feb 2027" or "3–7 лют. 2027 р.". */
export const writeDaySpan = (first: string, last: string): string =>
  new Intl.DateTimeFormat(i18next.language, mediumDate).formatRange(new Date(first), new Date(last));
