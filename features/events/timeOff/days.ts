// Days off of employees: leave, holidays of their office and regular days off.
import type { Id } from "#common/api.ts";
import { addDays, earlier, later } from "#common/calendarDays.ts";
import { countLeaveDays, workingHoursOf, type WorkingHours } from "#common/leaveDays.ts";
import type { HolidayDay } from "#common/records/holiday.ts";
import type { LeaveRequest } from "#common/records/leaveRequest.ts";
import type { DaySpan } from "#kit/calendar/items.ts";
import { holidayDates } from "../occurrences.ts";

type Leave = Pick<LeaveRequest, "id" | "status" | "startDate" | "endDate" | "daysCount"> & {
  policy?: { type?: { id: Id; name?: string; icon?: string | null } | null | undefined } | null | undefined;
};

/** @internal */
export type TimeOffPerson = {
  id: Id;
  timetable?: WorkingHours | null | undefined;
  location?:
    | { holidays?: { days?: Pick<HolidayDay, "day" | "name" | "workingDay">[] | null | undefined }[] | null | undefined }
    | null
    | undefined;
  leaveRequests?: Leave[] | null | undefined;
};

/** The reason for a day off. */
export type TimeOffReason = {
  title: string;
  /** Id of the leave request; undefined for holidays. */
  leaveId?: Id;
  icon?: string | null | undefined;
};

export type TimeOffDay = {
  /** Whether the employee's timetable has working hours on this weekday. */
  isWorkday: boolean;
  /** Holidays and leave on this day. */
  reasons: TimeOffReason[];
};

/** Returns the approved leave of an employee in a period, optionally of some types only. */
function leavesWithin({ leaveRequests }: TimeOffPerson, { first, last }: DaySpan, typeIds: Id[] = []): Leave[] {
  const found = (leaveRequests ?? []).filter(
    ({ status, startDate, endDate, policy }) =>
      status === "approved" && startDate <= last && endDate >= first && (typeIds.length === 0 || typeIds.includes(policy?.type?.id ?? "")),
  );
  return [...new Map(found.map((leave) => [leave.id, leave])).values()];
}

const holidaysOf = ({ location }: TimeOffPerson) =>
  (location?.holidays ?? []).flatMap(({ days }) => days ?? []).filter(({ workingDay }) => !workingDay);

/** Returns a function that checks a day by the timetable, without regard to holidays. */
function workdayCheckOf({ timetable }: TimeOffPerson) {
  const hoursOn = workingHoursOf({ timetable });
  return (day: string) => hoursOn(day) !== 0;
}

/** Returns the number of working days in a period by the timetable, without regard to holidays and leave. */
function countScheduledDays(person: TimeOffPerson, { first, last }: DaySpan): number {
  const length = (Date.parse(last) - Date.parse(first)) / 86_400_000 + 1;
  const worksOn = workdayCheckOf(person);
  let count = 0;
  // checks each weekday once, and adds how often it occurs in the period
  for (let index = 0; index < Math.min(7, length); index += 1) if (worksOn(addDays(first, index))) count += Math.ceil((length - index) / 7);
  return count;
}

/** Returns the status of each day for an employee. */
export function timeOffDays(person: TimeOffPerson, days: string[], typeIds?: Id[]): TimeOffDay[] {
  // holidays are on the same date every year: "2000-01-01" also means January 1 of this year
  const holidaysByDate = Map.groupBy(holidaysOf(person), ({ day }) => day.slice(5, 10));
  const worksOn = workdayCheckOf(person);
  const leaves = leavesWithin(person, { first: days[0]!, last: days.at(-1)! }, typeIds);
  return days.map((day) => {
    const holidayReasons = (holidaysByDate.get(day.slice(5)) ?? []).map(({ name }) => ({ title: name }));
    const leaveReasons = leaves
      .filter(({ startDate, endDate }) => startDate <= day && day <= endDate)
      .map(({ id, policy }): TimeOffReason => ({ title: policy?.type?.name ?? "", leaveId: id, icon: policy?.type?.icon }));
    return { isWorkday: worksOn(day), reasons: [...holidayReasons, ...leaveReasons] };
  });
}

export type TimeOffCounts = {
  byType: Map<Id | undefined, number>;
  total: number;
  /** Holidays on which the employee would have worked. Those during a leave only count on its last day. */
  holidays: number;
  workdays: number;
};

/** Returns the numbers of absent and working days in a period. */
export function countTimeOff(person: TimeOffPerson, span: DaySpan, typeIds?: Id[]): TimeOffCounts {
  const { timetable } = person;
  const holidays = holidaysOf(person);
  const countWorkdays = (from: string, to: string) => countLeaveDays({ from, to, timetable, holidays });
  /** Returns the days of a leave that are in the period. */
  const lengthOf = ({ startDate, endDate, daysCount }: Leave) => {
    const before = startDate < span.first ? countWorkdays(startDate, addDays(span.first, -1)) : 0;
    const after = endDate > span.last ? countWorkdays(addDays(span.last, 1), endDate) : 0;
    return Math.max(0, daysCount - before - after);
  };
  const sum = (leaves: Leave[]) => leaves.reduce((count, leave) => count + lengthOf(leave), 0);
  /** Returns the number of missed working days. Leaves of different types can overlap, for example sickness during a vacation. */
  function countMissedDays(leaves: Leave[]): number {
    let missed = 0;
    /** Last day of the leaves so far, except parts of days. */
    let until = "";
    for (const leave of leaves.toSorted((one, other) => one.startDate.localeCompare(other.startDate) || other.daysCount - one.daysCount)) {
      const { startDate, endDate, daysCount } = leave;
      const countedDays = countWorkdays(later(startDate, span.first), earlier(until, earlier(endDate, span.last)));
      missed += Math.max(0, lengthOf(leave) - countedDays);
      if (daysCount >= 1) until = later(until, endDate);
    }
    return missed;
  }

  const leaves = leavesWithin(person, span, typeIds);
  const byType = new Map([...Map.groupBy(leaves, ({ policy }) => policy?.type?.id)].map(([type, group]) => [type, sum(group)]));
  const holidayWorkdays = new Set(holidays.flatMap(({ day }) => holidayDates(day, span)).filter(workdayCheckOf(person)));
  const separateHolidays = [...holidayWorkdays].filter(
    (day) => !leaves.some(({ startDate, endDate }) => startDate <= day && day < endDate),
  );
  // a filter by leave type does not change the number of working days
  const allLeaves = typeIds?.length ? leavesWithin(person, span) : leaves;
  const workdays = countScheduledDays(person, span) - holidayWorkdays.size - countMissedDays(allLeaves);
  return { byType, total: sum(leaves), holidays: separateHolidays.length, workdays };
}
