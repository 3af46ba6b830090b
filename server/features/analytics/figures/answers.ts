import type { AnalyticsEnps, AnalyticsResultValue, AnalyticsSurveySummary } from "#common/analyticsResults.ts";
import { idsOf } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { averageOf, positions, share, type Scale, type ScalePosition } from "#common/scales.ts";
import type { Sql } from "../../../engine/data/database.ts";
import { allOf, figure, grouped, nothing, percent, rounded, type EmployeeFacts, type Figure } from "./facts.ts";

/** Employees who answered an anonymous form are unknown, as is the time of the assignment. */
const isAnonymous = "userId IS NULL AND candidateId IS NULL AND assignedAt IS NULL AND NOT byCandidate";

/** Selects answers of employees. Anonymous ones cannot be filtered by department or similar. */
function byEmployees(facts: EmployeeFacts): Sql {
  const known = facts.of("userId");
  return facts.isNarrowed ? known : { ...known, sql: `${known.sql} OR (${isAnonymous})` };
}

/** Returns the number of forms assigned to employees, answered or not. Used links are deleted, so their answers count instead. */
function sentForms(facts: EmployeeFacts): number {
  const open = facts.count("*", "token", "type = 'surveyAccess'", facts.during("createdAt"), facts.of("coalesce(userId, holderId)"));
  const answered = facts.count("*", "surveyResult", facts.during("assignedAt"), facts.of("userId"));
  const anonymous = facts.isNarrowed ? 0 : facts.count("*", "surveyResult", facts.during("createdAt"), isAnonymous);
  return open + answered + anonymous;
}

function sentTests(facts: EmployeeFacts): number {
  const isBegun = `EXISTS (SELECT 1 FROM quizResult WHERE quizResult.userId = token.userId AND quizResult.quizId = token.quizId
    AND quizResult.assignedAt = token.createdAt)`;
  const open = facts.count("*", "token", "type = 'quizzesExternalAccess'", `NOT ${isBegun}`, facts.during("createdAt"), facts.of("userId"));
  return open + facts.count("*", "quizResult", facts.during("assignedAt"), facts.of("userId"));
}

/** Kind of respondents. */
type People = "userId" | "candidateId";
const byCandidates = "candidateId IS NOT NULL";
const byCandidatesOrAnonymous = `${byCandidates} OR byCandidate`;
const answeredForms = (facts: EmployeeFacts, people: People): (Sql | string)[] => [
  facts.during("surveyResult.createdAt"),
  people === "userId" ? byEmployees(facts) : byCandidatesOrAnonymous,
];

const forms =
  (people: People, what = "*"): Figure =>
  (facts) =>
    figure(facts.count(what, "surveyResult", ...answeredForms(facts, people)));

type TestStatus = "passed" | "failed" | "finished";
const ended: TestStatus[] = ["passed", "failed", "finished"];
const endedTests = (facts: EmployeeFacts, people: People, statuses: TestStatus[]): (Sql | string)[] => [
  { sql: "quizResult.status IN (SELECT value FROM json_each(?))", values: [JSON.stringify(statuses)] },
  facts.during("endedAt"),
  people === "userId" ? facts.of(people) : byCandidates,
];

const tests =
  (people: People, statuses = ended, what = "*"): Figure =>
  (facts) =>
    figure(facts.count(what, "quizResult", ...endedTests(facts, people, statuses)));

/** Returns the number per form or test. Deleted ones are combined. */
function byName(facts: EmployeeFacts, kind: "survey" | "quiz", from: string, conditions: (Sql | string)[]): AnalyticsResultValue {
  const { sql, values } = allOf(conditions);
  const found = facts.all<{ name: string | null; count: number }>(
    `SELECT shown.name, count(*) AS count FROM ${from} LEFT JOIN ${kind} AS shown ON shown.id = ${kind}Id WHERE ${sql} GROUP BY shown.id`,
    ...values,
  );
  return grouped(found.map(({ name, count }) => [name, count]));
}
const formsByName =
  (people: People): Figure =>
  (facts) =>
    byName(facts, "survey", "surveyResult", answeredForms(facts, people));
const testsByName =
  (people: People, ...statuses: TestStatus[]): Figure =>
  (facts) =>
    byName(facts, "quiz", "quizResult", endedTests(facts, people, statuses));

type Sheet = { min: number; max: number; avg: number };
const kinds = ["min", "max", "avg"] as const;

