import type { AnalyticsResultValue } from "#common/analyticsResults.ts";
import { idsOf } from "#common/analyticsDetails.ts";
import { addDays, addMonths } from "#common/calendarDays.ts";
import type { Id } from "#common/api.ts";
import { user } from "#common/records/user.ts";
import type { Sql } from "../../../engine/data/database.ts";
import { linkRows } from "../../../engine/data/links.ts";
import { recruiters } from "../../users/public.ts";
import { daysIn, maxSteps, stepsOf, type Days } from "../steps.ts";
import {
  byRecord,
  figure,
  grouped,
  heldBy,
  isEmployedOn,
  isEmployedAfter,
  lines,
  nothing,
  percent,
  ratio,
  rounded,
  type Employee,
  type EmployeeFacts,
  type Figure,
} from "./facts.ts";

const isWithin = (day: string, { from, to }: Days) => from <= day && day <= to;
/** Excludes people who left before their first day. */
const wasHere = ({ from, to }: Employee) => from <= to;
const newcomers = (people: Employee[], days: Days) => people.filter((one) => wasHere(one) && isWithin(one.from, days)).length;
const whoLeft = (people: Employee[], days: Days) => people.filter((one) => wasHere(one) && isWithin(one.to, days));
const leavers = (people: Employee[], days: Days) => whoLeft(people, days).length;
const staffAfter = (people: Employee[], day: string) => people.filter((one) => isEmployedAfter(one, day)).length;

/** Returns the mean number of employees per day. */
function average(people: Employee[], days: Days): number {
  const worked = people.flatMap(({ from, to }) => {
    const both = { from: from > days.from ? from : days.from, to: to < days.to ? to : days.to };
    return both.from <= both.to ? daysIn(both) : [];
  });
  return worked.reduce((sum, count) => sum + count, 0) / daysIn(days);
}

/** Returns the employees of the first day, and how many of them remain on the last one. */
function remaining(people: Employee[], { from, to }: Days): [stayed: number, all: number] {
  const first = people.filter((one) => isEmployedOn(one, from));
  return [first.filter((one) => isEmployedOn(one, to)).length, first.length];
}

/** Returns a bar per time step, and none where a division by zero would occur. */
const inSteps =
  (count: (people: Employee[], days: Days) => [part: number, whole: number], factor = 1): Figure =>
  ({ asked, people }) => {
    const steps = stepsOf(asked.from, asked.to, asked.xRange ?? "months");
    if (steps.length > maxSteps) throw new Error("A diagram has too many steps");
    return lines(
      steps.flatMap(({ name, ...days }) => {
        const [part, whole] = count(people, days);
        return whole ? [{ key: name, value: rounded((factor * part) / whole, 2) }] : [];
      }),
    );
  };

/** Counts employees by a linked record. */
const by =
  (column: "departmentId" | "positionId" | "locationId" | "roleId", kind: string): Figure =>
  (facts) =>
    byRecord(
      facts,
      facts.here(),
      kind,
      (one) => one[column],
      ({ length }) => length,
    );

/** Assigns people to the first matching group. Unknown values form a separate group. */
function inGroups<Item>(
  items: Item[],
  groups: [context: string, fits: (item: Item) => boolean][],
  translateKey: string,
): AnalyticsResultValue {
  const counts = new Map<string, number>(groups.map(([context]) => [context, 0]));
  for (const item of items) {
    const context = groups.find(([, fits]) => fits(item))?.[0] ?? nothing;
    counts.set(context, (counts.get(context) ?? 0) + 1);
  }
  return lines(
    [...counts].map(([context, value]) => (context === nothing ? { key: nothing, value } : { key: "", context, translateKey, value })),
  );
}

/** Counts employees of the last day who match a query. */
function countAmong(facts: EmployeeFacts, { sql, values }: Sql): AnalyticsResultValue {
  const found = new Set(facts.all<{ id: Id }>(sql, ...values).map(({ id }) => id));
  return figure(facts.here().filter(({ id }) => found.has(id)).length);
}

const skillsHeld = "SELECT userId AS owner, skillId AS one FROM usersSkill";
const tagsHeld = `SELECT owner, linked AS one FROM ${linkRows(user, "tags")}`;
const groupsHeld = "SELECT userId AS owner, groupId AS one FROM groupsMembers";
const policiesHeld = "SELECT userId AS owner, policyId AS one FROM leavePolicyAssign WHERE endedAt IS NULL";
const typesHeld = `SELECT userId AS owner, typeId AS one FROM leavePolicyAssign JOIN leavePolicy ON leavePolicy.id = policyId WHERE endedAt IS NULL`;

/** Counts employees with all selected skills or tags. */
const having =
  (detail: "skill" | "skills" | "tags", held: string): Figure =>
  (facts) =>
    countAmong(facts, heldBy(held, facts.asked.details[detail]));

