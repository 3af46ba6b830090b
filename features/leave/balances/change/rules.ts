/*
 * Validates the form that changes an employee's balance and turns its input into a signed number
 * of days. The amount and its direction are separate fields: the rules check the amount as text,
 * and signedChange applies the direction.
 */
import type { TFunction } from "i18next";
import { looseObject } from "valibot";
import { addMonths } from "#common/calendarDays.ts";
import type { Id } from "#common/api.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { toDay } from "#kit/form/day.ts";
import { withFormRules } from "#kit/form/formRules.ts";

export type ChangeValues = { accrualId: Id; action: "add" | "subtract"; change: string; changeDate: DateValue; note: string };

const texts = "leave:modals.policyAccruals.validation";
/** At most 100 days with two decimals: "12.25". */
const amountPattern = /^-?(100|\d{1,2})(\.\d{1,2})?$/;

/** Returns the entered number of days, negative if they are subtracted. */
export const signedChange = ({ action, change }: Pick<ChangeValues, "action" | "change">): number =>
  (action === "subtract" ? -1 : 1) * Number(change);

/** Limits future dates, which the calendar does not offer, but users can type. */
const maxMonthsAhead = 3;

export function changeSchema(t: TFunction, today: string, min: string) {
  // The last day is allowed too: with today "2025-01-15", max is "2025-04-15", and only later days
  // fail.
  const max = addMonths(today, maxMonthsAhead);
  return withFormRules<ChangeValues>(looseObject({}), ({ accrualId, change, changeDate }) => {
    const day = toDay(changeDate);
    // A missing amount becomes "", so it fails only the required rule; the other amount rules need
    // text.
    const typed = String(change ?? "");
    // An entry fails if its third value is truthy. Days compare as text, which works for
    // year-month-day strings.
    return [
      ["accrualId", `${texts}.accrual`, !accrualId],
      ["change", `${texts}.change.required`, !typed],
      ["change", `${texts}.change.max`, typed && !amountPattern.test(typed)],
      ["change", `${texts}.change.zero`, typed && Number(typed) === 0],
      ["changeDate", `${texts}.changeDate.required`, !changeDate],
      ["changeDate", `${texts}.changeDate.invalid`, changeDate && !day],
      ["changeDate", t(`${texts}.changeDate.min`, { min }), day && day < min],
      ["changeDate", t(`${texts}.changeDate.max`, { max }), day && day > max],
    ];
  });
}
