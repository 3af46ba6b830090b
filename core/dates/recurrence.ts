import { RRule } from "rrule";
import { DateTime } from "./luxon.ts";

/** Reads a rule of RFC 5545, with its start if the text names one. */
export const parseRecurrenceRule = (text?: string | null) => (text ? RRule.fromString(text) : undefined);

export const yearlyRecurrenceRule = (start?: DateTime) => new RRule({ freq: RRule.YEARLY, dtstart: start?.toJSDate() });

type RecurringEvent = {
  recurrenceRule: string;
  /** "yyyy-MM-dd HH:mm". */
  eventStart: string;
  eventEnd: string;
  dateRange: { start: DateTime; end: DateTime };
};

/** The event's occurrences inside the range; one that starts exactly at either end of it is left out. */
export function expandRecurringEvent({ recurrenceRule, eventStart, eventEnd, dateRange }: RecurringEvent) {
  const [first, end] = [eventStart, eventEnd].map((text) => DateTime.fromFormat(text, "yyyy-MM-dd HH:mm")) as [DateTime, DateTime];
  const length = end.diff(first);
  const time = { hour: first.hour, minute: first.minute, second: first.second };
  return new RRule({ ...RRule.parseString(recurrenceRule), dtstart: first.toJSDate() })
    .between(dateRange.start.toJSDate(), dateRange.end.toJSDate())
    .map((date) => DateTime.fromJSDate(date, { zone: "utc" }).set(time))
    .map((start) => ({ start, end: start.plus(length) }));
}