/** Returns the lowest, highest and mean rating of each submitted form. */
function sheetsOf(facts: EmployeeFacts, survey: Id): Sheet[] {
  const { sql, values } = facts.during("surveyResult.createdAt");
  const people = facts.isNarrowed ? facts.of("surveyResult.userId") : { sql: "true", values: [] };
  const ratings = facts.all<{ id: Id; rating: number }>(
    `SELECT surveyResult.id, rating FROM surveyResult JOIN surveysAnswer ON surveysAnswer.surveyResultId = surveyResult.id
      WHERE surveyId = ? AND rating IS NOT NULL AND ${sql} AND ${people.sql}`,
    survey,
    ...values,
    ...people.values,
  );
  return [...Map.groupBy(ratings, ({ id }) => id).values()].map((answers) => {
    const rated = answers.map(({ rating }) => rating);
    return { min: Math.min(...rated), max: Math.max(...rated), avg: averageOf(rated) };
  });
}

function scaleOf(facts: EmployeeFacts, survey: Id): Scale | undefined {
  const [found] = facts.all<{ type: Scale["type"]; payload: string }>("SELECT type, payload FROM surveyScale WHERE surveyId = ?", survey);
  return found && { type: found.type, payload: JSON.parse(found.payload) };
}

const nearest = (places: ScalePosition[], rating: number) =>
  places.reduce((best, one) => (Math.abs(one.value - rating) < Math.abs(best.value - rating) ? one : best));

/** Returns how often each position was chosen. */
const distribution = (places: ScalePosition[], ratings: number[]) => {
  const chosen = ratings.map((rating) => nearest(places, rating));
  return places.map((place) => ({ name: String(place.value), value: chosen.filter((one) => one === place).length, label: place.label }));
};

/** Returns the number on the scale for a mean rating. */
const amount = (places: ScalePosition[], rating: number) => {
  const [first, last] = [Number(places[0]!.position), Number(places.at(-1)!.position)];
  return rounded(first + rating * (last - first));
};

/** Returns the form with its scale and submissions; undefined if it was deleted or has no ratings. */
function surveyOf(facts: EmployeeFacts) {
  const [survey = ""] = idsOf(facts.asked.details.survey);
  const scale = scaleOf(facts, survey);
  const places = positions(scale);
  return scale && places.length > 0 ? { scale, places, sheets: sheetsOf(facts, survey) } : undefined;
}

const summary: Figure = (facts) => {
  const found = surveyOf(facts);
  if (!found) return figure(nothing);
  const { scale, places, sheets } = found;
  const count = sheets.length;
  const percents = (ratings: number[]) =>
    distribution(places, ratings).map(({ value, ...one }) => ({ ...one, value: share(value, count) }));
  const told = (kind: keyof Sheet): Record<string, number> | number => {
    if (scale.type === "mood" || scale.type === "choice")
      return Object.fromEntries(percents(sheets.map((sheet) => sheet[kind])).map(({ name, value }) => [name, value]));
    // The range refers to the means of the submissions, not to single ratings.
    const means = sheets.map(({ avg }) => avg);
    return count ? amount(places, { min: Math.min(...means), max: Math.max(...means), avg: averageOf(means) }[kind]) : 0;
  };
  const results: Partial<AnalyticsSurveySummary> =
    scale.type === "custom"
      ? { data: percents(sheets.map(({ avg }) => avg)).map(({ label = "", value }) => ({ label, value })) }
      : Object.fromEntries(kinds.map((kind) => [kind, told(kind)]));
  return { type: "custom", data: [{ type: scale.type, payload: scale.payload, ...results, count }] };
};

/** Maximum number of named bars; more are combined. */
const mostBars = 15;

/** Combines adjacent positions, named by the first and last one. */
function inRanges(points: { name: string; value: number }[]) {
  const size = Math.ceil(points.length / mostBars);
  return Array.from({ length: Math.ceil(points.length / size) }, (_, place) => points.slice(place * size, (place + 1) * size)).map(
    (range) => ({
      name: range.length > 1 ? `${range[0]!.name}-${range.at(-1)!.name}` : range[0]!.name,
      value: range.reduce((sum, { value }) => sum + value, 0),
    }),
  );
}

const summaryDiagram: Figure = (facts) => {
  const found = surveyOf(facts);
  if (!found) return { type: "list", data: [] };
  const { scale, places, sheets } = found;
  const told = (kind: keyof Sheet) => {
    const points = distribution(
      places,
      sheets.map((sheet) => sheet[kind]),
    ).map(({ name, value }) => ({ name, value }));
    return scale.type === "slider" && points.length > mostBars ? inRanges(points) : points;
  };
  const [min, max, avg] = kinds.map(told);
  return { type: "custom", data: [{ type: scale.type, payload: scale.payload, min: min!, max: max!, avg: avg!, count: sheets.length }] };
};

