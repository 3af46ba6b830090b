import type { Id } from "#common/api.ts";
import { toWebUrl } from "#common/webUrl.ts";
import { addDays, weekdayOf } from "#common/calendarDays.ts";
import { event } from "#common/records/event.ts";
import { RecurrenceScope } from "#common/recurrenceKinds.ts";
import type { RecurrenceEndType, RecurrenceFrequency, RecurrenceMetric, RecurrenceMonthMode } from "#common/recurrenceKinds.ts";
import { buildRecurrenceRule, parseRecurrenceFields, calendarPositionOf } from "#common/recurrenceFields.ts";
import { toRuleTimestamp, readRule, withEnd } from "#common/recurrenceRule.ts";
import { fromLocalTime, parseLocalTime, toLocalTime, formatZonedTime, formatLocalTime } from "#common/localTime.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { toDay } from "#kit/form/day.ts";
import { withFormRules } from "#kit/form/formRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { parseDate } from "#kit/text/dates.ts";
import type { OpenedEvent } from "../opened.ts";

export type Values = {
  title: string;
  start: DateValue;
  end: DateValue;
  recurrenceFrequency: RecurrenceFrequency;
  recurrenceEndType: RecurrenceEndType | "";
  recurrenceEndDate: DateValue;
  recurrenceEndCount: string;
  recurrenceCustomMetric: RecurrenceMetric | "";
  recurrenceCustomInterval: string;
  recurrenceCustomWeekday: number[];
  recurrenceCustomMonth: RecurrenceMonthMode | "";
  typeId: string;
  timezone: string;
  members: string[];
  candidateId: string;
  googleAccount: string;
  meetType: string;
  meetLink: string;
  description: string;
};

export const emptyValues: Values = {
  title: "",
  start: null,
  end: null,
  recurrenceFrequency: "NULL",
  recurrenceEndType: "",
  recurrenceEndDate: null,
  recurrenceEndCount: "",
  recurrenceCustomMetric: "",
  recurrenceCustomInterval: "",
  recurrenceCustomWeekday: [],
  recurrenceCustomMonth: "",
  typeId: "",
  timezone: "",
  members: [],
  candidateId: "",
  googleAccount: "",
  meetType: "",
  meetLink: "",
  description: "",
};

const hour = 3_600_000;
const day = 24 * hour;

const dayIn = (timestamp: number, zone: string) => formatLocalTime(toLocalTime(timestamp, zone)).slice(0, 10);

export const newEventValues = (timezone: string, now = Date.now()): Partial<Values> => ({
  timezone,
  start: new Date(now + hour).toISOString(),
  end: new Date(now + 2 * hour).toISOString(),
});

/** Converts a time in UTC: "2026-10-07 10:00" to "2026-10-07T10:00:00.000Z". */
const toIsoTime = (utcTime: string) => `${utcTime.replace(" ", "T")}:00.000Z`;
/** Replaces the weekday on which a series started. @internal */
export const moveWeekday = (days: number[], from: number, to: number) =>
  days.includes(from) ? [...new Set(days.map((day) => (day === from ? to : day)))].sort() : days;
/** Shifts weekdays for another time zone. @internal */
export const shiftWeekdays = (days: number[], by: number) => (by ? days.map((day) => (day + by + 7) % 7).sort() : days);

export type SelectedWeekdays = {
  /** The weekdays as the user last selected them. 0 is Monday. */
  selectedDays: number[];
  /** Weekday of the event's start when the user selected them. */
  selectedStart: number;
  /** The weekdays that the form got when the start last moved. The user may have changed them since. */
  currentDays: number[];
  currentStart: { weekday: number; timezone: string };
};

/**
 * Moves the weekdays along with the start, always from those that the user selected. While the start is being corrected, it can pass other
 * selected days, which must stay selected.
 */
export function shiftWithStart(
  selection: SelectedWeekdays,
  formDays: number[],
  newStart: SelectedWeekdays["currentStart"],
): SelectedWeekdays {
  const { currentDays, currentStart } = selection;
  // another time zone shifts all weekdays, not only that of the start
  if (newStart.timezone !== currentStart.timezone) {
    const shiftedDays = shiftWeekdays(formDays, newStart.weekday - currentStart.weekday);
    return { selectedDays: shiftedDays, selectedStart: newStart.weekday, currentDays: shiftedDays, currentStart: newStart };
  }
  const hasUserChangedDays = formDays.join() !== currentDays.join();
  const selectedDays = hasUserChangedDays ? formDays : selection.selectedDays;
  const selectedStart = hasUserChangedDays ? currentStart.weekday : selection.selectedStart;
  const movedDays = moveWeekday(selectedDays, selectedStart, newStart.weekday);
  return { selectedDays, selectedStart, currentDays: movedDays, currentStart: newStart };
}

