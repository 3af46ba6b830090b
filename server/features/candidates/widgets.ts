import { DateTime } from "luxon";
import type { Id } from "#common/api.ts";
import { user } from "#common/records/user.ts";
import { widgetFilters } from "#common/widgetFilters.ts";
import { dayOf, startOf } from "../../engine/calendar.ts";
import { signedIn, type Call, type Route } from "../../engine/call.ts";
import type { Sql } from "../../engine/data/database.ts";
import { allows } from "../../engine/data/kind.ts";
import { collectRows } from "../../engine/heavy/gather.ts";
import type { Resource } from "../../engine/resource.ts";
import { canReadUser } from "../users/public.ts";
import { countRoutes, settingsOf, withoutDeleted } from "../dashboard/public.ts";
import { isCounted } from "./hirings/counted.ts";
import { candidateProperties, hiringProperties, visibleCandidates } from "./permissions.ts";

const permission = "candidates.information.main.read";

type Subject = {
  /** The right without which nothing is told. */
  of: "linkedVacancies" | "usersCandidates" | "platformId";
  /** Brings what the candidates are counted by, as "shown". */
  join: string;
  /** Holds of those who stand there now. */
  now?: string;
  /** Which vacancies are counted now, unless others are asked for. */
  vacanciesStatus?: string;
  /** Holds of those who ever stood there, and of those who did in a period; otherwise the whole hiring counts. */
  ever?: string;
  during?: (from: string, until: string) => Sql;
  /** What must have begun in a period, where only what was new then counts. */
  isNew: "candidate" | "hiring";
  order?: string;
};

const subjects: Record<string, Subject> = {
  hiringSteps: {
    of: "linkedVacancies",
    join: "JOIN candidatesStep AS stood ON stood.candidateVacancyId = hiring.id JOIN step AS shown ON shown.id = stood.stepId",
    now: "stood.current = 1",
    ever: "stood.activatedAt IS NOT NULL",
    // until they came to the next one
    during: (from, until) => ({
      sql: `stood.activatedAt < ? AND NOT EXISTS (SELECT 1 FROM candidatesStep AS next
        WHERE next.candidateVacancyId = hiring.id AND next.activatedAt > stood.activatedAt AND next.activatedAt < ?)`,
      values: [until, from],
    }),
    isNew: "candidate",
    order: "shown.ordering DESC",
  },
  vacancies: {
    of: "linkedVacancies",
    join: "JOIN vacancy AS shown ON shown.id = vacancy.id",
    vacanciesStatus: "open",
    isNew: "hiring",
  },
  recruiters: {
    of: "usersCandidates",
    join: "JOIN usersCandidates AS held ON held.candidateId = candidate.id JOIN user AS shown ON shown.id = held.userId",
    isNew: "candidate",
  },
  platforms: { of: "platformId", join: "JOIN platform AS shown ON shown.id = hiring.platformId", isNew: "hiring" },
};

const filters: Record<string, string> = {
  vacancies: "hiring.vacancyId",
  departments: "vacancy.departmentId",
  locations: "coalesce(hiring.locationId, 'NULL')",
  platforms: "hiring.platformId",
  recruiters: "(SELECT 1 FROM usersCandidates WHERE candidateId = candidate.id AND userId = asked.value)",
  steps: "(SELECT 1 FROM candidatesStep WHERE candidateVacancyId = hiring.id AND stepId = asked.value)",
};

const statuses = { candidatesStatus: "candidate.status", hiringStatus: "hiring.status", vacanciesStatus: "vacancy.status" };

/** What is counted now is what goes on, unless something else is asked for; over a time it is everything. */
const statusesFor = ({ query }: Call, usual: Partial<typeof statuses>): Sql[] =>
  Object.entries(statuses).flatMap(([name, column]) => {
    const status = query.text(name) || usual[name as keyof typeof statuses];
    return status && status !== "all" ? [{ sql: `${column} = ?`, values: [status] }] : [];
  });

/** From the first day to the last one, both whole, as the company has them. */
function periodOf({ query, store, now }: Call): { first: string; from: string; until: string } {
  const today = dayOf(store, now);
  const unit = query.text("period")?.replace("current_", "");
  const isKnown = unit === "month" || unit === "quarter" || unit === "year";
  const first = isKnown ? DateTime.fromISO(today).startOf(unit).toISODate()! : (query.text("start") ?? today).slice(0, 10);
  const last = isKnown ? today : (query.text("end") ?? today).slice(0, 10);
  return { first, from: startOf(store, first) ?? "", until: startOf(store, last, 1) ?? "" };
}

