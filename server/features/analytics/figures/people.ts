/*
 * Computes figures about staff: hiring, dismissals, turnover, retention, and counts by department,
 * skill, experience or last access. Some work on the list of employments, where a person can occur
 * again after being rehired, and compare first and last days with a period. Others take the
 * employees of the last day and match them with rows from the database. Small builders such as
 * `countBy` and `perTimeStep` return figures, and the exported table gives them their names. Days
 * are texts in year-month-day order, so that plain comparison sorts them by time.
 */
import type { AnalyticsResultValue } from "#common/analyticsResults.ts";
import { idsOf } from "#common/analyticsDetails.ts";
import { addDays, addMonths } from "#common/calendarDays.ts";
import type { Id } from "#common/api.ts";
import { user } from "#common/records/user.ts";
import { day as dayLength } from "../../../engine/clock.ts";
import type { Sql } from "../../../engine/data/database.ts";
import { linkRows } from "../../../engine/data/links.ts";
import { isRecruiterSql } from "../../users/public.ts";
import { daysIn, maxSteps, stepsOf, type Days } from "../steps.ts";
import {
  byRecord,
  singleValue,
  grouped,
  peopleWithAll,
  isEmployedAfter,
  lines,
  noValue,
  percent,
  ratio,
  rounded,
  type Employee,
  type FigureData,
  type Figure,
} from "./figureData.ts";

/**
 * Both ends belong to the period.
 */
const isWithin = (day: string, { from, to }: Days) => from <= day && day <= to;
/** Excludes people who left before their first day. */
const hasWorked = ({ from, to }: Employee) => from <= to;
/**
 * Counts employments, not persons: someone hired twice within the period adds two.
 */
const countHired = (people: Employee[], days: Days) => people.filter((one) => hasWorked(one) && isWithin(one.from, days)).length;
/**
 * `to` is the last day of an employment, so leaving on the final day of the period still counts as
 * a dismissal in it.
 */
const dismissedIn = (people: Employee[], days: Days) => people.filter((one) => hasWorked(one) && isWithin(one.to, days));
const countDismissed = (people: Employee[], days: Days) => dismissedIn(people, days).length;
const countStaffAfter = (people: Employee[], day: string) => people.filter((one) => isEmployedAfter(one, day)).length;

/** Returns the mean number of employees per day. */
function average(people: Employee[], days: Days): number {
  // Each employment adds the days it shares with the period, and one outside of it adds nothing.
  // In a period of 30 days, one person present throughout and one present for 15 days give 45 / 30
  // = 1.5.
  const worked = people.flatMap(({ from, to }) => {
    const overlap = { from: from > days.from ? from : days.from, to: to < days.to ? to : days.to };
    return overlap.from <= overlap.to ? daysIn(overlap) : [];
  });
  return worked.reduce((sum, count) => sum + count, 0) / daysIn(days);
}

/** Returns the employees at the start of a period. New ones of the first day do not belong to them. */
const staffBefore = (people: Employee[], { from }: Days) => people.filter((one) => isEmployedAfter(one, addDays(from, -1)));

/** Returns how many employees of the start are left at the end, and how many there were. */
function remaining(people: Employee[], days: Days): [stayed: number, all: number] {
  // Only employments that existed at the start are followed, so new employees cannot raise the
  // result. If 8 of 10 are left, the pair is [8, 10]. Someone who left and was hired again counts
  // as lost, because the new employment is a different entry.
  const first = staffBefore(people, days);
  return [countStaffAfter(first, days.to), first.length];
}

/** Returns a bar per time step for a quotient, in percent with the factor 100. Steps that would divide by zero have no bar. */
const perTimeStep =
  (count: (people: Employee[], days: Days) => [part: number, whole: number], factor = 1): Figure =>
  ({ query, people }) => {
    // Without a chosen time step, the bars are months.
    const steps = stepsOf(query.from, query.to, query.xRange ?? "months");
    if (steps.length > maxSteps) throw new Error("A diagram has too many steps");
    return lines(
      steps.flatMap(({ name, ...days }) => {
        // With the factor 100, 8 of 10 gives a bar of 80. With the factor 1, 3 hired and 2
        // dismissed give 1.5.
        const [part, whole] = count(people, days);
        return whole ? [{ key: name, value: rounded((factor * part) / whole, 2) }] : [];
      }),
    );
  };

/** Counts employees by a linked record. */
const countBy =
  (column: "departmentId" | "positionId" | "locationId" | "roleId", kind: string): Figure =>
  (data) =>
    byRecord(
      data,
      data.employeesOn(),
      kind,
      (one) => one[column],
      ({ length }) => length,
    );

