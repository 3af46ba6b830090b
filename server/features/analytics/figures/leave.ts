import { addDays } from "#common/calendarDays.ts";
import type { Id } from "#common/api.ts";
import { countLeaveDays, type LeaveSpan, type WorkingHours } from "#common/leaveDays.ts";
import { figure, rounded, type Employee, type Facts, type Figure } from "./facts.ts";

type Absence = { userId: Id; startDate: string; endDate: string; value: number | null };
type Worker = Pick<Employee, "timetableId" | "locationId">;

const later = (one: string, other: string) => (one > other ? one : other);
const earlier = (one: string, other: string) => (one < other ? one : other);

/** How many days people are expected to work. Thousands have the same hours and holidays, so each such day is judged once. */
function calendarOf(facts: Facts) {
  const { from, to } = facts.asked;
  const hours = new Map(facts.all<WorkingHours & { id: Id }>("SELECT * FROM timetable").map((row) => [row.id, row]));
  const holidays = Map.groupBy(
    facts.all<{ office: Id; day: string; workingDay: number }>(
      `SELECT held.owner AS office, day, workingDay FROM "location.holidays" AS held JOIN holidayDay ON holidayDay.holidayId = held.linked`,
    ),
    ({ office }) => office,
  );
  const workOf = ({ timetableId, locationId }: Worker): Pick<LeaveSpan, "timetable" | "holidays"> => ({
    timetable: hours.get(timetableId ?? ""),
    holidays: holidays.get(locationId ?? "")?.map(({ day, workingDay }) => ({ day, workingDay: workingDay === 1 })),
  });
  /** For each day, how many were worked before it. */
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
    /** From one day to another, as far as the figure tells of them. */
    count(who: Worker, first: string, last: string, share?: number | null): number {
      const [start, end] = [later(first, from), earlier(last, to)];
      if (start > end) return 0;
      if (share) return countLeaveDays({ from: start, to: end, share, ...workOf(who) });
      const before = workedBefore(who);
      return before.get(addDays(end, 1))! - before.get(start)!;
    },
  };
}

const calendar = (facts: Facts) => facts.once(`calendar ${facts.asked.from} ${facts.asked.to}`, () => calendarOf(facts));

/** What was approved and reaches into the days of the figure. */
const away = (facts: Facts) => ({
  sql: "status = 'approved' AND startDate <= ? AND endDate >= ?",
  values: [facts.asked.to, facts.asked.from],
});

/** The days off that people took, and those of them on which they would have worked here. */
function daysOff(facts: Facts): { taken: number; missed: number } {
  const people = new Map(facts.people.map((one) => [one.id, one]));
  const { sql, values } = away(facts);
  const { count } = calendar(facts);
  let [taken, missed] = [0, 0];
  for (const { userId, startDate, endDate, value } of facts.all<Absence>(
    `SELECT userId, startDate, endDate, value FROM leaveRequest WHERE ${sql}`,
    ...values,
  )) {
    const who = people.get(userId);
    if (!who) continue;
    const days = count(who, startDate, endDate, value);
    const isHere = who.from <= startDate && endDate <= who.to;
    taken += days;
    missed += isHere ? days : count(who, later(startDate, who.from), earlier(endDate, who.to), value);
  }
  return { taken, missed };
}

const absences = (facts: Facts) =>
  facts.once(`absences ${JSON.stringify([facts.asked.from, facts.asked.to, facts.asked.filters])}`, () => daysOff(facts));

const daysToWork = (facts: Facts) => {
  const { count } = calendar(facts);
  return facts.people.reduce((sum, who) => sum + count(who, who.from, who.to), 0);
};

export const leaveFigures = {
  countLeaveRequests: (facts) => figure(facts.count("*", "leaveRequest", facts.during("createdAt"), facts.of("userId"))),
  countUsersWithRequests: (facts) => figure(facts.count("DISTINCT userId", "leaveRequest", facts.during("createdAt"), facts.of("userId"))),
  countEmployeesOnLeave: (facts) => figure(facts.count("DISTINCT userId", "leaveRequest", away(facts), facts.of("userId"))),
  countWeekendDaysTaken: (facts) => figure(rounded(absences(facts).taken, 2)),
  countWorkDaysWorked: (facts) => figure(rounded(daysToWork(facts) - absences(facts).missed, 2)),
} satisfies Record<string, Figure>;
