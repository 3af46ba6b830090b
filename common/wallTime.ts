// Times of day as a clock on the wall shows them, "yyyy-MM-dd HH:mm", and the moments that they are in a zone.
import { offsetAt } from "./zoneOffset.ts";

const minute = 60_000;
const day = 1440 * minute;

/** As a number that knows of no zone, so that it can be calculated with; not a number where the text is no time. */
export const parseLocalTime = (text: string): number =>
  /^\d{4}-\d\d-\d\d \d\d:\d\d$/.test(text) && formatLocalTime(Date.parse(`${text}Z`)) === text ? Date.parse(`${text}Z`) : NaN;

export const formatLocalTime = (time: number): string =>
  Number.isNaN(time) ? "" : new Date(time).toISOString().slice(0, 16).replace("T", " ");

/** What clocks in a zone show at a moment. */
export const toLocalTime = (moment: number, zone: string): number => moment + offsetAt(moment, zone);

/**
 * The moment at which clocks in a zone show a time. One that they skip moves forward by the gap; of one that they show
 * twice the first counts.
 */
export function fromLocalTime(wall: number, zone: string): number {
  const offset = (moment: number) => toLocalTime(moment, zone) - moment;
  const before = offset(wall - day);
  const after = offset(wall + day);
  return offset(wall - before) !== before && offset(wall - after) === after ? wall - after : wall - before;
}

/** A moment as clocks in a zone show it. The second one at which they show the same says by how many minutes they differ from UTC. */
export function writeIn(moment: number, zone: string): string {
  const wall = toLocalTime(moment, zone);
  return fromLocalTime(wall, zone) === moment ? formatLocalTime(wall) : `${formatLocalTime(wall)} ${(wall - moment) / minute}`;
}

/** The moment of such a text; not a number where clocks never show it. */
export function readIn(text: string, zone: string): number {
  const [, shown = text, ahead] = /^(.{16}) (-?\d{1,3})$/.exec(text) ?? [];
  const wall = parseLocalTime(shown);
  if (!ahead) return fromLocalTime(wall, zone);
  const moment = wall - Number(ahead) * minute;
  return toLocalTime(moment, zone) === wall ? moment : NaN;
}

/** The same for texts: what clocks in one zone show when those in another show this. */
export const convertLocalTime = (text: string, from: string, to: string): string =>
  formatLocalTime(toLocalTime(fromLocalTime(parseLocalTime(text), from), to));
