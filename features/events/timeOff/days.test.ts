/*
 * Checks the day counts and the daily status of employees against a real calendar, mostly July
 * 2026. The helpers build an employee with fixed holidays and the given leave, and each test
 * compares the results with numbers worked out by hand or with a count day by day. An employee
 * without a timetable works from Monday to Friday.
 */
import { expect, test } from "vitest";
import { countLeaveDays } from "#common/leaveDays.ts";
import { listDays } from "#kit/calendar/periods.ts";
import { countTimeOff, timeOffDays, type TimeOffPerson } from "./days.ts";

const vacation = { type: { id: "vacation", name: "Vacation", icon: "flight" } };
const sickness = { type: { id: "sickness", name: "Sickness", icon: "localHospital" } };
/**
 * The id consists of the start and the number of days. Two leaves that agree in both need
 * different ids, since requests with the same id are counted once.
 */
const leave = (startDate: string, endDate: string, daysCount: number, policy: typeof vacation = vacation) => ({
  id: `${startDate} ${daysCount}`,
  status: "approved" as const,
  startDate: `2026-${startDate}`,
  endDate: `2026-${endDate}`,
  daysCount,
  policy,
});
/**
 * The year 2000 is deliberate: only month and day matter, so these recur in 2026. There, the 15th
 * is a Wednesday, the 18th a Saturday, and the 20th a Monday on which people work despite the
 * entry.
 */
const holidays = [
  { day: "2000-07-15", name: "Statehood Day", workingDay: false },
  { day: "2000-07-18", name: "On a Saturday", workingDay: false },
  { day: "2000-07-20", name: "All work", workingDay: true },
];
const person = (...leaveRequests: TimeOffPerson["leaveRequests"] & object): TimeOffPerson => ({
  id: "person",
  leaveRequests,
  location: { holidays: [{ days: holidays }] },
});

// July 2026 begins on a Wednesday and has 23 weekdays, one of which is a holiday
const july = { first: "2026-07-01", last: "2026-07-31" };

// The days outside the month are subtracted from the length of a leave. June 26 to July 3 has 6
// days, 3 of them in June, so 3 remain, and 23 weekdays - 1 holiday - 3 = 19 working days. A
// holiday within a leave counts only on its last day: the leave until July 17 hides the one on the
// 15th, the leave until July 15 does not.
test.each([
  { name: "no absence", leaves: [], total: 0, holidays: 1, workdays: 22 },
  { name: "one day at the start", leaves: [leave("07-01", "07-01", 1)], total: 1, holidays: 1, workdays: 21 },
  { name: "half a day", leaves: [leave("07-02", "07-02", 0.5)], total: 0.5, holidays: 1, workdays: 21.5 },
  { name: "from the month before", leaves: [leave("06-26", "07-03", 6)], total: 3, holidays: 1, workdays: 19 },
  { name: "into the next month", leaves: [leave("07-30", "08-04", 4)], total: 2, holidays: 1, workdays: 20 },
  { name: "longer than the month", leaves: [leave("06-29", "08-04", 26)], total: 22, holidays: 0, workdays: 0 },
  { name: "a holiday during a leave, which is not counted", leaves: [leave("07-13", "07-17", 4)], total: 4, holidays: 0, workdays: 18 },
  { name: "a holiday at the end", leaves: [leave("07-13", "07-15", 2)], total: 2, holidays: 1, workdays: 20 },
  { name: "not approved", leaves: [{ ...leave("07-01", "07-03", 3), status: "pending" as const }], total: 0, holidays: 1, workdays: 22 },
])("the days of a month: $name", ({ name: _, leaves, ...expected }) =>
  expect(countTimeOff(person(...leaves), july)).toMatchObject(expected),
);

// The periods are a weekend, a Friday to Monday, a lone holiday and a hundred years. The long one
// matters because weekdays are multiplied, not visited: in the 31 days of July, Wednesday to
// Friday occur 5 times each, Monday and Tuesday 4 times, which makes 23.
test.each([
  ["2026-07-04", "2026-07-05"],
  ["2026-07-10", "2026-07-13"],
  ["2026-07-15", "2026-07-15"],
  ["1926-07-01", "2026-07-19"],
])("working days from %s to %s match those counted day by day", (first, last) =>
  expect(countTimeOff(person(), { first, last }).workdays).toBe(countLeaveDays({ from: first, to: last, holidays })),
);

test("leave is counted by type, and a filter by type does not change the working days", () => {
  const ill = person(leave("07-01", "07-02", 2), leave("07-06", "07-06", 1, sickness));
  const all = countTimeOff(ill, july);
  // The types appear in the order of the requests, and 23 - 1 - 3 = 19 working days remain.
  expect([...all.byType, all.total, all.workdays]).toEqual([["vacation", 2], ["sickness", 1], 3, 19]);
  expect(countTimeOff(ill, july, ["sickness"])).toMatchObject({ total: 1, workdays: 19 });
});

test("sickness during a vacation does not reduce the working days twice", () => {
  // Listed first although it starts later, so the result depends on sorting by start. The vacation
  // misses 4 days, the sickness adds only July 10, and the half day lies within it: 22 - 5 = 17.
  // In the given order, only 3 days would be missed. The total still adds up all leave: 3 + 4 +
  // 0.5.
  const wednesdayToFriday = leave("07-08", "07-10", 3, sickness);
  const ill = person(wednesdayToFriday, leave("07-06", "07-09", 4), leave("07-10", "07-10", 0.5));
  expect(countTimeOff(ill, july)).toMatchObject({ total: 7.5, workdays: 17 });
  // two halves of a day
  const half = leave("07-01", "07-01", 0.5);
  // Needs another id, or the second half would be dropped as a duplicate. Leaves shorter than a
  // day do not cover each other, so both halves add up: 22 - 1 = 21.
  expect(countTimeOff(person(half, { ...half, id: "other", policy: sickness }), july).workdays).toBe(21);
});

// Tuesday to Monday
const week = listDays({ first: "2026-07-14", last: "2026-07-20" });

test("a day lists its holiday before the leave", () => {
  // The leave starts a day before the week and still appears on its first day. The Saturday
  // holiday is listed too, while the entry for the 20th is missing because it is a working day.
  const shown = timeOffDays(person(leave("07-13", "07-16", 3)), week);
  expect(shown.map(({ reasons }) => reasons.map(({ title }) => title))).toEqual([
    ["Vacation"],
    ["Statehood Day", "Vacation"],
    ["Vacation"],
    [],
    ["On a Saturday"],
    [],
    [],
  ]);
});

test("the employee's timetable determines the working days, even if they are holidays", () => {
  const workdaysOf = (employee: TimeOffPerson) => week.filter((_, index) => timeOffDays(employee, week)[index]!.isWorkday);
  expect(workdaysOf(person())).toEqual(["2026-07-14", "2026-07-15", "2026-07-16", "2026-07-17", "2026-07-20"]);
  // Zero hours make a weekday free, and the weekend counts as working time here, including the
  // holiday on Saturday the 18th.
  const timetable = { monday: 8, tuesday: 0, wednesday: 0, thursday: 0, friday: 0, saturday: 8, sunday: 8 };
  expect(workdaysOf({ ...person(), timetable })).toEqual(["2026-07-18", "2026-07-19", "2026-07-20"]);
});
