import { addDays, earlier, later } from "#common/calendarDays.ts";
import type { Id } from "#common/api.ts";
import { countLeaveDays, type LeaveSpan, type WorkingHours } from "#common/leaveDays.ts";
import { location } from "#common/records/location.ts";
import { linkRows } from "../../../engine/data/links.ts";
import { daysIn } from "../steps.ts";
import { byRecord, singleValue, noValue, percent, rounded, type Employee, type FigureData, type Figure } from "./figureData.ts";

type Absence = {
  userId: Id;
  startDate: string;
  endDate: string;
  /** Requested part of a single day: a fraction below 1, otherwise hours. Null for whole days. */
  value: number | null;
};
type WorkSchedule = Pick<Employee, "timetableId" | "locationId">;

/** Returns a function that counts working days. Results are cached, because many employees share timetable and holidays. */
function createDayCounter(data: FigureData) {
  const { from, to } = data.query;
  const hours = new Map(data.all<WorkingHours & { id: Id }>("SELECT * FROM timetable").map((row) => [row.id, row]));
  const holidays = Map.groupBy(
    data.all<{ office: Id; day: string; workingDay: number }>(
      `SELECT owner AS office, day, workingDay FROM ${linkRows(location, "holidays")} JOIN holidayDay ON holidayDay.holidayId = linked`,
    ),
    ({ office }) => office,
  );
  const scheduleOf = ({ timetableId, locationId }: WorkSchedule): Pick<LeaveSpan, "timetable" | "holidays"> => ({
    timetable: hours.get(timetableId ?? ""),
    holidays: holidays.get(locationId ?? "")?.map(({ day, workingDay }) => ({ day, workingDay: workingDay === 1 })),
  });
  /** Number of working days before each day, by schedule. */
  const countsBySchedule = new Map<string, Map<string, number>>();
  function workingDaysBefore(schedule: WorkSchedule) {
    const key = `${schedule.timetableId} ${schedule.locationId}`;
    let before = countsBySchedule.get(key);
    if (!before) {
      countsBySchedule.set(key, (before = new Map()));
      const countOptions = scheduleOf(schedule);
      let count = 0;
      for (let day = from; day <= to; day = addDays(day, 1)) {
        before.set(day, count);
        count += countLeaveDays({ from: day, to: day, ...countOptions });
      }
      before.set(addDays(to, 1), count);
    }
    return before;
  }
  /** Counts working days from the first to the last day, within the figure's period. `share` is the `value` of an absence. */
  return (schedule: WorkSchedule, first: string, last: string, share?: number | null): number => {
    const [start, end] = [later(first, from), earlier(last, to)];
    if (start > end) return 0;
    if (share) return countLeaveDays({ from: start, to: end, share, ...scheduleOf(schedule) });
    const before = workingDaysBefore(schedule);
    return before.get(addDays(end, 1))! - before.get(start)!;
  };
}
const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);

type DayCounter = ReturnType<typeof createDayCounter>;

const cachedDayCounter = (data: FigureData) =>
  data.cached(`working days ${data.query.from} ${data.query.to}`, () => createDayCounter(data));

/** Returns the condition for approved absences that overlap the period. */
const isAbsentInPeriod = (data: FigureData) => ({
  sql: "status = 'approved' AND startDate <= ? AND endDate >= ?",
  values: [data.query.to, data.query.from],
});

/** Days employed, working days, and missed working days of an employee. */
type Attendance = { employee: Employee; days: number; workingDays: number; missedDays: number };

/** Counts missed working days. Absences are sorted by their start, and can overlap, for example sickness during a holiday. */
function countMissedDays(employee: Employee, absences: Absence[], countWorkingDays: DayCounter): number {
  let missed = 0;
  /** Last day of the absences so far. */
  let until = "";
  /** Missed parts of days, such as 0.5 for half a day. */
  const partialDays = new Map<string, number>();
  for (const { startDate: first, endDate: last, value } of absences) {
    if (value) partialDays.set(first, (partialDays.get(first) ?? 0) + countWorkingDays(employee, first, last, value));
    else {
      missed += countWorkingDays(employee, first > until ? first : addDays(until, 1), last);
      until = later(until, last);
    }
  }
  const isFullyAbsent = (day: string) => absences.some(({ startDate, endDate, value }) => !value && startDate <= day && day <= endDate);
  for (const [day, part] of partialDays) if (!isFullyAbsent(day)) missed += Math.min(part, 1);
  return missed;
}

/** Combines the employments of a person who was hired again within the period. */
const combined = (entries: Attendance[]): Attendance => ({
  employee: entries[0]!.employee,
  days: sum(entries.map(({ days }) => days)),
  workingDays: sum(entries.map(({ workingDays }) => workingDays)),
  missedDays: sum(entries.map(({ missedDays }) => missedDays)),
});

