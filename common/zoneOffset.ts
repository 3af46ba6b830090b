// UTC offsets of time zones, from the platform's time zone data.

/** Cache limit. The same zone can be written in many ways, so there are more names than zones. */
const manyZones = 1000;
const formatters = new Map<string, Intl.DateTimeFormat | null>();

function formatterOf(timeZone: string) {
  let formatter = formatters.get(timeZone);
  if (formatter === undefined) {
    const digits = { year: "numeric", month: "numeric", day: "numeric", hour: "numeric", minute: "numeric", second: "numeric" } as const;
    try {
      formatter = new Intl.DateTimeFormat("en", { ...digits, hourCycle: "h23", timeZone });
    } catch {
      // Unknown to this platform.
      formatter = null;
    }
    if (formatters.size > manyZones) formatters.clear();
    formatters.set(timeZone, formatter);
  }
  return formatter;
}

function readOffset(moment: number, zone: string): number {
  const formatter = formatterOf(zone);
  if (!formatter || Number.isNaN(moment)) return 0;
  const second = Math.floor(moment / 1000) * 1000;
  const read = Object.fromEntries(formatter.formatToParts(second).map(({ type, value }) => [type, Number(value)])) as {
    [part in "year" | "month" | "day" | "hour" | "minute" | "second"]: number;
  };
  return Date.UTC(read.year, read.month - 1, read.day, read.hour, read.minute, read.second) - second;
}

const day = 86_400_000;
const manyOffsets = 10_000;
const offsets = new Map<string, number>();

/** Caches offsets per day, because the platform's formatter is slow and calendars request the same days repeatedly. */
function offsetOnDay(place: number, zone: string): number {
  const key = zone + place;
  let offset = offsets.get(key);
  if (offset === undefined) {
    if (offsets.size > manyOffsets) offsets.clear();
    offsets.set(key, (offset = readOffset(place * day, zone)));
  }
  return offset;
}

/** Returns the offset in milliseconds. */
export function offsetAt(moment: number, zone: string): number {
  if (zone.toUpperCase() === "UTC") return 0;
  const place = Math.floor(moment / day);
  const [before, after] = [offsetOnDay(place, zone), offsetOnDay(place + 1, zone)];
  // Except on two days of the year, the offset does not change within a day.
  return before === after ? before : readOffset(moment, zone);
}