/** Assigns people to the first matching group. Unknown values form a separate group. */
function inGroups<Item>(
  items: Item[],
  groups: [context: string, matches: (item: Item) => boolean][],
  translateKey: string,
): AnalyticsResultValue {
  // Starting each group at 0 keeps empty groups in the result and fixes their order. The group for
  // unknown values is added only when it is needed, and so comes last.
  const counts = new Map<string, number>(groups.map(([context]) => [context, 0]));
  for (const item of items) {
    // The first match wins, so groups can overlap, but they must be listed from narrow to wide.
    const context = groups.find(([, matches]) => matches(item))?.[0] ?? noValue;
    counts.set(context, (counts.get(context) ?? 0) + 1);
  }
  // The group for unknown values has its own key. The others send their context and a translation
  // key instead of a finished name.
  return lines(
    [...counts].map(([context, value]) => (context === noValue ? { key: noValue, value } : { key: "", context, translateKey, value })),
  );
}

/** Counts employees of the last day who match a query. */
function countAmong(data: FigureData, { sql, values }: Sql): AnalyticsResultValue {
  // The query may also find people who are not employed on the last day; they are dropped below.
  // The set makes repeated ids harmless.
  const found = new Set(data.all<{ id: Id }>(sql, ...values).map(({ id }) => id));
  return singleValue(data.employeesOn().filter(({ id }) => found.has(id)).length);
}

/**
 * These queries must all name their columns `owner` and `entry`, because `countByEntry` embeds
 * them as a subquery and reads these two.
 */
const skillRows = "SELECT userId AS owner, skillId AS entry FROM usersSkill";
const tagRows = `SELECT owner, linked AS entry FROM ${linkRows(user, "tags")}`;
const groupRows = "SELECT userId AS owner, groupId AS entry FROM groupsMembers";
const policyRows = "SELECT userId AS owner, policyId AS entry FROM leavePolicyAssign WHERE endedAt IS NULL";
/**
 * Someone with two current policies of the same type has two equal rows here. `DISTINCT` in
 * `countByEntry` reduces them to one.
 */
const policyTypeRows = `SELECT userId AS owner, typeId AS entry FROM leavePolicyAssign JOIN leavePolicy ON leavePolicy.id = policyId WHERE endedAt IS NULL`;

/** Counts employees with all selected skills or tags. */
const countWithAll =
  (detail: "skill" | "skills" | "tags", rows: string): Figure =>
  (data) =>
    countAmong(data, peopleWithAll(rows, data.query.details[detail]));

/** Counts employees per related record, such as a skill or a tag. One person can have several. */
const countByEntry =
  (kind: string, rows: string, peopleOf = (data: FigureData) => data.employeesOn()): Figure =>
  (data) => {
    // A set of ids, so that a person with several employments counts once per record.
    const people = new Set(peopleOf(data).map(({ id }) => id));
    const found = data.all<{ id: Id; name: string; owner: Id }>(
      `SELECT DISTINCT shown.id, shown.name, owner FROM (${rows}) JOIN "${kind}" AS shown ON shown.id = entry`,
    );
    // Groups by id, because two records can have the same name. Records that none of these people
    // have get no row.
    const groups = Map.groupBy(
      found.filter(({ owner }) => people.has(owner)),
      ({ id }) => id,
    );
    return grouped([...groups.values()].map((holders) => [holders[0]!.name, holders.length] as const));
  };

/**
 * Each of these figures is exported under two names, for a table and a diagram. The first four put
 * an employee in one group; the others can count the same person in several, so their sum can
 * exceed the number of employees.
 */
const departments = countBy("departmentId", "department");
const positions = countBy("positionId", "position");
const offices = countBy("locationId", "location");
const roles = countBy("roleId", "role");
const skills = countByEntry("skill", skillRows);
const tags = countByEntry("tag", tagRows);
const policies = countByEntry("leavePolicy", policyRows);
const policyTypes = countByEntry("leavePolicyType", policyTypeRows);

/** Groups employees by the years since their first day. */
function experience(data: FigureData): AnalyticsResultValue {
  const { to } = data.query;
  // Counts back from the last day of the period, not from today. If that is 2024-06-30,
  // `since(12)` is 2023-06-30: someone hired on 2023-07-01 falls under "<1", and someone hired on
  // 2023-06-30 under "1-2".
  const since = (months: number) => addMonths(to, -months);
  // Employees without a known first day match no group, and `inGroups` counts them separately.
  const hiredAfter =
    (day: string) =>
    ({ from: hired }: Employee) =>
      hired !== "" && hired > day;
  return inGroups(
    data.employeesOn(),
    [
      ["<1", hiredAfter(since(12))],
      ["1-2", hiredAfter(since(24))],
      ["2-3", hiredAfter(since(36))],
      ["3-4.5", hiredAfter(since(54))],
      // All others with a known date.
      [">4.5", hiredAfter("")],
    ],
    "countUsersByExperienceCategoryYears",
  );
}

