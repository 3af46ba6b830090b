// Conversion between timestamps and local times ("yyyy-MM-dd HH:mm").
import { offsetAt } from "./zoneOffset.ts";

const minute = 60_000;
const day = 1440 * minute;

/** Returns milliseconds without a time zone, for arithmetic; NaN for invalid text. */
export const parseLocalTime = (text: string): number =>
  /^\d{4}-\d\d-\d\d \d\d:\d\d$/.test(text) && formatLocalTime(Date.parse(`${text}Z`)) === text ? Date.parse(`${text}Z`) : NaN;

export const formatLocalTime = (time: number): string =>
  Number.isNaN(time) ? "" : new Date(time).toISOString().slice(0, 16).replace("T", " ");

/** Returns the local time in a zone at a moment. */
export const toLocalTime = (moment: number, zone: string): number => moment + offsetAt(moment, zone);

/** Returns the moment of a local time. Times skipped by daylight saving move forward by the gap; of repeated ones the first counts. */
export function fromLocalTime(wall: number, zone: string): number {
  const offset = (moment: number) => toLocalTime(moment, zone) - moment;
  const before = offset(wall - day);
  const after = offset(wall + day);
  return offset(wall - before) !== before && offset(wall - after) === after ? wall - after : wall - before;
}

/** Formats the local time in a zone. The second of two equal local times includes its UTC offset in minutes. */
export function writeIn(moment: number, zone: string): string {
  const wall = toLocalTime(moment, zone);
  return fromLocalTime(wall, zone) === moment ? formatLocalTime(wall) : `${formatLocalTime(wall)} ${(wall - moment) / minute}`;
}

/** Parses such a text; NaN for times that daylight saving skips. */
export function readIn(text: string, zone: string): number {
  const [, shown = text, ahead] = /^(.{16}) (-?\d{1,3})$/.exec(text) ?? [];
  const wall = parseLocalTime(shown);
  if (!ahead) return fromLocalTime(wall, zone);
  const moment = wall - Number(ahead) * minute;
  return toLocalTime(moment, zone) === wall ? moment : NaN;
}

/** Converts a local time from one zone to another. */
export const convertLocalTime = (text: string, from: string, to: string): string =>
  formatLocalTime(toLocalTime(fromLocalTime(parseLocalTime(text), from), to));
