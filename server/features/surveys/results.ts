import { candidateSurveyResults, userSurveyResults } from "#common/records/added/surveys.ts";
import type { Id } from "#common/api.ts";
import { linkLists } from "#common/linkLists.ts";
import {
  surveyResult,
  surveysAnswer,
  surveysAnswerGridOption,
  surveysAnswerGridOptionAnswer,
  surveysFieldOption,
  type SurveyResult,
} from "#common/records/surveyResult.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import { pick, type Kind } from "../../engine/data/kind.ts";
import { listLinks, ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Feature } from "../../engine/feature.ts";
import { oneOf, type Filter } from "../../engine/filters.ts";
import { listResponse, getVisible, listFor } from "../../engine/records.ts";
import { forbidden, invalidFields } from "../../engine/httpError.ts";
import { resource, type Resource } from "../../engine/resource.ts";
import { change, remove } from "../../engine/writing.ts";
import { broadcastForm, broadcastRun } from "./notifications.ts";
import { addPositions } from "../users/public.ts";
import { updateRunStatus } from "./progress.ts";
import { handleResultChange, rate } from "./rating.ts";
import { canDeleteResult, canListResults, canReadResult, canReview, runsOf, visibleResults } from "./permissions.ts";
import { searchResults } from "./search.ts";

const path = "/surveys/results";

/** Filters by the kind of respondent. */
const respondent: Filter = {
  of: ["userId", "candidateId"],
  where: ([kind]) => ({ sql: kind === "candidate" ? "candidateId IS NOT NULL" : "userId IS NOT NULL", values: [] }),
};

/** The relation "choices" includes the options and grids of an answer, which lists do not need. */
const answerKind: Kind<typeof surveysAnswer> = {
  record: surveysAnswer,
  included: ["skill"],
  requestNames: { fieldOptions: "choices", gridOptions: "choices", gridOptionAnswers: "choices" },
  // without the names, an evaluation would combine the ratings of all deleted skills
  beforeDeletionOf: {
    skill: (store, id) =>
      store.run("UPDATE surveysAnswer SET skillName = (SELECT name FROM skill WHERE skill.id = skillId) WHERE skillId = ?", id),
  },
};

function resultListResponse(call: Call) {
  if (!canListResults(call.person)) throw forbidden();
  const response = new ResponseBuilder(call, { without: ["surveysAnswer"] });
  const envelope = listResponse(call, resultResource.kind, listFor(call, resultResource.kind, searchResults(call)), response);
  addPositions(call, response);
  if (call.query.names("relations").includes("answers")) addAnswerSummaries(call, response);
  return envelope;
}

/** Adds the answers of listed results without their contents, only with whether they need a rating. */
function addAnswerSummaries(call: Call, response: ResponseBuilder): void {
  // results that the user cannot read are reduced to public properties, without the reviewer
  const readable = Object.values(response.data.surveyResult ?? {}).filter((result) => "reviewerId" in result);
  const answers = call.store.all<{ id: Id; surveyResultId: Id; verify: number; ordering: number }>(
    `SELECT id, surveyResultId, verify, ordering FROM surveysAnswer WHERE surveyResultId IN (SELECT value FROM json_each(?)) ORDER BY ordering, _row`,
    JSON.stringify(readable.map(({ id }) => id)),
  );
  const byResult = Map.groupBy(answers, ({ surveyResultId }) => surveyResultId);
  for (const result of readable) result.answers = (byResult.get(result.id) ?? []).map(({ id }) => id);
  const { data }: { data: Record<string, object> } = response;
  data.surveysAnswer = Object.fromEntries(answers.map(({ verify, ...found }) => [found.id, { ...found, verify: verify === 1 }]));
}

/** Adds results with all their answers. */
export function addResults(
  call: Call,
  response: ResponseBuilder,
  results: SurveyResult[],
  relations: string[],
  kind: Kind = singleResultKind,
): void {
  response.add(kind, results, ["answers", ...relations]);
  const readableIds = results.filter(({ id }) => response.data.surveyResult?.[id]?.answers).map(({ id }) => id);
  const answers = call.store.find(surveysAnswer, "surveyResultId IN (SELECT value FROM json_each(?))", JSON.stringify(readableIds));
  response.add(answerKind, answers, ["choices"]);
}

const resultResponse = (call: Call, id: Id) => {
  const response = new ResponseBuilder(call);
  addResults(call, response, [getVisible(call, singleResultKind, id)], call.query.names("relations"));
  addPositions(call, response);
  const envelope = response.envelope(id);
  for (const respondent of Object.values(envelope.data.surveyEvaluationResultRespondent ?? {}))
    listLinks(respondent, linkLists.surveyEvaluationResultRespondent);
  return envelope;
};

/** Accepts only the statuses that users can set; others are set automatically. */
function readReviewStatus(sent: unknown) {
  if (sent !== undefined && sent !== "completed" && sent !== "new") throw invalidFields({ review_status: "choice" });
  return sent;
}

/** Changes a result or, if the request contains answers, stores their ratings, which need another permission. */
function changeResult(call: Call) {
  const id = "answers" in call.body ? rate(call, singleResultKind) : change(call, singleResultKind);
  return resultResponse(call, id);
}

const removeResult = (call: Call) =>
  call.store.transaction(() => {
    const { store, params } = call;
    const [form, runs] = [store.get(surveyResult, params.id!)?.surveyId, runsOf(store, params.id!)];
    const response = remove(call, { ...singleResultKind, write: canDeleteResult });
    if (form) broadcastForm(call, form);
    for (const { id } of runs) {
      updateRunStatus(store, id);
      broadcastRun(call, id);
    }
    return response;
  });

const resultResource = resource({
  path,
  record: surveyResult,
  // readers can change only the properties that `properties` permits
  permissions: { read: canReadResult, write: canReadResult },
  visible: visibleResults,
  toPublic: (row) => pick(row, ["id", "surveyId", "status", "reviewStatus", "userId", "candidateId", "createdAt", "updatedAt"]),
  namedLinks: ["candidate"],
  event: false,
  properties: {
    reviewStatus: { write: canReview },
    status: { write: "surveys.module.write" },
    // only reports use this property: next to an anonymous answer it could reveal the respondent
    byCandidate: { read: () => false },
  },
  readBody: ({ status, review_status }) => ({ status, reviewStatus: readReviewStatus(review_status) }),
  beforeCommit: (call, { id, change: changed }) => {
    if (changed) handleResultChange(call, id);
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
  requestNames: {
    survey: ["survey", "surveys"],
    user: ["user", "users"],
    candidate: ["candidate", "candidates"],
    answers: "answers",
  },
  // the pages of people show their results, also to users who cannot open them
  whenIncluded: { visible: undefined, included: ["survey"] },
  rows: [answerKind, { record: surveysFieldOption }, { record: surveysAnswerGridOption }, { record: surveysAnswerGridOptionAnswer }],
  routes: [
    userRoute("GET", path, resultListResponse),
    userRoute("GET", `${path}/:id`, (call) => resultResponse(call, call.params.id!)),
    userRoute("PATCH", `${path}/:id`, changeResult),
    userRoute("DELETE", `${path}/:id`, removeResult),
  ],
});

/** A single result requires the permission to read all of it. */
export const singleResultKind: Resource<typeof surveyResult> = {
  ...resultResource.kind,
  toPublic: undefined,
  visible: undefined,
};

export const surveyResults = {
  ...resultResource,
  // results are created only by links
  routes: resultResource.routes.filter(({ method }) => method !== "POST"),
  extensions: [{ extension: userSurveyResults }, { extension: candidateSurveyResults }],
} satisfies Feature;
