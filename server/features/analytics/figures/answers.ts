import type { AnalyticsEnps, AnalyticsResultValue, AnalyticsSurveySummary } from "#common/analyticsResults.ts";
import { idsOf } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { averageOf, positions, percentOf, toScaleNumber, type Scale, type ScalePosition } from "#common/scales.ts";
import type { Sql } from "../../../engine/data/database.ts";
import { allOf, singleValue, grouped, noValue, percent, rounded, type FigureData, type Figure } from "./figureData.ts";

/** Condition for answers to anonymous forms, which store neither the employee nor the time of the assignment. */
const isAnonymous = "userId IS NULL AND candidateId IS NULL AND assignedAt IS NULL AND NOT byCandidate";

/** Returns the condition for answers of employees. With filters, anonymous answers are excluded, because their employee is unknown. */
function byEmployees(data: FigureData): Sql {
  const fromEmployees = data.ofEmployees("userId");
  return data.isFiltered ? fromEmployees : { ...fromEmployees, sql: `${fromEmployees.sql} OR (${isAnonymous})` };
}

/**
 * Returns the conditions for links to forms that employees received in the period and have not answered yet. With filters, anonymous forms
 * are excluded, like their answers.
 */
function unansweredForms(data: FigureData): (Sql | string)[] {
  const isNamed = "NOT isAnonymous AND surveyId NOT IN (SELECT id FROM survey WHERE isAnonymous)";
  return [
    "type = 'surveyAccess'",
    data.inPeriod("createdAt"),
    data.ofEmployees("coalesce(userId, holderId)"),
    ...(data.isFiltered ? [isNamed] : []),
  ];
}

/** Returns the number of forms assigned to employees: links without an answer, and answers, since these replace their link. */
function sentForms(data: FigureData): number {
  const unanswered = data.count("*", "token", ...unansweredForms(data));
  const answered = data.count("*", "surveyResult", data.inPeriod("assignedAt"), data.ofEmployees("userId"));
  const anonymous = data.isFiltered ? 0 : data.count("*", "surveyResult", data.inPeriod("createdAt"), isAnonymous);
  return unanswered + answered + anonymous;
}

/** Returns the number of tests assigned to employees: links and results. The link of a started test exists besides its result. */
function sentTests(data: FigureData): number {
  const isStarted = `EXISTS (SELECT 1 FROM quizResult WHERE quizResult.userId = token.userId AND quizResult.quizId = token.quizId
    AND quizResult.assignedAt = token.createdAt)`;
  const unanswered = data.count(
    "*",
    "token",
    "type = 'quizzesExternalAccess'",
    `NOT ${isStarted}`,
    data.inPeriod("createdAt"),
    data.ofEmployees("userId"),
  );
  return unanswered + data.count("*", "quizResult", data.inPeriod("assignedAt"), data.ofEmployees("userId"));
}

/** Kind of respondents. */
type Respondent = "userId" | "candidateId";
const byCandidates = "candidateId IS NOT NULL";
const byCandidatesOrAnonymous = `${byCandidates} OR byCandidate`;
const answeredFormConditions = (data: FigureData, respondent: Respondent): (Sql | string)[] => [
  data.inPeriod("surveyResult.createdAt"),
  respondent === "userId" ? byEmployees(data) : byCandidatesOrAnonymous,
];

const countForms =
  (respondent: Respondent, expression = "*"): Figure =>
  (data) =>
    singleValue(data.count(expression, "surveyResult", ...answeredFormConditions(data, respondent)));

type TestStatus = "passed" | "failed" | "finished";
const endedStatuses: TestStatus[] = ["passed", "failed", "finished"];
const endedTestConditions = (data: FigureData, respondent: Respondent, statuses: TestStatus[]): (Sql | string)[] => [
  { sql: "quizResult.status IN (SELECT value FROM json_each(?))", values: [JSON.stringify(statuses)] },
  data.inPeriod("endedAt"),
  respondent === "userId" ? data.ofEmployees(respondent) : byCandidates,
];