/** Returns the id of the calendar account. Some servers send the whole account. */
const accountIdOf = ({ calendarAccount: account }: { calendarAccount: Id | { id: Id } | null }) =>
  typeof account === "object" ? account?.id : account;

const toText = (value: unknown) => (value === null || value === undefined ? "" : String(value));

/** Converts an event or an occurrence to form values. */
export function toValues({ item, series, planned }: OpenedEvent): Partial<Values> {
  const { timezone } = series ?? item;
  const fields = parseRecurrenceFields(item.recurrence?.[0] ?? "", { start: planned.start, timezone });
  // a changed occurrence can have another weekday than its series; the form then shows its own
  const plannedWeekday = calendarPositionOf({ start: planned.start, timezone }).weekday;
  const ownWeekday = calendarPositionOf(item).weekday;
  return {
    title: item.title,
    start: toIsoTime(item.start),
    end: toIsoTime(item.end),
    recurrenceFrequency: fields?.frequency ?? "NULL",
    recurrenceEndType: fields?.endType ?? "",
    // the rule contains the end as a time in UTC, but the form has a day in the series' time zone
    recurrenceEndDate: fields?.endDate ? dayIn(Date.parse(fields.endDate), timezone) : null,
    recurrenceEndCount: toText(fields?.endCount),
    recurrenceCustomMetric: fields?.customMetric ?? "",
    recurrenceCustomInterval: toText(fields?.customInterval),
    recurrenceCustomWeekday: moveWeekday(fields?.customWeekdays ?? [], plannedWeekday, ownWeekday),
    recurrenceCustomMonth: fields?.customMonth ?? "",
    typeId: item.type?.id ?? "",
    timezone: item.timezone || "utc",
    members: (item.members ?? []).flatMap(({ role, user }) => (role === "creator" ? [] : (user?.id ?? []))),
    candidateId: item.candidateId ?? "",
    googleAccount: accountIdOf(item) ?? "",
    meetType: item.meetType ?? "",
    meetLink: item.meetLink ?? "",
    description: item.description ?? "",
  };
}

/** Returns the timestamp of a date field, or undefined while it is incomplete. */
export const timeOf = (value: DateValue): number | undefined => (value ? parseDate(value)?.time : undefined);

/** Returns the time as text in UTC. */
export function isoTimeOf(value: DateValue): string | undefined {
  const time = timeOf(value);
  return time === undefined ? undefined : new Date(time).toISOString();
}

const keyPrefix = "modals.eventForm.validation";
const { title, description, meetLink } = event.fields;
const fieldsSchema = recordSchema({ fields: { title, description, meetLink } }, "events", keyPrefix);

