// Conversion between recurrence rules (RFC 5545) and form fields.
import { partsOf } from "./calendarDays.ts";
import { toRuleTimestamp, readRule, rruleLibrary } from "./recurrenceRule.ts";
import type { RecurrenceEndType, RecurrenceFrequency, RecurrenceMetric, RecurrenceMonthMode } from "./recurrenceKinds.ts";
import { parseLocalTime, toLocalTime, formatLocalTime } from "./localTime.ts";

export type RecurrenceFields = {
  frequency: RecurrenceFrequency;
  endType: RecurrenceEndType;
  /** End of the series, ISO 8601. */
  endDate?: string | undefined;
  endCount?: number | undefined;
  customMetric?: RecurrenceMetric | undefined;
  customInterval?: number | undefined;
  /** Weekdays from 0 (Monday) to 6. */
  customWeekdays?: number[] | undefined;
  customMonth?: RecurrenceMonthMode | undefined;
};

/** Start of an event: ISO 8601, or "yyyy-MM-dd HH:mm" in UTC. */
type Start = { start?: string | undefined; timezone?: string | undefined };

const weekdayCodes = ["MO", "TU", "WE", "TH", "FR", "SA", "SU"];
const workdays = [0, 1, 2, 3, 4];

// `parseLocalTime` returns NaN for ISO 8601.
const timestampOf = (text: string) => parseLocalTime(text) || Date.parse(text);

/** Returns the position of a start in its week, month and year, in the event's time zone. */
export function calendarPositionOf({ start, timezone = "utc" }: Start) {
  if (!start) return { weekday: 0, position: 1, isLast: false, date: 1, month: 1, isMonthEnd: false };
  const localTime = toLocalTime(timestampOf(start), timezone);
  const [year, month, date] = partsOf(formatLocalTime(localTime).slice(0, 10));
  const daysInMonth = new Date(Date.UTC(year, month, 0)).getUTCDate();
  return {
    weekday: (new Date(localTime).getUTCDay() + 6) % 7,
    /** Position among the same weekdays of the month, from 1. */
    position: Math.ceil(date / 7),
    isLast: date + 7 > daysInMonth,
    date,
    month,
    isMonthEnd: date === daysInMonth,
  };
}

/** Returns the rule for the form's values, or an empty string for a single event. */
export function buildRecurrenceRule({ start, timezone, ...fields }: Partial<RecurrenceFields> & Start): string {
  const startPosition = calendarPositionOf({ start, timezone });
  const weekday = `BYDAY=${weekdayCodes[startPosition.weekday]}`;
  const nthWeekday = `${weekday};BYSETPOS=${startPosition.isLast ? -1 : startPosition.position}`;
  const { customMetric, customInterval = 1, customWeekdays = [], customMonth } = fields;
  const customDays = () => {
    if (customMetric === "WEEKLY" && customWeekdays.length > 0) return `BYDAY=${customWeekdays.map((day) => weekdayCodes[day]).join()}`;
    if (customMetric !== "MONTHLY" || !customMonth) return "";
    return customMonth === "WEEKDAY" ? nthWeekday : `BYMONTHDAY=${startPosition.isMonthEnd ? -1 : startPosition.date}`;
  };
  const rules: Partial<Record<RecurrenceFrequency, () => string[]>> = {
    DAILY: () => ["FREQ=DAILY"],
    EVERY_WEEKDAY: () => ["FREQ=WEEKLY", `BYDAY=${workdays.map((day) => weekdayCodes[day]).join()}`],
    WEEKLY: () => ["FREQ=WEEKLY", weekday],
    MONTHLY: () => ["FREQ=MONTHLY", nthWeekday],
    YEARLY: () => ["FREQ=YEARLY", `BYMONTH=${startPosition.month}`, `BYMONTHDAY=${startPosition.date}`],
    CUSTOM: () => (customMetric ? [`FREQ=${customMetric}`, `INTERVAL=${customInterval}`, customDays()] : []),
  };
  const parts = (fields.frequency && rules[fields.frequency]?.()) ?? [];
  if (parts.length === 0) return "";
  const rule = `RRULE:${[...parts, endOf(fields)].filter(Boolean).join(";")}`;
  // Only custom rules are stored with their start, which `readRule` ignores.
  return fields.frequency === "CUSTOM" ? `DTSTART:${toRuleTimestamp(start ? timestampOf(start) : Date.now())}\n${rule}` : rule;
}

function endOf({ endType, endDate, endCount }: Partial<RecurrenceFields>): string {
  if (endType === "DATE" && endDate) return `UNTIL=${toRuleTimestamp(timestampOf(endDate))}`;
  return endType === "AFTER_EVENTS" && endCount ? `COUNT=${endCount}` : "";
}

/**
 * Returns the form's values for a rule, or undefined without a valid one. The frequency is "WEEKLY" for a rule on the weekday of `start`,
 * and "CUSTOM" for other weekdays.
 */
export function parseRecurrenceFields(text?: string | null, start: Start = {}): RecurrenceFields | undefined {
  const rule = text ? readRule(text) : undefined;
  if (!rule) return undefined;
  const { freq, interval = 1, count, until } = rule;
  const weekdays = [rule.byweekday ?? []].flat().map((day) => (day as { weekday: number }).weekday);
  const metric = rruleLibrary.Frequency[freq!] as RecurrenceMetric;
  const repeatsOnDate = metric === "MONTHLY" && (rule.bymonthday != null || weekdays.length === 0);
  const monthMode = repeatsOnDate ? "DAY" : "WEEKDAY";
  const getFrequency = (): RecurrenceFrequency => {
    if (interval > 1 || repeatsOnDate) return "CUSTOM";
    if (metric !== "WEEKLY") return metric;
    if (weekdays.length === 0 || weekdays.join() === String(calendarPositionOf(start).weekday)) return "WEEKLY";
    return weekdays.join() === workdays.join() ? "EVERY_WEEKDAY" : "CUSTOM";
  };
  const getEndType = (): RecurrenceEndType => {
    if (count) return "AFTER_EVENTS";
    return until ? "DATE" : "NEVER";
  };
  return {
    frequency: getFrequency(),
    endType: getEndType(),
    endDate: until?.toISOString(),
    endCount: count ?? undefined,
    customMetric: metric,
    customInterval: interval,
    customWeekdays: metric === "WEEKLY" ? weekdays : undefined,
    customMonth: metric === "MONTHLY" ? monthMode : undefined,
  };
}