const countTests =
  (respondent: Respondent, statuses = endedStatuses, expression = "*"): Figure =>
  (data) =>
    singleValue(data.count(expression, "quizResult", ...endedTestConditions(data, respondent, statuses)));

/** Returns the number per form or test. Deleted ones are combined. */
function countByName(data: FigureData, kind: "survey" | "quiz", from: string, conditions: (Sql | string)[]): AnalyticsResultValue {
  const { sql, values } = allOf(conditions);
  const found = data.all<{ name: string | null; count: number }>(
    `SELECT shown.name, count(*) AS count FROM ${from} LEFT JOIN ${kind} AS shown ON shown.id = ${kind}Id WHERE ${sql} GROUP BY shown.id`,
    ...values,
  );
  return grouped(found.map(({ name, count }) => [name, count]));
}
const countFormsByName =
  (respondent: Respondent): Figure =>
  (data) =>
    countByName(data, "survey", "surveyResult", answeredFormConditions(data, respondent));
const countTestsByName =
  (respondent: Respondent, ...statuses: TestStatus[]): Figure =>
  (data) =>
    countByName(data, "quiz", "quizResult", endedTestConditions(data, respondent, statuses));

type RatingSummary = { min: number; max: number; avg: number };
const summaryKeys = ["min", "max", "avg"] as const;

/** Returns the ratings of each submitted form, in the order of its questions. */
function ratingsOf(data: FigureData, survey: Id): number[][] {
  const { sql, values } = data.inPeriod("surveyResult.createdAt");
  const people = data.isFiltered ? data.ofEmployees("surveyResult.userId") : { sql: "true", values: [] };
  const ratings = data.all<{ id: Id; rating: number }>(
    `SELECT surveyResult.id, rating FROM surveyResult JOIN surveysAnswer ON surveysAnswer.surveyResultId = surveyResult.id
      WHERE surveyId = ? AND rating IS NOT NULL AND ${sql} AND ${people.sql} ORDER BY surveysAnswer.ordering, surveysAnswer._row`,
    survey,
    ...values,
    ...people.values,
  );
  return [...Map.groupBy(ratings, ({ id }) => id).values()].map((answers) => answers.map(({ rating }) => rating));
}

const toSummary = (ratings: number[], scale: Scale): RatingSummary => ({
  min: Math.min(...ratings),
  max: Math.max(...ratings),
  avg: averageOf(ratings, scale),
});

function scaleOf(data: FigureData, survey: Id): Scale | undefined {
  const [found] = data.all<{ type: Scale["type"]; payload: string }>("SELECT type, payload FROM surveyScale WHERE surveyId = ?", survey);
  return found && { type: found.type, payload: JSON.parse(found.payload) };
}

/** Returns the position on the scale that is closest to a rating. */
const nearest = (scalePositions: ScalePosition[], rating: number) =>
  scalePositions.reduce((best, one) => (Math.abs(one.value - rating) < Math.abs(best.value - rating) ? one : best));

type RatedSurvey = { scale: Scale; scalePositions: ScalePosition[]; summaries: RatingSummary[] };

/** Counts, for each position on the scale, the submissions whose lowest, highest or mean rating is closest to it. */
const countByPosition = ({ scalePositions, summaries }: RatedSurvey, kind: keyof RatingSummary) => {
  const nearestPositions = summaries.map((submission) => nearest(scalePositions, rounded(submission[kind], 2)));
  return scalePositions.map((position) => ({
    // The client finds the position by its value.
    name: String(position.value),
    value: nearestPositions.filter((one) => one === position).length,
    label: position.label,
  }));
};

/** Returns the scale and the submissions of the form; undefined if it was deleted or has no scale. */
function surveyOf(data: FigureData): RatedSurvey | undefined {
  const [survey = ""] = idsOf(data.query.details.survey);
  const scale = scaleOf(data, survey);
  const scalePositions = positions(scale);
  if (!scale || scalePositions.length === 0) return undefined;
  return { scale, scalePositions, summaries: ratingsOf(data, survey).map((ratings) => toSummary(ratings, scale)) };
}