export const schema = withFormRules<Values>(fieldsSchema, (values) => {
  const text = (name: string) => `events:${keyPrefix}.${name}`;
  const { recurrenceFrequency, recurrenceEndType, recurrenceCustomMetric } = values;
  const [start, end] = [values.start, values.end].map(timeOf);
  const lastDay = toDay(values.recurrenceEndDate);
  const isReversed = start !== undefined && end !== undefined && start > end;
  const repeats = recurrenceFrequency !== "NULL";
  const isCustom = recurrenceFrequency === "CUSTOM";
  const [endsOnDate, endsByCount] = [repeats && recurrenceEndType === "DATE", repeats && recurrenceEndType === "AFTER_EVENTS"];
  const count = values.recurrenceEndCount;
  const hasInterval = Number(values.recurrenceCustomInterval) >= 1;
  return [
    ["start", text("start.required"), !values.start],
    ["start", text("start.valid"), values.start && start === undefined],
    ["start", text("start.order"), isReversed],
    ["end", text("end.required"), !values.end],
    ["end", text("end.valid"), values.end && end === undefined],
    ["end", text("end.order"), isReversed],
    ["members", text("members.required"), !values.members?.length],
    ["timezone", text("timezone.required"), !values.timezone],
    ["typeId", text("typeId.required"), !values.typeId],
    ["recurrenceFrequency", text("recurrenceFrequency.required"), !recurrenceFrequency],
    ["recurrenceEndType", text("recurrenceEndType.required"), repeats && !recurrenceEndType],
    ["recurrenceEndDate", text("recurrenceEndDate.required"), endsOnDate && !values.recurrenceEndDate],
    ["recurrenceEndDate", text("recurrenceEndDate.valid"), endsOnDate && values.recurrenceEndDate && !lastDay],
    // a series that ends before it starts would have no occurrences
    ["recurrenceEndDate", text("end.order"), endsOnDate && lastDay && start !== undefined && lastDay < dayIn(start, values.timezone)],
    ["recurrenceEndCount", text("recurrenceEndCount.required"), endsByCount && !toText(count)],
    ["recurrenceEndCount", text("recurrenceEndCount.integer"), endsByCount && toText(count) && !Number.isInteger(Number(count))],
    ["recurrenceCustomMetric", text("recurrenceCustomMetric.required"), isCustom && !recurrenceCustomMetric],
    ["recurrenceCustomInterval", text("recurrenceCustomInterval.required"), isCustom && !hasInterval],
    [
      "recurrenceCustomWeekday",
      text("recurrenceCustomWeekday.required"),
      isCustom && recurrenceCustomMetric === "WEEKLY" && !values.recurrenceCustomWeekday?.length,
    ],
    [
      "recurrenceCustomMonth",
      text("recurrenceCustomMonth.required"),
      isCustom && recurrenceCustomMetric === "MONTHLY" && !values.recurrenceCustomMonth,
    ],
    ["meetLink", text("meetLink.url"), values.meetType === "custom" && values.meetLink?.trim() && !toWebUrl(values.meetLink)],
  ];
});

export type EventChange = {
  opened: OpenedEvent;
  /** The occurrences of the series to change. */
  scope?: RecurrenceScope | undefined;
  /** Whether the user has edited the recurrence. */
  isRuleTouched: boolean;
};

/** Returns the time zone to save. A changed occurrence can have its own, which must not replace that of the series unintentionally. */
function zoneOf({ timezone }: Values, { opened, scope, isRuleTouched }: EventChange): string {
  const { item, series } = opened;
  if (!series || scope === "thisEvent") return timezone;
  const isZoneEdited = timezone !== (item.timezone || "utc");
  return isZoneEdited || isRuleTouched ? timezone : series.timezone;
}

/** Returns the part of a rule that ends the series: "COUNT=5" or "UNTIL=20261130T225900Z". */
const endOf = (rule: string) => /(COUNT|UNTIL)=[^;]+/.exec(rule)?.[0] ?? "";

/** Returns the rule that the user has edited. If only its end was edited, the stored rule keeps its days. */
function editedRule(values: Values, opened: OpenedEvent, stored: string): string {
  const newRule = ruleOf(values);
  const initialRule = ruleOf({ ...emptyValues, ...toValues(opened) });
  const isOnlyEndEdited = withEnd(newRule, "") === withEnd(initialRule, "") && values.timezone === opened.series!.timezone;
  return isOnlyEndEdited ? withEnd(stored, endOf(newRule)) : newRule;
}

/**
 * Returns the stored rule, adapted if the occurrences move to another day. The end of the series moves along with them, or the last
 * occurrences would be lost.
 */
function movedRule(values: Values, change: EventChange, stored: string): string {
  const { scope, opened } = change;
  const { planned, series, item } = opened;
  // Stored times are in UTC, so `parseLocalTime` returns timestamps. "all" is only offered for an unchanged start (`scopesFor`).
  const isMoved = scope !== "all" && timeOf(values.start) !== parseLocalTime(item.start);
  const oldStart = parseLocalTime(scope === "all" ? series!.start : planned.start);
  const newStart = isMoved ? timeOf(values.start)! : oldStart;
  // in another time zone, even an unchanged time can be on another day
  const [oldZone, newZone] = [series!.timezone, zoneOf(values, change)];
  const [oldDay, newDay] = [dayIn(oldStart, oldZone), dayIn(newStart, newZone)];

  let rule = stored;
  if (newDay !== oldDay) {
    // the form has the weekdays in its own time zone, which may be that of a changed occurrence
    const formDay = dayIn(newStart, values.timezone);
    const recurrenceCustomWeekday = isMoved
      ? shiftWeekdays(values.recurrenceCustomWeekday, weekdayOf(newDay) - weekdayOf(formDay))
      : shiftWeekdays(parseRecurrenceFields(stored)?.customWeekdays ?? [], weekdayOf(newDay) - weekdayOf(oldDay));
    rule = ruleOf({ ...values, timezone: newZone, start: new Date(newStart).toISOString(), recurrenceCustomWeekday });
  }
  const until = readRule(stored)?.until?.getTime();
  if (!until) return rule;
  // in whole days, since a later hour would move the end of the last day to the next one
  const daysUntilEnd = Math.floor((toLocalTime(until, oldZone) - toLocalTime(oldStart, oldZone)) / day);
  const newUntil = endOfDay(addDays(newDay, daysUntilEnd), newZone)!;
  return withEnd(rule, `UNTIL=${toRuleTimestamp(Date.parse(newUntil))}`);
}

