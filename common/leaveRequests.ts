import { defaultTimetable, weekDays } from "./records/timetable.ts";
import type { LeavePolicyRuleKey, LeavePolicyRuleSetting } from "./records/leavePolicy.ts";
import type { LeaveSpan, WorkingHours } from "./leaveDays.ts";

/** What a rule of a policy says; none where the policy does not have it. */
export const ruleOf = (rules: readonly LeavePolicyRuleSetting[] | undefined, name: LeavePolicyRuleKey) =>
  rules?.find((rule) => rule.name === name);

/** The first number of a rule. */
export const amountOf = ({ value }: Pick<LeavePolicyRuleSetting, "value">): number => Number(value?.[0]) || 0;

type Period = Pick<LeavePolicyRuleSetting, "metric" | "value">;
const most = 10_000;

/** The day that lies so many days, weeks or months later, as a rule counts them. A day that the month lacks is its last one. */
export function afterPeriod(day: string, rule: Period): string {
  const count = Math.min(amountOf(rule), most);
  const date = new Date(day);
  if (rule.metric !== "month") date.setUTCDate(date.getUTCDate() + count * (rule.metric === "week" ? 7 : 1));
  else {
    const wanted = date.getUTCDate();
    date.setUTCMonth(date.getUTCMonth() + count + 1, 0);
    date.setUTCDate(Math.min(wanted, date.getUTCDate()));
  }
  return date.toISOString().slice(0, 10);
}

/** How long somebody works on a day of the week, whatever holidays there are. */
export const hoursOn = (day: string, timetable?: WorkingHours | null): number =>
  (timetable ?? defaultTimetable)[weekDays[(new Date(day).getUTCDay() + 6) % 7]!] || 0;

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
