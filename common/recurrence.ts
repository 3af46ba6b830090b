// Occurrences of recurring events. Rules apply in the event's time zone: a meeting at nine stays at nine
// when daylight saving time starts or ends.
import type { Options } from "rrule";
import { toRuleTimestamp, readRule, rruleLibrary, withEnd } from "./recurrenceRule.ts";
import { fromLocalTime, convertLocalTime, parseLocalTime, toLocalTime, formatLocalTime } from "./localTime.ts";

/** Start and end, "yyyy-MM-dd HH:mm" in UTC. */
export type Times = { start: string; end: string };

export type EventPlan = Times & {
  timezone: string;
  /** Missing for single events. */
  recurrence?: string[] | null | undefined;
  /** End of the last occurrence, if it is known. */
  lastEnd?: string | null | undefined;
};

/** Event with its exceptions. */
export type Series = EventPlan & {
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

/** Checks whether an occurrence overlaps a range. Starting at one of its boundaries is sufficient, ending at its start is not. */
const overlaps = ({ start, end }: Times, range: Times) => start <= range.end && (start >= range.start || end > range.start);

const maxDaysPerPeriod = { YEARLY: 366, MONTHLY: 31, WEEKLY: 7, DAILY: 1 };
/** Returns the maximum length of a rule's period, in milliseconds. */
const periodOf = ({ freq, interval = 1 }: Partial<Options>) =>
  maxDaysPerPeriod[rruleLibrary.Frequency[freq!] as keyof typeof maxDaysPerPeriod] * interval * day;

/** Returns a later start with the same occurrences after `from`, because iterating over years of earlier occurrences would be slow. */
function laterStart(options: Partial<Options>, first: number, from: number): Partial<Options> {
  const { freq, interval = 1, count, bymonthday, byweekday } = options;
  const { YEARLY, MONTHLY } = rruleLibrary.Frequency;
  const skippedPeriods = Math.floor((from - first) / periodOf(options)) - 1;
  // A count includes the earlier occurrences, and yearly rules are fast anyway.
  if (count || skippedPeriods <= 0 || freq === YEARLY) return { dtstart: new Date(first) };
  if (freq !== MONTHLY) return { dtstart: new Date(first + skippedPeriods * periodOf(options)) };
  const start = new Date(first);
  const date = start.getUTCDate();
  // Starts on the first day of a month, because that month may lack the original day. A rule that names no day gets the original one.
  start.setUTCMonth(start.getUTCMonth() + skippedPeriods * interval, 1);
  return { dtstart: start, bymonthday: bymonthday ?? (byweekday ? null : date) };
}

/** Creates the library's rule. The library calculates in UTC, so it receives and returns local times as if they were UTC. */
function ruleOf({ start, timezone, recurrence }: EventPlan, from = 0) {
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
export const durationOf = ({ start, end }: Times) => parseLocalTime(end) - parseLocalTime(start);

function timesAt(localTime: Date, series: EventPlan): Times {
  const start = fromLocalTime(localTime.getTime(), series.timezone);
  return { start: formatLocalTime(start), end: formatLocalTime(start + durationOf(series)) };
}

/** Replaces the count of a rule by the known end, which avoids counting all occurrences. */
function withoutCount(series: EventPlan): EventPlan {
  const [text = ""] = series.recurrence ?? [];
  if (!series.lastEnd || !text.includes("COUNT=")) return series;
  return { ...series, recurrence: [withEnd(text, `UNTIL=${toRuleTimestamp(parseLocalTime(series.lastEnd) - durationOf(series))}`)] };
}

/** Returns the occurrences of the rule within a range in UTC, ignoring changes and deletions. */
export function generatedTimes(series: EventPlan, range: Times): Times[] {
  // Time zones differ from UTC by at most a day.
  const from = parseLocalTime(range.start) - durationOf(series) - day;
  const rule = ruleOf(withoutCount(series), from);
  if (!rule) return overlaps(series, range) ? [{ start: series.start, end: series.end }] : [];
  const found = rule
    .between(new Date(from), new Date(parseLocalTime(range.end) + day), true)
    .map((localTime) => timesAt(localTime, series));
  return found.filter((times) => overlaps(times, range));
}

/** Checks whether a rule has an occurrence in each of its periods. Some months lack a fifth Monday, or days after the 28th. */
function occursInEachPeriod({ freq, bymonthday, byweekday, bysetpos }: Partial<Options>): boolean {
  const { YEARLY, MONTHLY } = rruleLibrary.Frequency;
  if (freq !== YEARLY && freq !== MONTHLY) return true;
  return byweekday ? bysetpos !== 5 : Number(bymonthday ?? 31) <= 28;
}

/**
 * Checks by the rule alone whether a series certainly has an occurrence within a range. Returns false if only calculating the occurrences
 * can tell.
 */
export function recursIn({ start, recurrence }: EventPlan, range: Times): boolean {
  const rule = readRule(recurrence?.[0] ?? "");
  const isEndless = rule !== undefined && !rule.count && !rule.until;
  if (!isEndless || !occursInEachPeriod(rule) || start > range.start) return false;
  // The second Monday of a month, for example, can be up to six days later than that of another month.
  const maxDelay = rule.bysetpos ? 6 * day : 0;
  return durationOf(range) >= periodOf(rule) + maxDelay;
}

/** Returns the first occurrence, which may differ from the planned start; undefined if there is none. */
export function firstTimes(series: EventPlan): Times | undefined {
  const first = ruleOf(series)?.after(new Date(toLocalTime(parseLocalTime(series.start), series.timezone)), true);
  return first ? timesAt(first, series) : undefined;
}

/** Returns the first occurrences, up to `count`. */
export const timesFromStart = (series: EventPlan, count: number): Times[] =>
  ruleOf(series)
    ?.all((_, index) => index < count)
    .map((localTime) => timesAt(localTime, series)) ?? [];

/** Returns the last occurrence of a series that ends. */
export const lastTimes = (series: EventPlan): Times => timesAt(ruleOf(series)!.all().at(-1)!, series);

/** Returns the approximate number of occurrences before a time. */
export function countBefore({ start, recurrence }: EventPlan, moment: string): number {
  const rule = readRule(recurrence?.[0] ?? "");
  if (!rule) return 0;
  const periodCount = (parseLocalTime(moment) - parseLocalTime(start)) / periodOf(rule);
  const weekdays = [rule.byweekday ?? []].flat();
  return periodCount * Math.max(weekdays.length, 1);
}

/** Returns all occurrences of an event within a range in UTC, in the local time of `zone`. */
export function occurrencesOf(series: Series, range: Times, zone = "utc"): Occurrence[] {
  const { id, title, color, exclude, children = [] } = series;
  const excludedStarts = new Set([...(exclude ?? []), ...children.map((child) => child.childrenStartDate)]);
  const toOccurrence = (utc: Times, details: Pick<Occurrence, "childId" | "title" | "color">): Occurrence => ({
    eventId: id,
    ...details,
    start: convertLocalTime(utc.start, "utc", zone),
    end: convertLocalTime(utc.end, "utc", zone),
    utc,
    isAllDay: false,
  });
  return [
    ...generatedTimes(series, range)
      .filter(({ start }) => !excludedStarts.has(start))
      .map((times) => toOccurrence(times, { title, color })),
    ...children
      .filter((child) => overlaps(child, range))
      .map((child) => toOccurrence({ start: child.start, end: child.end }, { childId: child.id, title: child.title, color: child.color })),
  ].sort((one, other) => one.utc.start.localeCompare(other.utc.start));
}
