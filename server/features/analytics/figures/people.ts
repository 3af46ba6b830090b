import type { AnalyticsResultValue } from "#common/analyticsResults.ts";
import { idsOf } from "#common/analyticsDetails.ts";
import { addMonths } from "#common/calendarDays.ts";
import type { Id } from "#common/api.ts";
import { mostSteps, stepsOf } from "../steps.ts";
import { figure, grouped, isHere, lines, nothing, percent, ratio, rounded, type Employee, type Facts, type Figure } from "./facts.ts";

type Days = { from: string; to: string };

const isWithin = (day: string, { from, to }: Days) => from <= day && day <= to;
const newcomers = (people: Employee[], days: Days) => people.filter(({ from }) => isWithin(from, days)).length;
const leavers = (people: Employee[], days: Days) => people.filter(({ to }) => isWithin(to, days)).length;

const lengthOf = ({ from, to }: Days) => Math.round((Date.parse(to) - Date.parse(from)) / 86_400_000) + 1;

/** The mean of the numbers of all days. */
function average(people: Employee[], days: Days): number {
  const worked = people.flatMap(({ from, to }) => {
    const both = { from: from > days.from ? from : days.from, to: to < days.to ? to : days.to };
    return both.from <= both.to ? lengthOf(both) : [];
  });
  return worked.reduce((sum, count) => sum + count, 0) / lengthOf(days);
}

/** Those of the first day, and how many of them are there on the last one. */
function remaining(people: Employee[], { from, to }: Days): [stayed: number, all: number] {
  const first = people.filter((one) => isHere(one, from));
  return [first.filter((one) => isHere(one, to)).length, first.length];
}

/** A bar for each step of time; where there is nothing to divide by there is none. */
const inSteps =
  (count: (people: Employee[], days: Days) => [part: number, whole: number], factor = 1): Figure =>
  ({ asked, people }) => {
    const steps = stepsOf(asked.from, asked.to, asked.xRange ?? "months");
    if (steps.length > mostSteps) throw new Error("A diagram has too many steps");
    return lines(
      steps.flatMap(({ name, ...days }) => {
        const [part, whole] = count(people, days);
        return whole ? [{ key: name, value: rounded((factor * part) / whole, 2) }] : [];
      }),
    );
  };

/** How many people there are by a record that they are linked to. */
const by =
  (column: "departmentId" | "positionId" | "locationId" | "roleId", kind: string): Figure =>
  (facts) => {
    const names = new Map(facts.all<{ id: Id; name: string }>(`SELECT id, name FROM ${kind}`).map(({ id, name }) => [id, name]));
    const groups = Map.groupBy(facts.here(), (one) => (names.has(one[column] ?? "") ? one[column] : null));
    return grouped([...groups].map(([id, people]) => [id && names.get(id), people.length] as const));
  };

/** People in the first group that fits; whoever fits none, since nobody knows, stands apart. */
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

/** Those of the last day who have all the chosen skills or tags. */
const having =
  (detail: "skills" | "tags", held: string): Figure =>
  (facts) => {
    const ids = [...new Set(idsOf(facts.asked.details[detail]))];
    const found = facts.all<{ id: Id }>(
      `SELECT owner AS id FROM (${held}) WHERE one IN (SELECT value FROM json_each(?)) GROUP BY owner HAVING count(DISTINCT one) = ?`,
      JSON.stringify(ids),
      ids.length,
    );
    const able = new Set(found.map(({ id }) => id));
    return figure(facts.here().filter(({ id }) => able.has(id)).length);
  };

const skillsHeld = "SELECT userId AS owner, skillId AS one FROM usersSkill";
const tagsHeld = `SELECT owner, linked AS one FROM "user.tags"`;

/** How many people there are with each skill or tag; somebody may have several. */
const byHeld =
  (kind: "skill" | "tag", held: string): Figure =>
  (facts) => {
    const here = new Set(facts.here().map(({ id }) => id));
    const found = facts.all<{ id: Id; name: string; owner: Id }>(
      `SELECT DISTINCT ${kind}.id, ${kind}.name, owner FROM (${held}) JOIN ${kind} ON ${kind}.id = one`,
    );
    const groups = Map.groupBy(
      found.filter(({ owner }) => here.has(owner)),
      ({ id }) => id,
    );
    return grouped([...groups.values()].map((people) => [people[0]!.name, people.length] as const));
  };

const departments = by("departmentId", "department");
const positions = by("positionId", "position");
const offices = by("locationId", "location");
const roles = by("roleId", "role");
const skills = byHeld("skill", skillsHeld);
const tags = byHeld("tag", tagsHeld);

function experience(facts: Facts): AnalyticsResultValue {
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

/** By when they were given their last access token. */
function activity(facts: Facts): AnalyticsResultValue {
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
  countUsersAtPeriodStart: (facts) => figure(facts.here(facts.asked.from).length),
  countUsersAtPeriodEnd: (facts) => figure(facts.here().length),
  averageStaff: ({ people, asked }) => figure(rounded(average(people, asked))),
  employeeTurnover: ({ people, asked }) => figure(percent(leavers(people, asked), average(people, asked))),
  retentionRate: ({ people, asked }) => figure(percent(...remaining(people, asked))),
  retentionRateDiagram: inSteps(remaining, 100),
  netHireRatio: ({ people, asked }) => figure(ratio(newcomers(people, asked), leavers(people, asked))),
  netHireRatioDiagram: inSteps((people, days) => [newcomers(people, days), leavers(people, days)]),
  countUsersWithSpecificSkills: having("skills", skillsHeld),
  countUsersWithTag: having("tags", tagsHeld),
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
} satisfies Record<string, Figure>;
