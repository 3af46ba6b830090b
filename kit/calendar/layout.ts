// Layout of calendar entries without overlaps.
import { daysOf, type CalendarItem } from "./items.ts";

/** Entry with its days, calculated once. */
type SortedItem = { item: CalendarItem; first: string; last: string; isBar: boolean };

/** Entry in a row across several days, with zero-based columns. */
export type Bar = { item: CalendarItem; row: number; from: number; to: number; startsEarlier: boolean; endsLater: boolean; isBar: boolean };

const compareItems = (one: SortedItem, other: SortedItem) =>
  Number(!!one.item.isMinor) - Number(!!other.item.isMinor) ||
  Number(other.isBar) - Number(one.isBar) ||
  one.first.localeCompare(other.first) ||
  other.last.localeCompare(one.last) ||
  one.item.start.localeCompare(other.item.start);

/** Sorts all-day entries before timed ones, then by start; minor entries come last. */
export const sortItems = (items: CalendarItem[]): SortedItem[] =>
  items
    .map((item) => {
      const { first, last } = daysOf(item);
      return { item, first, last, isBar: item.isAllDay || first !== last };
    })
    .sort(compareItems);

/** Assigns each entry to the first row that is free on all its days. */
export function layOutRows(items: SortedItem[], days: string[]): Bar[] {
  const [first, last] = [days[0]!, days.at(-1)!];
  // Bit masks of the columns that are taken, by row.
  const takenColumns: number[] = [];
  return items
    .filter((item) => item.first <= last && item.last >= first)
    .map((one) => {
      const from = one.first <= first ? 0 : days.indexOf(one.first);
      const to = one.last >= last ? days.length - 1 : days.indexOf(one.last);
      const columnBits = 2 ** (to + 1) - 2 ** from;
      let row = 0;
      while ((takenColumns[row] ?? 0) & columnBits) row += 1;
      takenColumns[row] = (takenColumns[row] ?? 0) | columnBits;
      return { item: one.item, row, from, to, startsEarlier: one.first < first, endsLater: one.last > last, isBar: one.isBar };
    });
}

/** Returns the number of entries per day that exceed the available rows. */
export const countHidden = (bars: Bar[], rows: number, days: number): number[] =>
  Array.from({ length: days }, (_, day) => bars.filter(({ row, from, to }) => row >= rows && from <= day && day <= to).length);

/** Entry among the hours of a day: start and end in minutes, and its column among overlapping entries. */
export type Block = {
  item: CalendarItem;
  from: number;
  to: number;
  column: number;
  columns: number;
  startsEarlier: boolean;
  endsLater: boolean;
};

/** Minimum displayed duration in minutes. */
const minDuration = 30;
const minutesPerDay = 1440;
const minutesOf = (time: string) => Number(time.slice(11, 13)) * 60 + Number(time.slice(14, 16));

/** Divides the width between overlapping entries. */
export function layOutHours(items: CalendarItem[], day: string): Block[] {
  const blocks: Block[] = items
    .map((item) => {
      const [startsEarlier, endsLater] = [item.start.slice(0, 10) < day, item.end.slice(0, 10) > day];
      const from = Math.min(startsEarlier ? 0 : minutesOf(item.start), minutesPerDay - minDuration);
      return {
        item,
        from,
        to: endsLater ? minutesPerDay : Math.max(minutesOf(item.end), from + minDuration),
        column: 0,
        columns: 1,
        startsEarlier,
        endsLater,
      };
    })
    .sort((one, other) => one.from - other.from || other.to - one.to);
  let overlapping: Block[] = [];
  let ends: number[] = [];
  for (const block of blocks) {
    if (ends.every((end) => end <= block.from)) [overlapping, ends] = [[], []];
    const free = ends.findIndex((end) => end <= block.from);
    block.column = free < 0 ? ends.length : free;
    ends[block.column] = block.to;
    overlapping.push(block);
    for (const one of overlapping) one.columns = ends.length;
  }
  return blocks;
}