/** Returns the recurrence rule for a request. */
function recurrenceOf(values: Values, change?: EventChange): string[] | null {
  if (values.recurrenceFrequency === "NULL") return null;
  const [stored] = change?.opened.series?.recurrence ?? [];
  if (!change || !stored) return [ruleOf(values)];
  if (change.isRuleTouched) return [editedRule(values, change.opened, stored)];
  return [change.scope === "thisEvent" ? stored : movedRule(values, change, stored)];
}

/** Returns the last minute of a day in a time zone. */
const endOfDay = (day: string | null, zone: string) =>
  day ? new Date(fromLocalTime(parseLocalTime(`${day} 23:59`), zone)).toISOString() : undefined;

const ruleOf = (values: Values) =>
  buildRecurrenceRule({
    start: isoTimeOf(values.start),
    timezone: values.timezone,
    frequency: values.recurrenceFrequency,
    endType: values.recurrenceEndType || "NEVER",
    endDate: endOfDay(toDay(values.recurrenceEndDate), values.timezone),
    endCount: Number(values.recurrenceEndCount) || undefined,
    customMetric: values.recurrenceCustomMetric || undefined,
    customInterval: Math.trunc(Number(values.recurrenceCustomInterval)) || undefined,
    customWeekdays: values.recurrenceCustomWeekday,
    customMonth: values.recurrenceCustomMonth || undefined,
  });

/** Converts form values to a request, with times in the event's time zone. */
export function toBody(values: Values, change?: EventChange): Record<string, unknown> {
  const { googleAccount, meetType } = values;
  const { opened, scope } = change ?? {};
  const timezone = change ? zoneOf(values, change) : values.timezone;
  const recurrence = recurrenceOf(values, change);
  // when all occurrences change, the series keeps its own times, changed by as much as those of the edited occurrence
  const { item, series } = opened ?? {};
  const movedSeries = scope === "all" && recurrence !== null && series;
  const sentTime = (name: "start" | "end") => {
    const selectedTime = timeOf(values[name])!;
    const timestamp = movedSeries ? parseLocalTime(movedSeries[name]) + selectedTime - parseLocalTime(item![name]) : selectedTime;
    return formatZonedTime(timestamp, timezone);
  };
  return {
    title: values.title,
    start: sentTime("start"),
    end: sentTime("end"),
    timezone,
    typeId: values.typeId,
    members: [...new Set(values.members)],
    candidateId: values.candidateId,
    description: values.description,
    accountId: googleAccount,
    meetType: meetType || null,
    meetLink: values.meetLink,
    status: recurrence ? "recurrence" : null,
    recurrence,
    ...(scope && {
      updateRecurrence: scope,
      childrenStartDate: opened!.occurrenceTimes?.start,
      childrenEndDate: opened!.occurrenceTimes?.end,
    }),
  };
}

/** Returns which occurrences a change can apply to. */
export function scopesFor(values: Values, { opened, isRuleTouched }: Omit<EventChange, "scope">): RecurrenceScope[] {
  const scopes = Object.values(RecurrenceScope);
  // ending the recurrence can apply to any scope, as a deletion can
  if (values.recurrenceFrequency === "NULL") return scopes;
  const isMoved = timeOf(values.start) !== parseLocalTime(opened.item.start);
  const excluded = [isRuleTouched && "thisEvent", isMoved && "all"];
  return scopes.filter((scope) => !excluded.includes(scope));
}
