// Layout of calendar entries without overlaps.
import { daysOf, type CalendarItem } from "./items.ts";

/** Entry with its days, calculated once. `coversDays` is true for all-day entries, and for those that last beyond midnight. */
type SortedItem = { item: CalendarItem; first: string; last: string; coversDays: boolean };

/** Entry in a row, across the columns `from` to `to`. */
export type Line = Pick<SortedItem, "item" | "coversDays"> & {
  row: number;
  from: number;
  to: number;
  startsEarlier: boolean;
  endsLater: boolean;
};

const compareItems = (one: SortedItem, other: SortedItem) =>
  Number(!!one.item.isMinor) - Number(!!other.item.isMinor) ||
  Number(other.coversDays) - Number(one.coversDays) ||
  one.first.localeCompare(other.first) ||
  other.last.localeCompare(one.last) ||
  one.item.start.localeCompare(other.item.start);

/** Sorts entries that cover days before others, then by start. Minor entries come last. */
export const sortItems = (items: CalendarItem[]): SortedItem[] =>
  items
    .map((item) => {
      const { first, last } = daysOf(item);
      return { item, first, last, coversDays: item.isAllDay || first !== last };
    })
    .sort(compareItems);

/** Assigns each entry to the first row that is free on all its days. */
export function layOutRows(items: SortedItem[], days: string[]): Line[] {
  const [first, last] = [days[0]!, days.at(-1)!];
  // Bit mask for each row, with a bit for each column that is taken.
  const takenColumns: number[] = [];
  return items
    .filter((item) => item.first <= last && item.last >= first)
    .map((one) => {
      const from = one.first <= first ? 0 : days.indexOf(one.first);
      const to = one.last >= last ? days.length - 1 : days.indexOf(one.last);
      // Sets the bits from `from` to `to`.
      const columnBits = 2 ** (to + 1) - 2 ** from;
      let row = 0;
      while ((takenColumns[row] ?? 0) & columnBits) row += 1;
      takenColumns[row] = (takenColumns[row] ?? 0) | columnBits;
      return { item: one.item, row, from, to, startsEarlier: one.first < first, endsLater: one.last > last, coversDays: one.coversDays };
    });
}

/** Returns the number of entries per day that exceed the available rows. */
export const countHidden = (lines: Line[], rowCount: number, dayCount: number): number[] =>
  Array.from({ length: dayCount }, (_, day) => lines.filter(({ row, from, to }) => row >= rowCount && from <= day && day <= to).length);

/** Entry among the hours of a day. */
export type Block = {
  item: CalendarItem;
  /** Start and end in minutes since midnight. */
  from: number;
  to: number;
  /** Overlapping entries divide the width into columns. */
  column: number;
  columnCount: number;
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
      // Entries shortly before midnight are displayed earlier, so that they have the minimum duration too.
      const from = Math.min(startsEarlier ? 0 : minutesOf(item.start), minutesPerDay - minDuration);
      return {
        item,
        from,
        to: endsLater ? minutesPerDay : Math.max(minutesOf(item.end), from + minDuration),
        column: 0,
        columnCount: 1,
        startsEarlier,
        endsLater,
      };
    })
    .sort((one, other) => one.from - other.from || other.to - one.to);
  let overlapping: Block[] = [];
  // End of the last entry in each column.
  let columnEnds: number[] = [];
  for (const block of blocks) {
    const isFree = (end: number) => end <= block.from;
    // After a gap between entries, the next ones can use the full width.
    if (columnEnds.every(isFree)) [overlapping, columnEnds] = [[], []];
    const freeColumn = columnEnds.findIndex(isFree);
    block.column = freeColumn < 0 ? columnEnds.length : freeColumn;
    columnEnds[block.column] = block.to;
    overlapping.push(block);
    for (const one of overlapping) one.columnCount = columnEnds.length;
  }
  return blocks;
}
