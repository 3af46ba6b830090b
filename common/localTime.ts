// Conversion between timestamps and local times ("yyyy-MM-dd HH:mm").
import { offsetAt } from "./zoneOffset.ts";

const minute = 60_000;
const day = 1440 * minute;

/** Returns milliseconds without a time zone, for arithmetic; NaN for invalid text. */
export function parseLocalTime(text: string): number {
  const time = /^\d{4}-\d\d-\d\d \d\d:\d\d$/.test(text) ? Date.parse(`${text}Z`) : NaN;
  // `Date.parse` accepts 30 February and returns a day in March.
  return formatLocalTime(time) === text ? time : NaN;
}

export const formatLocalTime = (time: number): string =>
  Number.isNaN(time) ? "" : new Date(time).toISOString().slice(0, 16).replace("T", " ");

/** Converts a timestamp to the local time in a zone. */
export const toLocalTime = (timestamp: number, zone: string): number => timestamp + offsetAt(timestamp, zone);

/** Converts a local time to a timestamp. Times skipped by daylight saving move forward by the gap; of repeated ones the first counts. */
export function fromLocalTime(localTime: number, zone: string): number {
  const offsetBefore = offsetAt(localTime - day, zone);
  const offsetAfter = offsetAt(localTime + day, zone);
  const isValidWith = (offset: number) => offsetAt(localTime - offset, zone) === offset;
  const hasChanged = !isValidWith(offsetBefore) && isValidWith(offsetAfter);
  return localTime - (hasChanged ? offsetAfter : offsetBefore);
}

/** Formats the local time in a zone. The second of two equal local times includes its UTC offset in minutes. */
export function formatZonedTime(timestamp: number, zone: string): string {
  const localTime = toLocalTime(timestamp, zone);
  return fromLocalTime(localTime, zone) === timestamp
    ? formatLocalTime(localTime)
    : `${formatLocalTime(localTime)} ${(localTime - timestamp) / minute}`;
}

/** Parses the result of `formatZonedTime`. Returns NaN if the text contains an offset that the zone does not have at that time. */
export function parseZonedTime(text: string, zone: string): number {
  // "2026-10-25 03:30 120": local time and offset.
  const [, localText = text, offset] = /^(.{16}) (-?\d{1,3})$/.exec(text) ?? [];
  const localTime = parseLocalTime(localText);
  if (!offset) return fromLocalTime(localTime, zone);
  const timestamp = localTime - Number(offset) * minute;
  return toLocalTime(timestamp, zone) === localTime ? timestamp : NaN;
}

/** Converts a local time from one zone to another. */
export const convertLocalTime = (text: string, from: string, to: string): string =>
  formatLocalTime(toLocalTime(fromLocalTime(parseLocalTime(text), from), to));