function conditionsFor(call: Call, { now, vacanciesStatus = "all", ever, during, isNew }: Subject): Sql[] {
  const plain = (sql: string): Sql => ({ sql, values: [] });
  const timeRange = call.query.text("timeRange") ?? "current_state";
  if (timeRange === "current_state")
    return [...statusesFor(call, { candidatesStatus: "active", hiringStatus: "active", vacanciesStatus }), ...(now ? [plain(now)] : [])];
  const stood = statusesFor(call, {});
  if (timeRange === "all_time") return ever ? [...stood, plain(ever)] : stood;
  const { first, from, until } = periodOf(call);
  const within = (moment: string): Sql => ({ sql: `${moment} >= ? AND ${moment} < ?`, values: [from, until] });
  // a closed hiring ended on its day, and an archived one has not been touched since
  const lasted = {
    sql: `hiring.createdAt < ?
      AND iif(hiring.closedAt IS NULL, hiring.status <> 'archived' OR hiring.updatedAt >= ?, hiring.closedAt >= ?)`,
    values: [until, from, first],
  };
  return [
    ...stood,
    lasted,
    ...(during ? [during(from, until)] : []),
    ...(timeRange === "period_new_candidates" ? [within(`${isNew}.createdAt`)] : []),
  ];
}

/** Whether a recruiter is among those who are asked for; of some colleagues the user does not know how they stand. */
function isAskedFor({ query, person, store }: Call, id: Id): boolean {
  const status = query.text("recruitersStatus");
  if (!status || status === "all") return true;
  const recruiter = store.get(user, id)!;
  return recruiter.status === status && canReadUser(person, recruiter, store);
}

/** How many candidates there are on each step, in each vacancy, of each recruiter or from each platform. */
async function analyse(call: Call): Promise<{ name: string; value: number }[]> {
  const { person, store, query } = call;
  const asks = query.text("dataToDisplay") ?? "";
  const subject = Object.hasOwn(subjects, asks) ? subjects[asks] : undefined;
  const isSeen = (property: string) => allows((candidateProperties[property] ?? hiringProperties[property])?.read, person, {}, store);
  if (!subject || !person.can(permission) || !isSeen("linkedVacancies") || !isSeen(subject.of)) return [];
  const asked = Object.entries(filters).flatMap(([name, column]): Sql[] => {
    const ids = withoutDeleted(call, query.list(name));
    if (ids.length === 0 || (name === "platforms" && !isSeen("platformId")) || (name === "recruiters" && !isSeen("usersCandidates")))
      return [];
    const fits = column.startsWith("(") ? `EXISTS ${column}` : `${column} = asked.value`;
    return [{ sql: `EXISTS (SELECT 1 FROM json_each(?) AS asked WHERE ${fits})`, values: [JSON.stringify(ids)] }];
  });
  const visible = visibleCandidates(call);
  const conditions = [{ sql: isCounted(), values: [] }, ...conditionsFor(call, subject), ...asked, ...(visible ? [visible] : [])];
  const name = subject.of === "usersCandidates" ? "shown.firstName || ' ' || shown.lastName" : "shown.name";
  const points = await collectRows<{ id: Id; name: string; value: number }>(call, {
    sql: `SELECT shown.id, ${name} AS name, count(DISTINCT candidate.id) AS value
      FROM candidatesVacancy AS hiring JOIN candidate ON candidate.id = hiring.candidateId JOIN vacancy ON vacancy.id = hiring.vacancyId
      ${subject.join} WHERE ${conditions.map(({ sql }) => `(${sql})`).join(" AND ")}
      GROUP BY shown.id ORDER BY ${subject.order ?? "value DESC, name"}`,
    values: conditions.flatMap(({ values }) => values),
  });
  return points
    .filter(({ id }) => subject.of !== "usersCandidates" || isAskedFor(call, id))
    .map(({ name: of, value }) => ({ name: of, value }));
}

const answerAnalytics = async (call: Call) => ({ data: { result: await analyse({ ...call, query: settingsOf(call) }) } });

/** What the widgets of the dashboard show: those on a panel, and previews of what they would show there. */
export const candidateWidgets = (kind: Resource): Route[] => [
  ...countRoutes("/candidates/widget", kind, { permission, filters: widgetFilters.candidatesCount }),
  signedIn("GET", "/candidates/widget/analytics/:widgetId", answerAnalytics),
  signedIn("GET", "/candidates/widget/analytics-preview", answerAnalytics),
];