/** Groups employees by their last access. */
function activity(data: FigureData): AnalyticsResultValue {
  const lastAccesses = new Map(
    data.all<{ userId: Id; at: string }>("SELECT userId, at FROM lastAccess").map(({ userId, at }) => [userId, at]),
  );
  const isWithinDays = (days: number) => {
    // Measures elapsed time back from `now`, whatever the period is. Both times must be ISO texts
    // in UTC for the comparison as text to hold.
    const since = new Date(Date.parse(data.query.now) - days * dayLength).toISOString();
    return (at: string | undefined) => at !== undefined && at >= since;
  };
  // Employees without a stored access yield undefined, which no group accepts. An access five days
  // ago fails "<1" and "3" and lands in "14".
  return inGroups(
    data.employeesOn().map(({ id }) => lastAccesses.get(id)),
    [
      ["<1", isWithinDays(1)],
      ["3", isWithinDays(3)],
      ["14", isWithinDays(14)],
      ["30", isWithinDays(30)],
      [">30", (at) => at !== undefined],
    ],
    "countActiveUsersForPeriodDays",
  );
}

export const peopleFigures = {
  newUsersCount: ({ people, query }) => singleValue(countHired(people, query)),
  dismissalUsersCount: ({ people, query }) => singleValue(countDismissed(people, query)),
  // The number at the start, plus new employees, minus dismissed ones, is the number at the end.
  countUsersAtPeriodStart: ({ people, query }) => singleValue(staffBefore(people, query).length),
  countUsersAtPeriodEnd: ({ people, query }) => singleValue(countStaffAfter(people, query.to)),
  averageStaff: ({ people, query }) => singleValue(rounded(average(people, query))),
  // Relates dismissals to the mean staff: 3 dismissals with 60 employees on average are 5 percent.
  employeeTurnover: ({ people, query }) => singleValue(percent(countDismissed(people, query), average(people, query))),
  // The spread passes the pair as part and whole, so the order that `remaining` returns matters.
  retentionRate: ({ people, query }) => singleValue(percent(...remaining(people, query))),
  retentionRateDiagram: perTimeStep(remaining, 100),
  netHireRatio: ({ people, query }) => singleValue(ratio(countHired(people, query), countDismissed(people, query))),
  netHireRatioDiagram: perTimeStep((people, days) => [countHired(people, days), countDismissed(people, days)]),
  countUsersWithSpecificSkills: countWithAll("skills", skillRows),
  countUsersWithSpecificSkill: countWithAll("skill", skillRows),
  countUsersWithTag: countWithAll("tags", tagRows),
  countUsersWithTags: countWithAll("tags", tagRows),
  // Counts people per tag, in spite of its name, like `countUsersWithEveryTags`.
  countDismissalUsersWithEveryTags: countByEntry("tag", tagRows, ({ people, query }) => dismissedIn(people, query)),
  countUsersDismissalsWithPositions: ({ people, query }) => {
    // Without selected positions the result is 0, not the number of all dismissals.
    const selected = idsOf(query.details.positions);
    return singleValue(dismissedIn(people, query).filter(({ positionId }) => selected.includes(positionId ?? "")).length);
  },
  // Unlike the dismissals, this has no lower limit for the last day, and someone whose last day is
  // the end of the period does not count yet.
  countArchivedUsers: ({ people, query }) => singleValue(people.filter(({ to, isEarlier }) => !isEarlier && to < query.to).length),
  countUsersToRecruiting: (data) => countAmong(data, { sql: `SELECT id FROM user WHERE ${isRecruiterSql}`, values: [] }),
  countActiveUsers: (data) => singleValue(data.employeesOn().length),
  countActiveUsersForPeriod: activity,
  countUsersByExperienceCategory: experience,
  countActiveUsersByDepartment: departments,
  countActiveUsersByDepartmentDiagram: departments,
  countUsersByPosition: positions,
  countUsersByPositionDiagram: positions,
  countUsersByOffice: offices,
  countUsersByOfficeDiagram: offices,
  countUsersByRolesInstance: roles,
  countUsersByRolesDiagram: roles,
  countUsersByExperienceCategoryDiagram: experience,
  countPeopleBySkill: skills,
  countPeopleBySkillDiagram: skills,
  countUsersWithEveryTags: tags,
  countUsersWithEveryTagsDiagram: tags,
  usersCount: countByEntry("group", groupRows),
  countUsersByPolicies: policies,
  countUsersByPoliciesDiagram: policies,
  countUsersByPolicyTypes: policyTypes,
  countUsersByPolicyTypesDiagram: policyTypes,
} satisfies Record<string, Figure>;
