import { addDays, addMonths, weekdayOf } from "./calendarDays.ts";
import { defaultTimetable, weekDays } from "./records/timetable.ts";
import type { LeavePolicyRuleKey, LeavePolicyRuleSetting } from "./records/leavePolicy.ts";
import type { LeaveSpan, WorkingHours } from "./leaveDays.ts";

/** What a rule of a policy says; none where the policy does not have it. */
export const ruleOf = (rules: readonly LeavePolicyRuleSetting[] | undefined, name: LeavePolicyRuleKey) =>
  rules?.find((rule) => rule.name === name);

/** The first number of a rule. */
export const amountOf = ({ value }: Pick<LeavePolicyRuleSetting, "value">): number => Number(value?.[0]) || 0;

type Period = Pick<LeavePolicyRuleSetting, "metric" | "value">;

/** The day that lies so many days, weeks or months later, as a rule counts them. */
export function afterPeriod(day: string, rule: Period): string {
  // beyond the year 9999 days are written otherwise
  const count = Math.min(amountOf(rule), 10_000);
  return rule.metric === "month" ? addMonths(day, count) : addDays(day, count * (rule.metric === "week" ? 7 : 1));
}

/** How long somebody works on a day of the week, whatever holidays there are. */
export const hoursOn = (day: string, timetable?: WorkingHours | null): number =>
  (timetable ?? defaultTimetable)[weekDays[weekdayOf(day)]!] || 0;

/** What may be asked for of a single day: parts of it, or hours in steps up to all that are worked. Nothing on a day off. */
export function partialChoices(
  { metric, value }: Period,
  { from, timetable, holidays = [] }: Pick<LeaveSpan, "from" | "timetable" | "holidays">,
): number[] {
  const isHoliday = holidays.some((holiday) => !holiday.workingDay && holiday.day.slice(5) === from.slice(5));
  const hours = isHoliday ? 0 : hoursOn(from, timetable);
  const step = Number(value?.[0] ?? 1);
  if (!(step > 0) || hours < step) return [];
  if (metric === "dayPart") return value.map(Number).filter((part) => part > 0 && part < 1);
  const steps = Array.from({ length: Math.min(Math.floor(hours / step), 48) }, (_, place) => (place + 1) * step);
  // less than an hour would be read as a part of the day
  return [...new Set([...steps, hours])].filter((choice) => choice >= 1);
}