/** Returns the eNPS: answers from 0 to 10, and the response rate. */
function recommendations(facts: EmployeeFacts) {
  const forms = facts.all<{ id: Id }>("SELECT id FROM survey WHERE type = 'enps'");
  const points = forms.flatMap(({ id }) => sheetsOf(facts, id).map(({ avg }) => Math.round(avg * 10)));
  const isOfForm = { sql: "surveyId IN (SELECT value FROM json_each(?))", values: [JSON.stringify(forms.map(({ id }) => id))] };
  const open = facts.count(
    "*",
    "token",
    "type = 'surveyAccess'",
    isOfForm,
    facts.during("createdAt"),
    facts.of("coalesce(userId, holderId)"),
  );
  const count = points.length;
  const [detractors, passives, promoters] = [[0, 6] as const, [7, 8] as const, [9, 10] as const].map(
    ([first, last]) => points.filter((point) => first <= point && point <= last).length,
  ) as [number, number, number];
  const enps = count ? Math.round((100 * (promoters - detractors)) / count) : nothing;
  return { points, count, detractors, passives, promoters, enps, engagementRate: percent(count, count + open) };
}

const enps: Figure = (facts) => {
  const { count, enps: score, promoters, passives, detractors, engagementRate } = recommendations(facts);
  return { type: "custom", data: [{ count, enps: score, promoters, passives, detractors, engagementRate } satisfies AnalyticsEnps] };
};

const enpsDiagram: Figure = (facts) => {
  const { points, enps: score, engagementRate, ...counts } = recommendations(facts);
  // Coloured by position: red, yellow, green.
  const categories = (["detractors", "passives", "promoters"] as const).map((name) => ({ name, value: counts[name] }));
  const rating = Array.from({ length: 11 }, (_, point) => ({ name: String(point), value: points.filter((one) => one === point).length }));
  return { type: "custom", data: [{ enps: score, engagementRate, categories, rating }] };
};

/** Links to forms or tests without an answer. */
const links = { survey: "token.type = 'surveyAccess'", quiz: "token.type = 'quizzesExternalAccess'" };
const holder = "coalesce(token.userId, holderId)";
const holding = (facts: EmployeeFacts, people: People) => (people === "userId" ? facts.of(holder) : "token.candidateId IS NOT NULL");

const open =
  (kind: keyof typeof links, people: People, what = "*"): Figure =>
  (facts) =>
    figure(facts.count(what, "token", links[kind], holding(facts, people)));
const openByName =
  (kind: keyof typeof links, people: People): Figure =>
  (facts) =>
    byName(facts, kind, "token", [links[kind], holding(facts, people)]);

export const answerFigures = {
  countAssignedForms: open("survey", "userId"),
  countUsersWithActiveForms: open("survey", "userId", `DISTINCT ${holder}`),
  countSentFormsToCandidates: open("survey", "candidateId"),
  countSentFormsPerFormTypeToCandidates: openByName("survey", "candidateId"),
  countAssignedTests: open("quiz", "userId"),
  countUsersWithActiveTests: open("quiz", "userId", `DISTINCT ${holder}`),
  countTestsSentByTypeToUsers: openByName("quiz", "userId"),
  countSentTestsToCandidates: open("quiz", "candidateId"),
  countSentTestsPerFormTypeToCandidates: openByName("quiz", "candidateId"),
  countSentFormsToUsers: (facts) => figure(sentForms(facts)),
  countCompletedFormsByUsers: forms("userId"),
  countCompletedFormsPerFormTypeToUsers: formsByName("userId"),
  countUniqueUsersWithCompletedForms: forms("userId", "DISTINCT userId"),
  countCompletedFormsByCandidates: forms("candidateId"),
  countCompletedFormsPerFormTypeToCandidates: formsByName("candidateId"),
  countUniqueCandidatesWithCompletedForms: forms("candidateId", "DISTINCT candidateId"),
  summarySurveyReportPeriod: summary,
  summarySurveyReportDiagramPeriod: summaryDiagram,
  enpsPeriod: enps,
  enpsDiagramPeriod: enpsDiagram,
  countSentTestsToUsers: (facts) => figure(sentTests(facts)),
  countCompletedTestsByUsers: tests("userId"),
  countUniqueUsersWithCompletedTestsPeriod: tests("userId", ended, "DISTINCT userId"),
  countCheckedTests: tests("userId", ["passed", "failed"]),
  countTestsByTypeVerified: testsByName("userId", "passed", "failed"),
  countSuccessfulTests: tests("userId", ["passed"]),
  countSuccessfulByTypeTests: testsByName("userId", "passed"),
  countFailedTests: tests("userId", ["failed"]),
  countFailedTestsByTypePermanent: testsByName("userId", "failed"),
  countCompletedTestsByCandidates: tests("candidateId"),
  countUniqueCandidatesWithCompletedTests: tests("candidateId", ended, "DISTINCT candidateId"),
  countPassedTestsPerTestTypeToCandidates: testsByName("candidateId", "passed"),
  countFailedTestsPerTestTypeToCandidates: testsByName("candidateId", "failed"),
} satisfies Record<string, Figure>;