/** Returns percentages of submissions or, for scales with numbers, the lowest, highest and average of their mean ratings. */
function summarize(found: RatedSurvey): Partial<AnalyticsSurveySummary> {
  const { scale, summaries } = found;
  const percentsOf = (kind: keyof RatingSummary) =>
    countByPosition(found, kind).map(({ value, ...position }) => ({ ...position, value: percentOf(value, summaries.length) }));
  if (scale.type === "custom") return { data: percentsOf("avg").map(({ label = "", value }) => ({ label, value })) };
  if (scale.type === "mood" || scale.type === "choice")
    return Object.fromEntries(
      summaryKeys.map((kind) => [kind, Object.fromEntries(percentsOf(kind).map(({ name, value }) => [name, value]))]),
    );
  if (summaries.length === 0) return { min: 0, max: 0, avg: 0 };
  const means = summaries.map(({ avg }) => avg);
  const total: RatingSummary = {
    min: Math.min(...means),
    max: Math.max(...means),
    avg: means.reduce((sum, mean) => sum + mean, 0) / means.length,
  };
  return Object.fromEntries(summaryKeys.map((kind) => [kind, toScaleNumber(scale, total[kind])]));
}

const summary: Figure = (data) => {
  const found = surveyOf(data);
  if (!found) return singleValue(noValue);
  const { type, payload } = found.scale;
  return { type: "custom", data: [{ type, payload, ...summarize(found), count: found.summaries.length }] };
};

/** Maximum number of named bars; more are combined. */
const maxBars = 15;

/** Combines adjacent positions, named by the first and last one. */
function combinePoints(points: { name: string; value: number }[]) {
  const size = Math.ceil(points.length / maxBars);
  return Array.from({ length: Math.ceil(points.length / size) }, (_, index) => points.slice(index * size, (index + 1) * size)).map(
    (range) => ({
      name: range.length > 1 ? `${range[0]!.name}-${range.at(-1)!.name}` : range[0]!.name,
      value: range.reduce((sum, { value }) => sum + value, 0),
    }),
  );
}

const summaryDiagram: Figure = (data) => {
  const found = surveyOf(data);
  if (!found) return { type: "list", data: [] };
  const { scale, summaries } = found;
  const pointsFor = (kind: keyof RatingSummary) => {
    const points = countByPosition(found, kind).map(({ name, value }) => ({ name, value }));
    return scale.type === "slider" && points.length > maxBars ? combinePoints(points) : points;
  };
  const [min, max, avg] = summaryKeys.map(pointsFor);
  return { type: "custom", data: [{ type: scale.type, payload: scale.payload, min: min!, max: max!, avg: avg!, count: summaries.length }] };
};

/** Returns the answers to forms about recommending the company, from 0 to 10, with the resulting eNPS and the response rate. */
function recommendations(data: FigureData) {
  const enpsForms = data.all<{ id: Id }>("SELECT id FROM survey WHERE type = 'enps'");
  // The first question asks for the recommendation. Companies can add others after it.
  const points = enpsForms.flatMap(({ id }) => ratingsOf(data, id).map(([recommendation]) => Math.round(recommendation! * 10)));
  const isOfForm = { sql: "surveyId IN (SELECT value FROM json_each(?))", values: [JSON.stringify(enpsForms.map(({ id }) => id))] };
  const unanswered = data.count("*", "token", isOfForm, ...unansweredForms(data));
  const count = points.length;
  const detractors = points.filter((point) => point <= 6).length;
  const promoters = points.filter((point) => point >= 9).length;
  const passives = count - detractors - promoters;
  const enps = count ? Math.round((100 * (promoters - detractors)) / count) : noValue;
  return { points, count, detractors, passives, promoters, enps, engagementRate: percent(count, count + unanswered) };
}

const enps: Figure = (data) => {
  const { count, enps: score, promoters, passives, detractors, engagementRate } = recommendations(data);
  return { type: "custom", data: [{ count, enps: score, promoters, passives, detractors, engagementRate } satisfies AnalyticsEnps] };
};

