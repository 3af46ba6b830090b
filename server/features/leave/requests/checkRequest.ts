import type { Id } from "#common/api.ts";
import { addMonths } from "#common/calendarDays.ts";
import { countLeaveDays } from "#common/leaveDays.ts";
import { partialDayOptions, ruleOf } from "#common/leaveRequests.ts";
import { holidayDay } from "#common/records/holiday.ts";
import { leaveBalance } from "#common/records/leaveBalance.ts";
import { leavePolicy } from "#common/records/leavePolicy.ts";
import { leaveRequest, type LeaveRequest } from "#common/records/leaveRequest.ts";
import { location } from "#common/records/location.ts";
import { timetable } from "#common/records/timetable.ts";
import { user, type User } from "#common/records/user.ts";
import { dayOf } from "../../../engine/calendar.ts";
import type { Call } from "../../../engine/call.ts";
import type { Store } from "../../../engine/data/store.ts";
import { unprocessable, invalidFields } from "../../../engine/httpError.ts";
import { typeOf } from "../assign.ts";
import { brokenRules, type Span } from "./rules.ts";

const errorMessages = {
  reversed: {
    en: "The end must not lie before the start",
    ua: "Кінець не може бути раніше початку",
    ru: "Конец не может быть раньше начала",
  },
  tooFar: { en: "This is more than ten years away", ua: "Це більше ніж за десять років", ru: "Это больше чем через десять лет" },
  noBalance: {
    en: "This employee has no balance under this policy",
    ua: "Співробітник не має балансу за цією політикою",
    ru: "У сотрудника нет баланса по этой политике",
  },
  noWorkingDay: { en: "There is no working day in this time", ua: "У цей час немає робочих днів", ru: "В это время нет рабочих дней" },
  overlapping: {
    en: "These days lie in another request: {days}",
    ua: "Ці дні вже є в іншій заявці: {days}",
    ru: "Эти дни уже есть в другой заявке: {days}",
  },
  rules: {
    en: "The request breaks rules of its policy",
    ua: "Заявка порушує правила політики",
    ru: "Заявка нарушает правила политики",
  },
};

/** Requests can end at most ten years from now. */
const maxMonths = 120;
/** Parts of a day, such as three thirds, can add up to slightly more than one. */
const roundingTolerance = 1e-6;

/** Returns an employee's working hours and the holidays of their office. The form calculates with the same data. */
export function workScheduleOf(store: Store, { timetableId, locationId }: User) {
  const calendars = locationId ? store.getLinks(location, locationId, "holidays") : [];
  return {
    timetable: timetableId ? store.get(timetable, timetableId) : undefined,
    holidays: store.find(holidayDay, "holidayId IN (SELECT value FROM json_each(?))", JSON.stringify(calendars)),
  };
}

/** Checks a new request, and returns the values that are not sent by the form. Only users with a permission can break rules. */
export function checkRequest(call: Call, { userId, policyId, startDate, endDate, value, note, hasRuleViolations }: LeaveRequest) {
  const { store, person } = call;
  const employee = store.get(user, userId)!;
  const { rules } = store.get(leavePolicy, policyId)!;
  const schedule = workScheduleOf(store, employee);
  const count = (span: Span) => countLeaveDays({ from: span.startDate, to: span.endDate, share: span.value, ...schedule });
  const request = { startDate, endDate, value };
  const today = dayOf(store, store.now());

  if (endDate < startDate) throw invalidFields({ endDate: [{ message: errorMessages.reversed }] });
  if (endDate > addMonths(startDate < today ? startDate : today, maxMonths))
    throw invalidFields({ endDate: [{ message: errorMessages.tooFar }] });
  const balance = store.find(leaveBalance, "userId = ? AND policyId = ? AND endedAt IS NULL", userId, policyId)[0];
  if (!balance) throw invalidFields({ policyId: [{ message: errorMessages.noBalance }] });
  if (ruleOf(rules, "noteRequired") && !note?.trim()) throw invalidFields({ note: "required" });
  const days = count(request);
  if (days === 0) throw invalidFields({ startDate: [{ message: errorMessages.noWorkingDay }] });
  if (value !== null) {
    const rule = ruleOf(rules, "allowPartialRequest");
    const options = rule && startDate === endDate ? partialDayOptions(rule, { from: startDate, ...schedule }) : [];
    if (!options.includes(value)) throw invalidFields({ value: "choice" });
  }

  const open = openRequests(store, userId, typeOf(store, policyId)!);
  const overlapping = findOverlapping(request, open, count);
  if (overlapping) throw invalidFields({ startDate: [{ message: errorMessages.overlapping, values: { days: formatDays(overlapping) } }] });

  const violations = brokenRules({
    request,
    days,
    balance: balance.daysCount,
    rules,
    employee,
    today,
    others: open.filter((other) => other.policyId === policyId),
    count,
  });
  // The form sends `hasRuleViolations` if it has shown the broken rules, and the user wants to request the leave despite them.
  const canIgnoreRules = hasRuleViolations && person.can("leaves.requests.other.force");
  if (violations.length > 0 && !canIgnoreRules)
    throw unprocessable(errorMessages.rules, Object.fromEntries(violations.map((rule) => [rule.name, rule])));
  return { accrualId: balance.id, daysCount: days, hasRuleViolations: violations.length > 0 };
}

/** Open requests of an employee for a leave type, including those under former policies. */
const openRequests = (store: Store, userId: Id, typeId: Id) =>
  store.find(
    leaveRequest,
    "userId = ? AND status IN ('pending', 'approved') AND policyId IN (SELECT id FROM leavePolicy WHERE typeId = ?)",
    userId,
    typeId,
  );

/** Returns an open request for the same working days. Several parts of one day can be requested as long as they fit into it. */
function findOverlapping(request: Span, open: Span[], count: (span: Span) => number): Span | undefined {
  const isPartial = ({ value }: Span) => value !== null;
  const overlapping = open.find((other) => !(isPartial(request) && isPartial(other)) && shareWorkingDay(request, other, count));
  if (overlapping || !isPartial(request)) return overlapping;
  const partsOfDay = open.filter((other) => isPartial(other) && other.startDate === request.startDate);
  const sum = partsOfDay.reduce((total, part) => total + count(part), count(request));
  return sum > 1 + roundingTolerance ? partsOfDay[0] : undefined;
}

/** Checks for working days in both periods. Without a common day, the end is before the start, and the count is 0. */
function shareWorkingDay(one: Span, other: Span, count: (span: Span) => number): boolean {
  const startDate = one.startDate > other.startDate ? one.startDate : other.startDate;
  const endDate = one.endDate < other.endDate ? one.endDate : other.endDate;
  return count({ startDate, endDate, value: null }) > 0;
}

/** Formats dates as the form's fields do. */
const formatDays = ({ startDate, endDate }: Span) =>
  [...new Set([startDate, endDate])].map((day) => day.split("-").toReversed().join("/")).join(" – ");
