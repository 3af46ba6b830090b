import { DateTime } from "luxon";
import type { Id } from "#common/api.ts";
import { user } from "#common/records/user.ts";
import { widgetFilters } from "#common/widgetFilters.ts";
import { dayOf, startOfDay } from "../../engine/calendar.ts";
import { userRoute, type Call, type Route } from "../../engine/call.ts";
import type { Sql } from "../../engine/data/database.ts";
import { allows } from "../../engine/data/kind.ts";
import { collectRows } from "../../engine/processPool/collectRows.ts";
import type { Resource } from "../../engine/resource.ts";
import { canReadUser } from "../users/public.ts";
import { countRoutes, widgetSettingsOf } from "../dashboard/public.ts";
import { hasVacancySql } from "./hirings/counted.ts";
import { candidateProperties, hiringProperties, visibleCandidates } from "./permissions.ts";

const permission = "candidates.information.main.read";

type Subject = {
  /** Property whose permission is required. */
  of: "linkedVacancies" | "usersCandidates" | "platformId";
  /** Join that provides the grouping as "shown". */
  join: string;
  /** Further condition for the current state. */
  currentState?: string;
  /** Default status of vacancies for the current state. */
  vacanciesStatus?: string;
  /** Further condition for the whole history. */
  wholeHistory?: string;
  /** Further condition for a period, in which the hiring was open. */
  during?: (from: string, until: string) => Sql;
  /** Record that must have been created in the period if only new candidates are counted. */
  newRecord: "candidate" | "hiring";
  order?: string;
};

/** Returns when a step was reached, or null. Candidates can pass a step, or be rejected on it, without entering it. */
const reachedAt = (row: string) => `coalesce(${row}.activatedAt, iif(${row}.status <> 'unset', ${row}.createdAt, NULL))`;

const subjects: Record<string, Subject> = {
  hiringSteps: {
    of: "linkedVacancies",
    join: "JOIN candidatesStep AS entered ON entered.candidateVacancyId = hiring.id JOIN step AS shown ON shown.id = entered.stepId",
    currentState: "entered.current = 1",
    wholeHistory: `${reachedAt("entered")} IS NOT NULL`,
    // A candidate is on a step until the next one is reached, and on the current one even if a skipped step is passed later.
    during: (from, until) => ({
      sql: `${reachedAt("entered")} < ? AND (entered.current OR NOT EXISTS (SELECT 1 FROM candidatesStep AS next
        WHERE next.candidateVacancyId = hiring.id AND ${reachedAt("next")} > ${reachedAt("entered")} AND ${reachedAt("next")} < ?))`,
      values: [until, from],
    }),
    newRecord: "candidate",
    order: "shown.ordering DESC",
  },
  vacancies: {
    of: "linkedVacancies",
    join: "JOIN vacancy AS shown ON shown.id = vacancy.id",
    vacanciesStatus: "open",
    newRecord: "hiring",
  },
  recruiters: {
    of: "usersCandidates",
    join: "JOIN usersCandidates AS recruiting ON recruiting.candidateId = candidate.id JOIN user AS shown ON shown.id = recruiting.userId",
    newRecord: "candidate",
  },
  platforms: { of: "platformId", join: "JOIN platform AS shown ON shown.id = hiring.platformId", newRecord: "hiring" },
};

/** Conditions for one of the requested ids, and the property whose permission the filter requires. */
const filters: Record<string, { of?: string; sql: string }> = {
  vacancies: { sql: "hiring.vacancyId = requested.value" },
  departments: { sql: "vacancy.departmentId = requested.value" },
  locations: { sql: "coalesce(hiring.locationId, 'NULL') = requested.value" },
  platforms: { of: "platformId", sql: "hiring.platformId = requested.value" },
  recruiters: {
    of: "usersCandidates",
    sql: "EXISTS (SELECT 1 FROM usersCandidates WHERE candidateId = candidate.id AND userId = requested.value)",
  },
  steps: { sql: "EXISTS (SELECT 1 FROM candidatesStep WHERE candidateVacancyId = hiring.id AND stepId = requested.value)" },
};

const statuses = { candidatesStatus: "candidate.status", hiringStatus: "hiring.status", vacanciesStatus: "vacancy.status" };

/** Returns the conditions for the requested statuses, otherwise for the default ones. */
const statusesFor = ({ query }: Call, defaultStatuses: Partial<typeof statuses>): Sql[] =>
  Object.entries(statuses).flatMap(([name, column]) => {
    const status = query.text(name) || defaultStatuses[name as keyof typeof statuses];
    return status && status !== "all" ? [{ sql: `${column} = ?`, values: [status] }] : [];
  });

/** Returns the first day of the requested period, and the start and end of the period as timestamps. */
function periodOf({ query, store, now }: Call): { first: string; from: string; until: string } {
  const today = dayOf(store, now);
  const unit = query.text("period")?.replace("current_", "");
  const isCalendarUnit = unit === "month" || unit === "quarter" || unit === "year";
  const first = isCalendarUnit ? DateTime.fromISO(today).startOf(unit).toISODate()! : (query.text("start") ?? today).slice(0, 10);
  const last = isCalendarUnit ? today : (query.text("end") ?? today).slice(0, 10);
  return { first, from: startOfDay(store, first) ?? "", until: startOfDay(store, last, 1) ?? "" };
}

