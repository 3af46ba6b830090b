// UTC offsets of time zones, from the platform's time zone data.

/** Cache limit. The same zone can be written in many ways, so there are more names than zones. */
const maxFormatters = 1000;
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
    if (formatters.size > maxFormatters) formatters.clear();
    formatters.set(timeZone, formatter);
  }
  return formatter;
}

function readOffset(timestamp: number, zone: string): number {
  const formatter = formatterOf(zone);
  if (!formatter || Number.isNaN(timestamp)) return 0;
  const second = Math.floor(timestamp / 1000) * 1000;
  const parts = Object.fromEntries(formatter.formatToParts(second).map(({ type, value }) => [type, Number(value)])) as {
    [part in "year" | "month" | "day" | "hour" | "minute" | "second"]: number;
  };
  return Date.UTC(parts.year, parts.month - 1, parts.day, parts.hour, parts.minute, parts.second) - second;
}

const day = 86_400_000;
const maxOffsets = 10_000;
const offsets = new Map<string, number>();

/** Caches offsets per day, because the platform's formatter is slow and calendars request the same days repeatedly. */
function offsetOnDay(dayNumber: number, zone: string): number {
  const key = zone + dayNumber;
  let offset = offsets.get(key);
  if (offset === undefined) {
    if (offsets.size > maxOffsets) offsets.clear();
    offset = readOffset(dayNumber * day, zone);
    offsets.set(key, offset);
  }
  return offset;
}

/** Returns the offset in milliseconds. */
export function offsetAt(timestamp: number, zone: string): number {
  if (zone.toUpperCase() === "UTC") return 0;
  const dayNumber = Math.floor(timestamp / day);
  const [before, after] = [offsetOnDay(dayNumber, zone), offsetOnDay(dayNumber + 1, zone)];
  // Except on two days of the year, the offset does not change within a day.
  return before === after ? before : readOffset(timestamp, zone);
}