/** Counts employees per skill or tag. One person can have several. */
const byHeld =
  (kind: string, held: string, who = (facts: EmployeeFacts) => facts.here()): Figure =>
  (facts) => {
    const people = new Set(who(facts).map(({ id }) => id));
    const found = facts.all<{ id: Id; name: string; owner: Id }>(
      `SELECT DISTINCT shown.id, shown.name, owner FROM (${held}) JOIN "${kind}" AS shown ON shown.id = one`,
    );
    const groups = Map.groupBy(
      found.filter(({ owner }) => people.has(owner)),
      ({ id }) => id,
    );
    return grouped([...groups.values()].map((holders) => [holders[0]!.name, holders.length] as const));
  };

const departments = by("departmentId", "department");
const positions = by("positionId", "position");
const offices = by("locationId", "location");
const roles = by("roleId", "role");
const skills = byHeld("skill", skillsHeld);
const tags = byHeld("tag", tagsHeld);
const policies = byHeld("leavePolicy", policiesHeld);
const policyTypes = byHeld("leavePolicyType", typesHeld);

function experience(facts: EmployeeFacts): AnalyticsResultValue {
  const { to } = facts.asked;
  const since = (months: number) => addMonths(to, -months);
  const from =
    (day: string) =>
    ({ from: hired }: Employee) =>
      hired !== "" && hired > day;
  return inGroups(
    facts.here(),
    [
      ["<1", from(since(12))],
      ["1-2", from(since(24))],
      ["2-3", from(since(36))],
      ["3-4.5", from(since(54))],
      [">4.5", from("")],
    ],
    "countUsersByExperienceCategoryYears",
  );
}

/** Groups employees by their last access. */
function activity(facts: EmployeeFacts): AnalyticsResultValue {
  const seen = new Map(facts.all<{ userId: Id; at: string }>("SELECT userId, at FROM lastAccess").map(({ userId, at }) => [userId, at]));
  const within = (days: number) => {
    const since = new Date(Date.parse(facts.asked.now) - days * 86_400_000).toISOString();
    return (at: string | undefined) => at !== undefined && at >= since;
  };
  return inGroups(
    facts.here().map(({ id }) => seen.get(id)),
    [
      ["<1", within(1)],
      ["3", within(3)],
      ["14", within(14)],
      ["30", within(30)],
      [">30", (at) => at !== undefined],
    ],
    "countActiveUsersForPeriodDays",
  );
}

export const peopleFigures = {
  newUsersCount: ({ people, asked }) => figure(newcomers(people, asked)),
  dismissalUsersCount: ({ people, asked }) => figure(leavers(people, asked)),
  // The start plus new employees minus dismissed ones equals the end.
  countUsersAtPeriodStart: ({ people, asked }) => figure(staffAfter(people, addDays(asked.from, -1))),
  countUsersAtPeriodEnd: ({ people, asked }) => figure(staffAfter(people, asked.to)),
  averageStaff: ({ people, asked }) => figure(rounded(average(people, asked))),
  employeeTurnover: ({ people, asked }) => figure(percent(leavers(people, asked), average(people, asked))),
  retentionRate: ({ people, asked }) => figure(percent(...remaining(people, asked))),
  retentionRateDiagram: inSteps(remaining, 100),
  netHireRatio: ({ people, asked }) => figure(ratio(newcomers(people, asked), leavers(people, asked))),
  netHireRatioDiagram: inSteps((people, days) => [newcomers(people, days), leavers(people, days)]),
  countUsersWithSpecificSkills: having("skills", skillsHeld),
  countUsersWithSpecificSkill: having("skill", skillsHeld),
  countUsersWithTag: having("tags", tagsHeld),
  countUsersWithTags: having("tags", tagsHeld),
  countDismissalUsersWithEveryTags: byHeld("tag", tagsHeld, ({ people, asked }) => whoLeft(people, asked)),
  countUsersDismissalsWithPositions: ({ people, asked }) => {
    const chosen = idsOf(asked.details.positions);
    return figure(whoLeft(people, asked).filter(({ positionId }) => chosen.includes(positionId ?? "")).length);
  },
  countArchivedUsers: ({ people, asked }) => figure(people.filter(({ to }) => to < asked.to).length),
  countUsersToRecruiting: (facts) => countAmong(facts, { sql: `SELECT id FROM user WHERE ${recruiters}`, values: [] }),
  countActiveUsers: (facts) => figure(facts.here().length),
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
  usersCount: byHeld("group", groupsHeld),
  countUsersByPolicies: policies,
  countUsersByPoliciesDiagram: policies,
  countUsersByPolicyTypes: policyTypes,
  countUsersByPolicyTypesDiagram: policyTypes,
} satisfies Record<string, Figure>;