/** Returns the attendance of all employees in the period, the number of absent ones, and the total days of leave during the employment. */
function attendance(data: FigureData): { leaveDays: number; absentCount: number; staff: Attendance[] } {
  const { from, to } = data.query;
  const { sql, values } = isAbsentInPeriod(data);
  const countWorkingDays = cachedDayCounter(data);
  const absences = Map.groupBy(
    data.all<Absence>(`SELECT userId, startDate, endDate, value FROM leaveRequest WHERE ${sql} ORDER BY startDate`, ...values),
    ({ userId }) => userId,
  );
  let leaveDays = 0;
  const absentIds = new Set<Id>();
  const employments = data.people.map((employee): Attendance => {
    // Only the part of an absence that lies within the employment counts.
    const ownAbsences = (absences.get(employee.id) ?? [])
      .map((absence) => ({
        ...absence,
        startDate: later(absence.startDate, employee.from),
        endDate: earlier(absence.endDate, employee.to),
      }))
      .filter(({ startDate, endDate }) => startDate <= earlier(endDate, to) && endDate >= from);
    if (ownAbsences.length) absentIds.add(employee.id);
    for (const { startDate, endDate, value } of ownAbsences) leaveDays += countWorkingDays(employee, startDate, endDate, value);
    const [first, last] = [later(employee.from, from), earlier(employee.to, to)];
    if (first > last) return { employee, days: 0, workingDays: 0, missedDays: 0 };
    return {
      employee,
      days: daysIn({ from: first, to: last }),
      workingDays: countWorkingDays(employee, first, last),
      missedDays: countMissedDays(employee, ownAbsences, countWorkingDays),
    };
  });
  const byPerson = Map.groupBy(
    employments.filter(({ days }) => days > 0),
    ({ employee }) => employee.id,
  );
  return { leaveDays, absentCount: absentIds.size, staff: [...byPerson.values()].map(combined) };
}

const cachedAttendance = (data: FigureData) =>
  data.cached(`attendance ${JSON.stringify([data.query.from, data.query.to, data.query.filters])}`, () => attendance(data));

const workedDaysOf = ({ workingDays, missedDays }: Attendance) => workingDays - missedDays;
const totalWorkedDays = (data: FigureData) => sum(cachedAttendance(data).staff.map(workedDaysOf));
const average = (staff: Attendance[]) => rounded(sum(staff.map(workedDaysOf)) / staff.length);

/** Returns the lowest and highest number of days that an employee has worked. */
const minAndMax: Figure = (data) => {
  const days = cachedAttendance(data)
    .staff.map(workedDaysOf)
    .toSorted((one, other) => one - other);
  return singleValue(days.length ? `${rounded(days[0]!, 2)}-${rounded(days.at(-1)!, 2)}` : noValue);
};

/** Returns the average per department or position. */
const averageBy =
  (column: "departmentId" | "positionId", kind: string): Figure =>
  (data) =>
    byRecord(data, cachedAttendance(data).staff, kind, ({ employee }) => employee[column], average);

export const leaveFigures = {
  countLeaveRequests: (data) => singleValue(data.count("*", "leaveRequest", data.inPeriod("createdAt"), data.ofEmployees("userId"))),
  countUsersWithRequests: (data) =>
    singleValue(data.count("DISTINCT userId", "leaveRequest", data.inPeriod("createdAt"), data.ofEmployees("userId"))),
  countEmployeesOnLeave: (data) => singleValue(cachedAttendance(data).absentCount),
  // Counts days of leave, in spite of its name.
  countWeekendDaysTaken: (data) => singleValue(rounded(cachedAttendance(data).leaveDays, 2)),
  countWorkDaysWorked: (data) => singleValue(rounded(totalWorkedDays(data), 2)),
  amountWorkDaysWorked: (data) => singleValue(cachedAttendance(data).staff.length ? average(cachedAttendance(data).staff) : noValue),
  amountWorkDaysWorkedByDepartment: averageBy("departmentId", "department"),
  amountWorkDaysWorkedByPositions: averageBy("positionId", "position"),
  countMinMaxWorkDaysWorked: minAndMax,
  calculateWorkDaysRate: (data) => singleValue(percent(totalWorkedDays(data), sum(cachedAttendance(data).staff.map(({ days }) => days)))),
  calculateWorkDaysCompletionRate: (data) =>
    singleValue(percent(totalWorkedDays(data), sum(cachedAttendance(data).staff.map(({ workingDays }) => workingDays)))),
} satisfies Record<string, Figure>;