const enpsDiagram: Figure = (data) => {
  const { points, enps: score, engagementRate, ...counts } = recommendations(data);
  // The diagram colours the first category red, the second yellow, and the third green.
  const categories = (["detractors", "passives", "promoters"] as const).map((name) => ({ name, value: counts[name] }));
  const rating = Array.from({ length: 11 }, (_, point) => ({ name: String(point), value: points.filter((one) => one === point).length }));
  return { type: "custom", data: [{ enps: score, engagementRate, categories, rating }] };
};

/** Conditions for the links to forms and tests, which exist until they are answered. */
const linkConditions = { survey: "token.type = 'surveyAccess'", quiz: "token.type = 'quizzesExternalAccess'" };
const holderColumn = "coalesce(token.userId, holderId)";
/** With filters, links that hide their recipient are excluded, since a filter can select a single employee. */
const ofHolders = (data: FigureData, respondent: Respondent) =>
  respondent === "userId" ? data.ofEmployees(data.isFiltered ? "token.userId" : holderColumn) : "token.candidateId IS NOT NULL";

const countOpenLinks =
  (kind: keyof typeof linkConditions, respondent: Respondent, expression = "*"): Figure =>
  (data) =>
    singleValue(data.count(expression, "token", linkConditions[kind], ofHolders(data, respondent)));
const countOpenLinksByName =
  (kind: keyof typeof linkConditions, respondent: Respondent): Figure =>
  (data) =>
    countByName(data, kind, "token", [linkConditions[kind], ofHolders(data, respondent)]);

export const answerFigures = {
  countAssignedForms: countOpenLinks("survey", "userId"),
  countUsersWithActiveForms: countOpenLinks("survey", "userId", `DISTINCT ${holderColumn}`),
  countSentFormsToCandidates: countOpenLinks("survey", "candidateId"),
  countSentFormsPerFormTypeToCandidates: countOpenLinksByName("survey", "candidateId"),
  countAssignedTests: countOpenLinks("quiz", "userId"),
  countUsersWithActiveTests: countOpenLinks("quiz", "userId", `DISTINCT ${holderColumn}`),
  countTestsSentByTypeToUsers: countOpenLinksByName("quiz", "userId"),
  countSentTestsToCandidates: countOpenLinks("quiz", "candidateId"),
  countSentTestsPerFormTypeToCandidates: countOpenLinksByName("quiz", "candidateId"),
  countSentFormsToUsers: (data) => singleValue(sentForms(data)),
  countCompletedFormsByUsers: countForms("userId"),
  countCompletedFormsPerFormTypeToUsers: countFormsByName("userId"),
  countUniqueUsersWithCompletedForms: countForms("userId", "DISTINCT userId"),
  countCompletedFormsByCandidates: countForms("candidateId"),
  countCompletedFormsPerFormTypeToCandidates: countFormsByName("candidateId"),
  countUniqueCandidatesWithCompletedForms: countForms("candidateId", "DISTINCT candidateId"),
  summarySurveyReportPeriod: summary,
  summarySurveyReportDiagramPeriod: summaryDiagram,
  enpsPeriod: enps,
  enpsDiagramPeriod: enpsDiagram,
  countSentTestsToUsers: (data) => singleValue(sentTests(data)),
  countCompletedTestsByUsers: countTests("userId"),
  countUniqueUsersWithCompletedTestsPeriod: countTests("userId", endedStatuses, "DISTINCT userId"),
  countCheckedTests: countTests("userId", ["passed", "failed"]),
  countTestsByTypeVerified: countTestsByName("userId", "passed", "failed"),
  countSuccessfulTests: countTests("userId", ["passed"]),
  countSuccessfulByTypeTests: countTestsByName("userId", "passed"),
  countFailedTests: countTests("userId", ["failed"]),
  countFailedTestsByTypePermanent: countTestsByName("userId", "failed"),
  countCompletedTestsByCandidates: countTests("candidateId"),
  countUniqueCandidatesWithCompletedTests: countTests("candidateId", endedStatuses, "DISTINCT candidateId"),
  countPassedTestsPerTestTypeToCandidates: countTestsByName("candidateId", "passed"),
  countFailedTestsPerTestTypeToCandidates: countTestsByName("candidateId", "failed"),
} satisfies Record<string, Figure>;
