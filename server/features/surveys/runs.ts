import { candidateEvaluationResults, userEvaluationResults } from "#common/records/added/surveys.ts";
import { surveyEvaluationResult, surveyEvaluationResultRespondent } from "#common/records/surveyEvaluation.ts";
import { surveyResult } from "#common/records/surveyResult.ts";
import { token } from "#common/records/token.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import { pick } from "../../engine/data/kind.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Feature } from "../../engine/feature.ts";
import { oneOf, type Filter } from "../../engine/filters.ts";
import { listResponse, getVisible, listFor } from "../../engine/records.ts";
import { forbidden } from "../../engine/httpError.ts";
import { resource, type Resource } from "../../engine/resource.ts";
import { remove } from "../../engine/writing.ts";
import { canCreateLink, canCreateLinks, isOpenSql, tokenKind } from "../tokens/public.ts";
import { broadcastRun } from "./notifications.ts";
import { updateRunStatus } from "./progress.ts";
import { addResults, singleResultKind } from "./results.ts";
import { canDeleteRun, canListRuns, canReadRun, visibleRuns } from "./permissions.ts";
import { addPositions } from "../users/public.ts";
import { addVacancies } from "../candidates/public.ts";
import { searchRuns } from "./search.ts";

const path = "/surveys/common/evaluations/results";

/** Filters by the kind of evaluated person. */
const evaluatee: Filter = {
  of: ["evaluateeId", "evaluatee_candidateId"],
  where: ([kind]) => ({ sql: `${kind === "evaluatee_candidate" ? '"evaluatee_candidateId"' : "evaluateeId"} IS NOT NULL`, values: [] }),
};

/** Filters by a property of the evaluated employee. */
const ofEvaluatee = (property: "department" | "position" | "location"): Filter => ({
  of: [`evaluatee.${property}`],
  where: (ids) => ({
    sql: `evaluateeId IN (SELECT id FROM user WHERE ${property}Id IN (SELECT value FROM json_each(?)))`,
    values: [JSON.stringify(ids)],
  }),
});

function runListResponse(call: Call) {
  if (!canListRuns(call.person)) throw forbidden();
  // of the candidates' vacancies, lists show only the names
  const response = new ResponseBuilder(call, { without: ["vacancyStep", "candidatesStep"] });
  const envelope = listResponse(call, runResource.kind, listFor(call, runResource.kind, searchRuns(call)), response);
  addPositions(call, response);
  addVacancies(call, response);
  return envelope;
}

/** Responds with an evaluation, its results, and the links of those who have not answered yet. */
function runResponse(call: Call) {
  const { store, person, query, params } = call;
  const response = new ResponseBuilder(call, { publicOnly: ["user"] });
  response.add(singleRunKind, [getVisible(call, singleRunKind, params.id!)], query.names("relations"));
  const respondents = store.find(surveyEvaluationResultRespondent, "evaluationResultsId = ?", params.id!);
  const resultIds = JSON.stringify(respondents.map(({ surveyResultId }) => surveyResultId));
  const results = store.find(surveyResult, "id IN (SELECT value FROM json_each(?))", resultIds);
  const noRelations: string[] = [];
  // `read` is undefined, since the permission to read an evaluation includes its results
  addResults(call, response, results, noRelations, { ...singleResultKind, read: undefined });
  if (canCreateLinks(person, "survey")) {
    const links = store
      .find(token, `respondentId IN (SELECT value FROM json_each(?)) AND ${isOpenSql}`, JSON.stringify(respondents.map(({ id }) => id)))
      .filter((link) => canCreateLink(person, link, store));
    response.add(tokenKind, links);
    const linksByForm = Map.groupBy(links, ({ surveyId }) => surveyId!);
    for (const [form, found] of linksByForm) response.data.survey![form]!.tokens = found.map(({ id }) => id);
  }
  addPositions(call, response);
  return response.envelope(params.id!);
}

const runResource = resource({
  path,
  record: surveyEvaluationResult,
  // users can delete evaluations, but not change them
  permissions: { read: canReadRun, write: canDeleteRun },
  visible: visibleRuns,
  toPublic: (row) => pick(row, ["id", "name", "status", "evaluateeId", "evaluatee_candidateId", "createdAt", "updatedAt"]),
  event: broadcastRun,
  orderBy: ["name", "updated_at"],
  filters: {
    status: oneOf("status"),
    surveysEvaluationIds: oneOf("evaluationId"),
    responsibleIds: oneOf("responsibleId"),
    userIds: oneOf("evaluateeId"),
    candidateIds: oneOf("evaluatee_candidateId"),
    departmentIds: ofEvaluatee("department"),
    positionIds: ofEvaluatee("position"),
    locationIds: ofEvaluatee("location"),
    evaluatee,
  },
  requestNames: { evaluatee_candidate: "evaluateeCandidate" },
  // users who see only the public properties of an evaluation must not see its respondents
  properties: { respondents: { read: canReadRun } },
  included: ["evaluatee", "evaluatee_candidate"],
  namedLinks: ["evaluatee_candidate"],
  beforeDeletionOf: {
    // nobody is asked to evaluate a deleted candidate; those of deleted employees end when `personLeaves` is emitted
    candidate(store, id) {
      const runs = store.find(surveyEvaluationResult, '"evaluatee_candidateId" = ?', id);
      store.beforeCommit(() => runs.forEach((run) => store.get(surveyEvaluationResult, run.id) && updateRunStatus(store, run.id)));
    },
  },
  // the pages of people show their evaluations, also to users who cannot open them
  whenIncluded: { visible: undefined },
  rows: [{ record: surveyEvaluationResultRespondent, included: ["user", "survey", "surveyResult", "evaluationResults"] }],
  routes: [
    userRoute("GET", path, runListResponse),
    userRoute("GET", `${path}/:id`, runResponse),
    userRoute("DELETE", `${path}/:id`, (call) => remove(call, singleRunKind)),
  ],
});

/** A single evaluation requires the permission to read all of it. The responsible employee can open it without access to the list. */
const singleRunKind: Resource<typeof surveyEvaluationResult> = {
  ...runResource.kind,
  toPublic: undefined,
  visible: undefined,
};

export const surveyRuns = {
  ...runResource,
  // evaluations are started from their template and updated by answers
  routes: runResource.routes.filter(({ method }) => method !== "POST" && method !== "PATCH"),
  extensions: [{ extension: userEvaluationResults }, { extension: candidateEvaluationResults }],
} satisfies Feature;
