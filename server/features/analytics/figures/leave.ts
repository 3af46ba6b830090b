import { addDays } from "#common/calendarDays.ts";
import type { Id } from "#common/api.ts";
import { countLeaveDays, type LeaveSpan, type WorkingHours } from "#common/leaveDays.ts";
import { location } from "#common/records/location.ts";
import { linkRows } from "../../../engine/data/links.ts";
import { daysIn } from "../steps.ts";
import { byRecord, figure, nothing, percent, rounded, type Employee, type EmployeeFacts, type Figure } from "./facts.ts";

type Absence = { userId: Id; startDate: string; endDate: string; value: number | null };
type Worker = Pick<Employee, "timetableId" | "locationId">;

const later = (one: string, other: string) => (one > other ? one : other);
const earlier = (one: string, other: string) => (one < other ? one : other);

/** Returns a function that counts working days. Results are cached, because many employees share timetable and holidays. */
function calendarOf(facts: EmployeeFacts) {
  const { from, to } = facts.asked;
  const hours = new Map(facts.all<WorkingHours & { id: Id }>("SELECT * FROM timetable").map((row) => [row.id, row]));
  const holidays = Map.groupBy(
    facts.all<{ office: Id; day: string; workingDay: number }>(
      `SELECT held.owner AS office, day, workingDay FROM ${linkRows(location, "holidays")} AS held JOIN holidayDay ON holidayDay.holidayId = held.linked`,
    ),
    ({ office }) => office,
  );
  const workOf = ({ timetableId, locationId }: Worker): Pick<LeaveSpan, "timetable" | "holidays"> => ({
    timetable: hours.get(timetableId ?? ""),
    holidays: holidays.get(locationId ?? "")?.map(({ day, workingDay }) => ({ day, workingDay: workingDay === 1 })),
  });
  /** Number of earlier working days, by day. */
  const worked = new Map<string, Map<string, number>>();
  function workedBefore(who: Worker) {
    const key = `${who.timetableId} ${who.locationId}`;
    let before = worked.get(key);
    if (!before) {
      worked.set(key, (before = new Map()));
      const work = workOf(who);
      let count = 0;
      for (let day = from; day <= to; day = addDays(day, 1)) {
        before.set(day, count);
        count += countLeaveDays({ from: day, to: day, ...work });
      }
      before.set(addDays(to, 1), count);
    }
    return before;
  }
  return {
    /** Counts working days between two days, within the figure's period. */
    count(who: Worker, first: string, last: string, share?: number | null): number {
      const [start, end] = [later(first, from), earlier(last, to)];
      if (start > end) return 0;
      if (share) return countLeaveDays({ from: start, to: end, share, ...workOf(who) });
      const before = workedBefore(who);
      return before.get(addDays(end, 1))! - before.get(start)!;
    },
  };
}

const calendar = (facts: EmployeeFacts) => facts.once(`calendar ${facts.asked.from} ${facts.asked.to}`, () => calendarOf(facts));

/** Selects approved absences that overlap the period. */
const away = (facts: EmployeeFacts) => ({
  sql: "status = 'approved' AND startDate <= ? AND endDate >= ?",
  values: [facts.asked.to, facts.asked.from],
});

/** Days employed, working days, and missed working days of an employee. */
type Attendance = { who: Employee; days: number; due: number; missed: number };

/** Counts missed working days. Absences can overlap, for example sickness during a holiday. */
function missedBy(who: Employee, absences: Absence[], count: ReturnType<typeof calendarOf>["count"]): number {
  let [missed, until] = [0, ""];
  const parts = new Map<string, number>();
  for (const { startDate: first, endDate: last, value } of absences) {
    if (value) parts.set(first, (parts.get(first) ?? 0) + count(who, first, last, value));
    else {
      missed += count(who, first > until ? first : addDays(until, 1), last);
      until = later(until, last);
    }
  }
  const isWhole = (day: string) => absences.some(({ startDate, endDate, value }) => !value && startDate <= day && day <= endDate);
  return [...parts].reduce((sum, [day, part]) => sum + (isWhole(day) ? 0 : Math.min(part, 1)), missed);
}

