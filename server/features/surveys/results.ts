import { candidateSurveyResults, userSurveyResults } from "#common/records/added/surveys.ts";
import type { Id } from "#common/api.ts";
import {
  surveyResult,
  surveysAnswer,
  surveysAnswerGridOption,
  surveysAnswerGridOptionAnswer,
  surveysFieldOption,
  type SurveyResult,
} from "#common/records/surveyResult.ts";
import { signedIn, type Call } from "../../engine/call.ts";
import { pick, type Kind } from "../../engine/data/kind.ts";
import { ResponseBuilder } from "../../engine/data/reply.ts";
import type { Feature } from "../../engine/feature.ts";
import { oneOf, type Filter } from "../../engine/filters.ts";
import { answerList, existing, listFor } from "../../engine/records.ts";
import { forbidden, invalid } from "../../engine/refusal.ts";
import { resource, type Resource } from "../../engine/resource.ts";
import { change, remove } from "../../engine/writing.ts";
import { announceForm, announceRun } from "./news.ts";
import { addPositions } from "../users/public.ts";
import { settleRun } from "./progress.ts";
import { followResult, rate } from "./rating.ts";
import { canDeleteResult, canListResults, canReadResult, canReview, runsOf, visibleResults } from "./permissions.ts";
import { searchResults } from "./search.ts";

const path = "/surveys/results";

/** Filters by the kind of respondent. */
const respondent: Filter = {
  of: ["userId", "candidateId"],
  where: ([kind]) => ({ sql: kind === "candidate" ? "candidateId IS NOT NULL" : "userId IS NOT NULL", values: [] }),
};

/** Selected options are loaded only with a single result. */
const answerKind: Kind<typeof surveysAnswer> = {
  record: surveysAnswer,
  brings: ["skill"],
  asked: { fieldOptions: "choices", gridOptions: "choices", gridOptionAnswers: "choices" },
};

/** Lists need only the answers that are to be rated. */
function answerResults(call: Call) {
  if (!canListResults(call.person)) throw forbidden();
  const reply = new ResponseBuilder(call, { without: ["surveysAnswer"] });
  const answer = answerList(call, served.kind, listFor(call, served.kind, searchResults(call)), reply);
  addPositions(call, reply);
  if (!call.query.names("relations").includes("answers")) return answer;
  const read = Object.values(answer.data.surveyResult ?? {}).filter((result) => "reviewerId" in result);
  const answers = call.store.all<{ id: Id; surveyResultId: Id; verify: number; ordering: number }>(
    `SELECT id, surveyResultId, verify, ordering FROM surveysAnswer WHERE surveyResultId IN (SELECT value FROM json_each(?)) ORDER BY ordering, _row`,
    JSON.stringify(read.map(({ id }) => id)),
  );
  const byResult = Map.groupBy(answers, ({ surveyResultId }) => surveyResultId);
  for (const result of read) result.answers = (byResult.get(result.id) ?? []).map(({ id }) => id);
  const { data }: { data: Record<string, object> } = answer;
  data.surveysAnswer = Object.fromEntries(answers.map(({ verify, ...found }) => [found.id, { ...found, verify: verify === 1 }]));
  return answer;
}

/** Adds results with all their answers. */
export function addResults(
  call: Call,
  reply: ResponseBuilder,
  results: SurveyResult[],
  relations: string[],
  kind: Kind = wholeResult,
): void {
  reply.add(kind, results, ["answers", ...relations]);
  const shown = results.filter(({ id }) => reply.data.surveyResult?.[id]?.answers).map(({ id }) => id);
  const answers = call.store.find(surveysAnswer, "surveyResultId IN (SELECT value FROM json_each(?))", JSON.stringify(shown));
  reply.add(answerKind, answers, ["choices"]);
}

const answerWhole = (call: Call, id: Id) => {
  const reply = new ResponseBuilder(call);
  addResults(call, reply, [existing(call, wholeResult, id)], call.query.names("relations"));
  addPositions(call, reply);
  return reply.envelope(id);
};

/** Other statuses are set automatically. */
function readReview(sent: unknown) {
  if (sent !== undefined && sent !== "completed" && sent !== "new") throw invalid({ review_status: "choice" });
  return sent;
}

/** Ratings are sent on their own and need their own permission. Anything else is an ordinary change. */
function changeResult(call: Call) {
  const id = "answers" in call.body ? rate(call, wholeResult) : change(call, wholeResult);
  return answerWhole(call, id);
}

const removeResult = (call: Call) =>
  call.store.transaction(() => {
    const { store, params } = call;
    const [form, runs] = [store.get(surveyResult, params.id!)?.surveyId, runsOf(store, params.id!)];
    const answer = remove(call, { ...wholeResult, write: canDeleteResult });
    if (form) announceForm(call, form);
    for (const { id } of runs) {
      settleRun(store, id);
      announceRun(call, id);
    }
    return answer;
  });

const served = resource({
  path,
  record: surveyResult,
  permissions: { read: canReadResult, write: canReadResult },
  visible: visibleResults,
  reduce: (row) => pick(row, ["id", "surveyId", "status", "reviewStatus", "userId", "candidateId", "createdAt", "updatedAt"]),
  names: ["candidate"],
  event: false,
  properties: {
    reviewStatus: { write: canReview },
    status: { write: "surveys.module.write" },
    // used only by reports: next to an anonymous answer it could reveal the respondent
    byCandidate: { read: () => false },
  },
  readBody: ({ status, review_status }) => ({ status, reviewStatus: readReview(review_status) }),
  afterwards: (call, { id, change: done }) => {
    if (done) followResult(call, id);
  },
  orderBy: ["created_at", "reviewStatus"],
  sorts: { survey: ["survey.name"] },
  filters: {
    surveysIds: oneOf("surveyId"),
    candidateIds: oneOf("candidateId"),
    userIds: oneOf("userId"),
    reviewStatus: oneOf("reviewStatus"),
    status: oneOf("status"),
    respondent,
  },
  asked: {
    survey: ["survey", "surveys"],
    user: ["user", "users"],
    candidate: ["candidate", "candidates"],
    answers: "answers",
  },
  // the pages of people show their results, also to users who cannot open them
  inside: { visible: undefined, brings: ["survey"] },
  rows: [answerKind, { record: surveysFieldOption }, { record: surveysAnswerGridOption }, { record: surveysAnswerGridOptionAnswer }],
  routes: [
    signedIn("GET", path, answerResults),
    signedIn("GET", `${path}/:id`, (call) => answerWhole(call, call.params.id!)),
    signedIn("PATCH", `${path}/:id`, changeResult),
    signedIn("DELETE", `${path}/:id`, removeResult),
  ],
});

/** A single result requires the permission to read all of it. */
export const wholeResult: Resource<typeof surveyResult> = {
  ...served.kind,
  reduce: undefined,
  visible: undefined,
};

export const surveyResults = {
  ...served,
  // results are created only by links
  routes: served.routes.filter(({ method }) => method !== "POST"),
  extensions: [{ adds: userSurveyResults }, { adds: candidateSurveyResults }],
} satisfies Feature;
