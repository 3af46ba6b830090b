// Occurrences of recurring events. Rules apply in the event's time zone: a meeting at nine stays at nine
// when daylight saving time starts or ends.
import type { Options } from "rrule";
import { toRuleTimestamp, readRule, rruleLibrary, withEnd } from "./recurrenceRule.ts";
import { fromLocalTime, convertLocalTime, parseLocalTime, toLocalTime, formatLocalTime } from "./wallTime.ts";

/** Start and end, "yyyy-MM-dd HH:mm" in UTC. */
export type Times = { start: string; end: string };

export type Planned = Times & {
  timezone: string;
  /** Missing for single events. */
  recurrence?: string[] | null | undefined;
  /** End of the last occurrence, if it is known. */
  lastEnd?: string | null | undefined;
};

/** Event with its exceptions. */
export type Series = Planned & {
  id: string;
  title: string;
  color?: string | undefined;
  /** Starts of deleted occurrences. */
  exclude?: string[] | null | undefined;
  /** Changed occurrences. `childrenStartDate` is the start of the occurrence that each one replaces. */
  children?: (Times & { id: string; title: string; color?: string | undefined; childrenStartDate: string | null })[] | undefined;
};

export type Occurrence = Times & {
  eventId: string;
  /** Id of the changed occurrence. */
  childId?: string;
  /** Original times in UTC, which identify the occurrence. */
  utc: Times;
  title: string;
  color?: string | undefined;
  isAllDay: boolean;
};

const day = 86_400_000;

/** Checks whether the times overlap a range. Its boundaries are included. */
const touches = ({ start, end }: Times, range: Times) => start <= range.end && (start >= range.start || end > range.start);

/** Maximum interval between two occurrences, in days. */
const periods = { YEARLY: 366, MONTHLY: 31, WEEKLY: 7, DAILY: 1 };
const periodOf = ({ freq, interval = 1 }: Partial<Options>) =>
  periods[rruleLibrary.Frequency[freq!] as keyof typeof periods] * interval * day;

/** Returns a later start with the same occurrences after `from`. Iterating over years of earlier days would be slow. */
function laterStart(options: Partial<Options>, first: number, from: number): Partial<Options> {
  const { freq, interval = 1, count, bymonthday, byweekday } = options;
  const { WEEKLY, MONTHLY } = rruleLibrary.Frequency;
  const passed = Math.floor((from - first) / periodOf(options)) - 1;
  if (count || passed <= 0 || freq! < MONTHLY) return { dtstart: new Date(first) };
  if (freq! >= WEEKLY) return { dtstart: new Date(first + passed * periodOf(options)) };
  const start = new Date(first);
  const date = start.getUTCDate();
  start.setUTCMonth(start.getUTCMonth() + passed * interval, 1);
  return { dtstart: start, bymonthday: bymonthday ?? (byweekday ? null : date) };
}

function ruleOf({ start, timezone, recurrence }: Planned, from = 0) {
  const options = readRule(recurrence?.[0] ?? "");
  if (!options) return undefined;
  const until = options.until && new Date(toLocalTime(options.until.getTime(), timezone));
  return new rruleLibrary.RRule({
    ...options,
    ...laterStart(options, toLocalTime(parseLocalTime(start), timezone), from),
    ...(until && { until }),
  });
}

/** Returns the duration in milliseconds. */
export const lengthOf = ({ start, end }: Times) => parseLocalTime(end) - parseLocalTime(start);

function timesAt(wall: Date, series: Planned): Times {
  const start = fromLocalTime(wall.getTime(), series.timezone);
  return { start: formatLocalTime(start), end: formatLocalTime(start + lengthOf(series)) };
}

/** Replaces the count of a rule by the known end, which avoids counting all occurrences. */
function uncounted(series: Planned): Planned {
  const [text = ""] = series.recurrence ?? [];
  if (!series.lastEnd || !text.includes("COUNT=")) return series;
  return { ...series, recurrence: [withEnd(text, `UNTIL=${toRuleTimestamp(parseLocalTime(series.lastEnd) - lengthOf(series))}`)] };
}

/** Returns the occurrences of the rule within a range in UTC, ignoring changes and deletions. */
export function generatedTimes(series: Planned, range: Times): Times[] {
  // Time zones differ from UTC by at most a day.
  const from = parseLocalTime(range.start) - lengthOf(series) - day;
  const rule = ruleOf(uncounted(series), from);
  if (!rule) return touches(series, range) ? [{ start: series.start, end: series.end }] : [];
  const found = rule.between(new Date(from), new Date(parseLocalTime(range.end) + day), true).map((wall) => timesAt(wall, series));
  return found.filter((times) => touches(times, range));
}

/** Checks without counting that an endless series has an occurrence within a range. Returns false for other series. */
export function recursIn({ start, recurrence }: Planned, range: Times): boolean {
  const rule = readRule(recurrence?.[0] ?? "");
  const isEndless = rule !== undefined && !rule.count && !rule.until;
  // The rule may skip two months that lack its day.
  return (
    isEndless &&
    start <= range.start &&
    parseLocalTime(range.end) - parseLocalTime(range.start) >= periodOf(rule) * (rule.bymonthday ? 2 : 1)
  );
}

/** Returns the first occurrence, which may differ from the planned start; undefined if there is none. */
export function firstTimes(series: Planned): Times | undefined {
  const first = ruleOf(series)?.after(new Date(toLocalTime(parseLocalTime(series.start), series.timezone)), true);
  return first ? timesAt(first, series) : undefined;
}

/** Returns the first occurrences, up to `count`. */
export const timesFromStart = (series: Planned, count: number): Times[] =>
  ruleOf(series)
    ?.all((_, place) => place < count)
    .map((wall) => timesAt(wall, series)) ?? [];

/** Returns the last occurrence of a series that ends. */
export const lastTimes = (series: Planned): Times => timesAt(ruleOf(series)!.all().at(-1)!, series);

/** Returns the approximate number of occurrences before a moment. */
export function countUpTo({ start, recurrence }: Planned, moment: string): number {
  const rule = readRule(recurrence?.[0] ?? "");
  return rule ? ((parseLocalTime(moment) - parseLocalTime(start)) / periodOf(rule)) * ([rule.byweekday ?? 0].flat().length || 1) : 0;
}

/** Returns all occurrences of an event within a range in UTC, in the local time of `zone`. */
export function occurrencesOf(series: Series, range: Times, zone = "utc"): Occurrence[] {
  const { id, title, color, exclude, children = [] } = series;
  const gone = new Set([...(exclude ?? []), ...children.map((child) => child.childrenStartDate)]);
  const shown = (utc: Times, more: Pick<Occurrence, "childId" | "title" | "color">): Occurrence => ({
    eventId: id,
    ...more,
    start: convertLocalTime(utc.start, "utc", zone),
    end: convertLocalTime(utc.end, "utc", zone),
    utc,
    isAllDay: false,
  });
  return [
    ...generatedTimes(series, range)
      .filter(({ start }) => !gone.has(start))
      .map((times) => shown(times, { title, color })),
    ...children
      .filter((child) => touches(child, range))
      .map((child) => shown({ start: child.start, end: child.end }, { childId: child.id, title: child.title, color: child.color })),
  ].sort((one, other) => one.utc.start.localeCompare(other.utc.start));
}
