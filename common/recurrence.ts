// When a series of events takes place. Its rule belongs to the event's zone: what repeats is the time that clocks there
// show, so a meeting at nine stays at nine when they change.
import type { Options } from "rrule";
import { toRuleTimestamp, readRule, rruleLibrary, withEnd } from "./recurrenceRule.ts";
import { fromLocalTime, convertLocalTime, parseLocalTime, toLocalTime, formatLocalTime } from "./wallTime.ts";

/** Both ends as "yyyy-MM-dd HH:mm" in UTC, as events hold them. */
export type Times = { start: string; end: string };

export type Planned = Times & {
  timezone: string;
  /** Nothing for a single event. */
  recurrence?: string[] | null | undefined;
  /** When the last time is over, where that is known and there is one. */
  lastEnd?: string | null | undefined;
};

/** An event with what calendars show of it. */
export type Series = Planned & {
  id: string;
  title: string;
  color?: string | undefined;
  /** Starts of occurrences that were deleted. */
  exclude?: string[] | null | undefined;
  /** Occurrences that were changed; each names the start of the one whose place it takes. */
  children?: (Times & { id: string; title: string; color?: string | undefined; childrenStartDate: string | null })[] | undefined;
};

export type Occurrence = Times & {
  eventId: string;
  /** The changed occurrence. */
  childId?: string;
  /** The same times in UTC: by them the occurrence is found again. */
  utc: Times;
  title: string;
  color?: string | undefined;
  isAllDay: boolean;
};

const day = 86_400_000;

/** It begins inside the range, whose ends belong to it, or has begun before and goes on. */
const touches = ({ start, end }: Times, range: Times) => start <= range.end && (start >= range.start || end > range.start);

/** How many days a rule takes to come round at most. */
const periods = { YEARLY: 366, MONTHLY: 31, WEEKLY: 7, DAILY: 1 };
const periodOf = ({ freq, interval = 1 }: Partial<Options>) =>
  periods[rruleLibrary.Frequency[freq!] as keyof typeof periods] * interval * day;

/**
 * A start from which a rule gives the same times after `from` as from its own: going through years of days one by one would
 * take longer than all else.
 */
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

/** How long something takes, in milliseconds. */
export const lengthOf = ({ start, end }: Times) => parseLocalTime(end) - parseLocalTime(start);

function timesAt(wall: Date, series: Planned): Times {
  const start = fromLocalTime(wall.getTime(), series.timezone);
  return { start: formatLocalTime(start), end: formatLocalTime(start + lengthOf(series)) };
}

/** A known end says the same as a count, and spares counting up to there. */
function uncounted(series: Planned): Planned {
  const [text = ""] = series.recurrence ?? [];
  if (!series.lastEnd || !text.includes("COUNT=")) return series;
  return { ...series, recurrence: [withEnd(text, `UNTIL=${toRuleTimestamp(parseLocalTime(series.lastEnd) - lengthOf(series))}`)] };
}

/** The times that the rule gives within a range, whatever was changed or deleted since; all in UTC. */
export function generatedTimes(series: Planned, range: Times): Times[] {
  // clocks are never more than a day apart from UTC
  const from = parseLocalTime(range.start) - lengthOf(series) - day;
  const rule = ruleOf(uncounted(series), from);
  if (!rule) return touches(series, range) ? [{ start: series.start, end: series.end }] : [];
  const found = rule.between(new Date(from), new Date(parseLocalTime(range.end) + day), true).map((wall) => timesAt(wall, series));
  return found.filter((times) => touches(times, range));
}

/** Tells without counting that a series without an end comes round within a range; of others it says nothing. */
export function recursIn({ start, recurrence }: Planned, range: Times): boolean {
  const rule = readRule(recurrence?.[0] ?? "");
  const isEndless = rule !== undefined && !rule.count && !rule.until;
  // months may lack a day, so that nothing comes for two of them
  return (
    isEndless &&
    start <= range.start &&
    parseLocalTime(range.end) - parseLocalTime(range.start) >= periodOf(rule) * (rule.bymonthday ? 2 : 1)
  );
}

/** The first times of a series, which need not be those with which it was planned; nothing where it never takes place. */
export function firstTimes(series: Planned): Times | undefined {
  const first = ruleOf(series)?.after(new Date(toLocalTime(parseLocalTime(series.start), series.timezone)), true);
  return first ? timesAt(first, series) : undefined;
}

/** The first so many times of a series, or all that it has. */
export const timesFromStart = (series: Planned, count: number): Times[] =>
  ruleOf(series)
    ?.all((_, place) => place < count)
    .map((wall) => timesAt(wall, series)) ?? [];

/** The last time of a series that has an end. */
export const lastTimes = (series: Planned): Times => timesAt(ruleOf(series)!.all().at(-1)!, series);

/** About how many times a series has before a moment. */
export function countUpTo({ start, recurrence }: Planned, moment: string): number {
  const rule = readRule(recurrence?.[0] ?? "");
  return rule ? ((parseLocalTime(moment) - parseLocalTime(start)) / periodOf(rule)) * ([rule.byweekday ?? 0].flat().length || 1) : 0;
}

/** Everything that takes place of an event within a range in UTC, in the times of a zone. */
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