function conditionsFor(call: Call, { currentState, vacanciesStatus = "all", wholeHistory, during, newRecord }: Subject): Sql[] {
  const toSql = (sql: string): Sql => ({ sql, values: [] });
  const timeRange = call.query.text("timeRange") ?? "current_state";
  if (timeRange === "current_state") {
    // The hirings of archived candidates are archived, too.
    const isCurrent = call.query.text("hiringStatus") ? "true" : "(hiring.status = 'active' OR candidate.status = 'archived')";
    return [
      ...statusesFor(call, { candidatesStatus: "active", vacanciesStatus }),
      toSql(isCurrent),
      ...(currentState ? [toSql(currentState)] : []),
    ];
  }
  const statusConditions = statusesFor(call, {});
  if (timeRange === "all_time") return wholeHistory ? [...statusConditions, toSql(wholeHistory)] : statusConditions;
  const { first, from, until } = periodOf(call);
  const isInPeriod = (moment: string): Sql => ({ sql: `${moment} >= ? AND ${moment} < ?`, values: [from, until] });
  // A closed hiring ends on its closing day, an archived one with its last change.
  const wasOpen = {
    sql: `hiring.createdAt < ?
      AND iif(hiring.closedAt IS NULL, hiring.status <> 'archived' OR hiring.updatedAt >= ?, hiring.closedAt >= ?)`,
    values: [until, from, first],
  };
  return [
    ...statusConditions,
    wasOpen,
    ...(during ? [during(from, until)] : []),
    ...(timeRange === "period_new_candidates" ? [isInPeriod(`${newRecord}.createdAt`)] : []),
  ];
}

/** Checks whether a recruiter has the requested status. Recruiters whose status the user cannot see do not match. */
function matchesRecruiterStatus({ query, person, store }: Call, id: Id): boolean {
  const status = query.text("recruitersStatus");
  if (!status || status === "all") return true;
  const recruiter = store.get(user, id)!;
  return recruiter.status === status && canReadUser(person, recruiter, store);
}

/** Counts candidates by step, vacancy, recruiter or platform. */
async function countBySubject(call: Call): Promise<{ name: string; value: number }[]> {
  const { person, store, query } = call;
  const subjectName = query.text("dataToDisplay") ?? "";
  const subject = Object.hasOwn(subjects, subjectName) ? subjects[subjectName] : undefined;
  const isVisible = (property: string) => allows((candidateProperties[property] ?? hiringProperties[property])?.read, person, {}, store);
  if (!subject || !person.can(permission) || !isVisible("linkedVacancies") || !isVisible(subject.of)) return [];
  const filterConditions = Object.entries(filters).flatMap(([name, { of: property, sql }]): Sql[] => {
    const ids = query.list(name);
    if (ids.length === 0 || (property && !isVisible(property))) return [];
    return [{ sql: `EXISTS (SELECT 1 FROM json_each(?) AS requested WHERE ${sql})`, values: [JSON.stringify(ids)] }];
  });
  const visible = visibleCandidates(call);
  const conditions = [
    { sql: hasVacancySql(), values: [] },
    ...conditionsFor(call, subject),
    ...filterConditions,
    ...(visible ? [visible] : []),
  ];
  const name = subject.of === "usersCandidates" ? "shown.firstName || ' ' || shown.lastName" : "shown.name";
  const counts = await collectRows<{ id: Id; name: string; value: number }>(call, {
    sql: `SELECT shown.id, ${name} AS name, count(DISTINCT candidate.id) AS value
      FROM candidatesVacancy AS hiring JOIN candidate ON candidate.id = hiring.candidateId JOIN vacancy ON vacancy.id = hiring.vacancyId
      ${subject.join} WHERE ${conditions.map(({ sql }) => `(${sql})`).join(" AND ")}
      GROUP BY shown.id ORDER BY ${subject.order ?? "value DESC, name"}`,
    values: conditions.flatMap(({ values }) => values),
  });
  return counts
    .filter(({ id }) => subject.of !== "usersCandidates" || matchesRecruiterStatus(call, id))
    .map(({ name: of, value }) => ({ name: of, value }));
}

const analyticsResponse = async (call: Call) => ({ data: { result: await countBySubject({ ...call, query: widgetSettingsOf(call) }) } });

/** Routes of dashboard widgets and their previews. */
export const candidateWidgets = (kind: Resource): Route[] => [
  ...countRoutes("/candidates/widget", kind, { permission, filters: widgetFilters.candidatesCount }),
  userRoute("GET", "/candidates/widget/analytics/:widgetId", analyticsResponse),
  userRoute("GET", "/candidates/widget/analytics-preview", analyticsResponse),
];
