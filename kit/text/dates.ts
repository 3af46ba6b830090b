// Parses and formats dates with the browser's functions, so that pages do not load the date library.
import { offsetAt } from "#common/zoneOffset.ts";
import type { DateValue } from "#core/dates/dateTime.ts";

export const fullDate = { year: "numeric", month: "long", day: "numeric" } as const;
export const mediumDate = { year: "numeric", month: "short", day: "numeric" } as const;
export const fullDateTime = { ...fullDate, hour: "numeric", minute: "2-digit" } as const;
export const shortTime = { hour: "numeric", minute: "2-digit" } as const;

/** Timestamp, or a calendar day, which is independent of time zones. */
export type ParsedDate = { time: number; isDay: boolean };

/** Matches "2026", "2026-07-14", and "2026-07-14T22:30:00+03:00". */
const iso = /^(?<day>\d{4}(-\d\d){0,2})([T ](?<clock>\d\d:\d\d(:\d\d([.,]\d+)?)?)(?<offset>Z|[+-]\d\d:?\d\d)?)?$/;

/** Converts text in a format such as "dd.MM.yyyy HH:mm" to ISO 8601. */
function reorder(text: string, pattern: string) {
  const part = (name: string) => {
    const at = pattern.indexOf(name);
    return at < 0 ? "" : text.slice(at, at + name.length);
  };
  const join = (separator: string, ...names: string[]) => names.map(part).filter(Boolean).join(separator);
  return [join("-", "yyyy", "MM", "dd"), join(":", "HH", "mm", "ss")].filter(Boolean).join("T");
}

/** Parses a date. An empty value means now, and times without a zone are in UTC. */
export function parseDate(value?: DateValue, pattern?: string): ParsedDate | undefined {
  if (!value) return { time: Date.now(), isDay: false };
  if (typeof value !== "string") return Number.isNaN(value.valueOf()) ? undefined : { time: value.valueOf(), isDay: false };

  const { day = "", clock, offset = "Z" } = iso.exec(pattern ? reorder(value, pattern) : value)?.groups ?? {};
  const midnight = new Date(day);
  if (Number.isNaN(midnight.valueOf())) return undefined;
  // Browsers parse 30 February as 2 March, which is another text.
  const exists = midnight.toISOString().startsWith(day);
  if (!exists) return undefined;
  const time = clock ? Date.parse(`${day}T${clock.replace(",", ".")}${offset}`) : midnight.valueOf();
  return Number.isNaN(time) ? undefined : { time, isDay: !clock };
}

// Cached, because creating a formatter is far slower than using it.
const formatters = new Map<string, Intl.DateTimeFormat | null>();

function formatterOf(locale: string, format: Intl.DateTimeFormatOptions) {
  const key = JSON.stringify([locale, format]);
  let formatter = formatters.get(key);
  if (formatter === undefined) {
    try {
      formatter = new Intl.DateTimeFormat(locale, format);
    } catch {
      // The browser does not know the time zone.
      formatter = null;
    }
    formatters.set(key, formatter);
  }
  return formatter;
}

const zoneOf = ({ isDay }: ParsedDate, timezone?: string) => (isDay ? "UTC" : timezone || "UTC");

/** Removes the time from a format, for calendar days. */
const withoutClock = ({ hour: _, minute: __, second: ___, ...format }: Intl.DateTimeFormatOptions) => format;

const yearOne = Date.parse("0001-01-01");

/** Checks whether a date has a year. Birthdays whose year the user cannot read are in the year 0. */
export const hasYear = ({ time }: ParsedDate) => time >= yearOne;

const withoutYear = ({ year: _, ...format }: Intl.DateTimeFormatOptions) => format;

/** Formats a date. Invalid ones result in an empty text. */
export function formatDate(date: ParsedDate | undefined, locale: string, format: Intl.DateTimeFormatOptions, timezone?: string) {
  if (!date) return "";
  const yearFormat = hasYear(date) ? format : withoutYear(format);
  const finalFormat = date.isDay ? withoutClock(yearFormat) : yearFormat;
  if (!Object.keys(finalFormat).length) return "";
  return formatterOf(locale, { ...finalFormat, timeZone: zoneOf(date, timezone) })?.format(date.time) ?? "";
}

/** Returns the local time in a zone as a UTC timestamp, for calendar arithmetic. */
export const clockTime = (date: ParsedDate, timezone?: string) => date.time + offsetAt(date.time, zoneOf(date, timezone));

const dayInMs = 86_400_000;

/** Returns the calendar day of a timestamp. */
export const startOfDay = (date: ParsedDate, timezone?: string): ParsedDate => ({
  time: Math.floor(clockTime(date, timezone) / dayInMs) * dayInMs,
  isDay: true,
});
/** Returns the calendar day as "yyyy-MM-dd". */
export const dayOf = (date: ParsedDate, timezone?: string): string => new Date(startOfDay(date, timezone).time).toISOString().slice(0, 10);
export const isSameDay = (a: ParsedDate, b: ParsedDate, timezone?: string) => startOfDay(a, timezone).time === startOfDay(b, timezone).time;