/** Returns the attendance of all employees in the period, and who was absent for how many days. Leave ends with the employment. */
function attendance(facts: EmployeeFacts): { taken: number; absent: number; staff: Attendance[] } {
  const { from, to } = facts.asked;
  const { sql, values } = away(facts);
  const { count } = calendar(facts);
  const absences = Map.groupBy(
    facts.all<Absence>(`SELECT userId, startDate, endDate, value FROM leaveRequest WHERE ${sql} ORDER BY startDate`, ...values),
    ({ userId }) => userId,
  );
  let [taken, absent] = [0, 0];
  const staff = facts.people.map((who): Attendance => {
    const own = (absences.get(who.id) ?? [])
      .map((absence) => ({ ...absence, startDate: later(absence.startDate, who.from), endDate: earlier(absence.endDate, who.to) }))
      .filter(({ startDate, endDate }) => startDate <= earlier(endDate, to) && endDate >= from);
    if (own.length) absent++;
    for (const { startDate, endDate, value } of own) taken += count(who, startDate, endDate, value);
    const [first, last] = [later(who.from, from), earlier(who.to, to)];
    if (first > last) return { who, days: 0, due: 0, missed: 0 };
    return { who, days: daysIn({ from: first, to: last }), due: count(who, first, last), missed: missedBy(who, own, count) };
  });
  return { taken, absent, staff: staff.filter(({ days }) => days > 0) };
}

const attended = (facts: EmployeeFacts) =>
  facts.once(`attendance ${JSON.stringify([facts.asked.from, facts.asked.to, facts.asked.filters])}`, () => attendance(facts));

const workOf = ({ due, missed }: Attendance) => due - missed;
const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);
const worked = (facts: EmployeeFacts) => sum(attended(facts).staff.map(workOf));
const average = (staff: Attendance[]) => rounded(sum(staff.map(workOf)) / staff.length);

/** Returns the employees with the lowest and highest attendance. */
const leastAndMost: Figure = (facts) => {
  const days = attended(facts)
    .staff.map(workOf)
    .toSorted((one, other) => one - other);
  return figure(days.length ? `${rounded(days[0]!, 2)}-${rounded(days.at(-1)!, 2)}` : nothing);
};

/** Returns the average per department or position. */
const averageBy =
  (column: "departmentId" | "positionId", kind: string): Figure =>
  (facts) =>
    byRecord(facts, attended(facts).staff, kind, ({ who }) => who[column], average);

export const leaveFigures = {
  countLeaveRequests: (facts) => figure(facts.count("*", "leaveRequest", facts.during("createdAt"), facts.of("userId"))),
  countUsersWithRequests: (facts) => figure(facts.count("DISTINCT userId", "leaveRequest", facts.during("createdAt"), facts.of("userId"))),
  countEmployeesOnLeave: (facts) => figure(attended(facts).absent),
  countWeekendDaysTaken: (facts) => figure(rounded(attended(facts).taken, 2)),
  countWorkDaysWorked: (facts) => figure(rounded(worked(facts), 2)),
  amountWorkDaysWorked: (facts) => figure(attended(facts).staff.length ? average(attended(facts).staff) : nothing),
  amountWorkDaysWorkedByDepartment: averageBy("departmentId", "department"),
  amountWorkDaysWorkedByPositions: averageBy("positionId", "position"),
  countMinMaxWorkDaysWorked: leastAndMost,
  calculateWorkDaysRate: (facts) => figure(percent(worked(facts), sum(attended(facts).staff.map(({ days }) => days)))),
  calculateWorkDaysCompletionRate: (facts) => figure(percent(worked(facts), sum(attended(facts).staff.map(({ due }) => due)))),
} satisfies Record<string, Figure>;
