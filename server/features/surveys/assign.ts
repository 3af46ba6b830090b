/*
 * Starts an evaluation of one user or candidate and responds with the result record created for
 * it. All input is checked before anything is written: first the evaluation and who is evaluated,
 * then whether it is blocked, then the respondents of its slots. The run and its notifications
 * share one transaction, and the notifications come second because they need the id and the
 * personal links that starting the run returns.
 */
import { survey } from "#common/records/survey.ts";
import {
  surveyEvaluateeFields,
  surveyEvaluation,
  surveyEvaluationRespondent,
  type SurveyEvaluation,
  type SurveyEvaluationRespondent,
} from "#common/records/surveyEvaluation.ts";
import { user } from "#common/records/user.ts";
import type { Call } from "../../engine/call.ts";
import { loadVisible } from "../../engine/data/load.ts";
import type { Row } from "../../engine/data/table.ts";
import { changeResponse } from "../../engine/records.ts";
import { unprocessable, forbidden, invalidFields, notFound } from "../../engine/httpError.ts";
import { rowOf } from "../../engine/rows.ts";
import { candidateKind } from "../candidates/public.ts";
import { nameOfCandidate, nameOfUser } from "../people/public.ts";
import { assignPermissions } from "../tokens/public.ts";
import { broadcastToThemselves, worksHereSql } from "../users/public.ts";
import { broadcastLinks, broadcastRun, evaluationNotifier, notifyAssigned } from "./notifications.ts";
import { startRun, type StartedRun, type Evaluatee, type RunRespondent } from "./startRun.ts";

const reasons = {
  blocked: {
    en: "This evaluation is blocked. It can be assigned once it is active again",
    ua: "Це оцінювання заблоковано. Призначити його можна, коли воно знову стане активним",
    ru: "Это оценивание заблокировано. Назначить его можно, когда оно снова станет активным",
  },
  changed: {
    en: "This evaluation was changed meanwhile. Please choose the respondents again",
    ua: "Це оцінювання тим часом змінили. Виберіть респондентів ще раз",
    ru: "Это оценивание тем временем изменили. Выберите респондентов еще раз",
  },
};

/**
 * Checks the type, then the permission for that type, and only then looks up the person, so a
 * caller without the permission gets the same response whether or not the id exists.
 */
function readEvaluatee(call: Call): Evaluatee {
  const { entityId, entityType } = (call.body.evaluable ?? {}) as Row;
  const type = surveyEvaluateeFields.find((field) => field === entityType);
  if (!type) throw invalidFields({ evaluable: "choice" });
  const { users, candidates } = assignPermissions.evaluation;
  if (!call.person.can(type === "evaluatee" ? users : candidates)) throw forbidden();
  const id = String(entityId ?? "");
  const exists =
    type === "evaluatee"
      ? call.store.find(user, `id = ? AND ${worksHereSql()}`, id).length > 0
      : loadVisible(call, candidateKind, [id]).length > 0;
  // An id that was not sent is reported as required, one that matches nobody as unknown.
  if (!exists) throw invalidFields({ evaluable: id ? "unknown" : "required" });
  return { id, type };
}

/**
 * Reads who was selected for each slot of the evaluation. A slot is a form that one user answers. The request refers to slots by their
 * index (`ordering`), and can leave out optional ones.
 */
function readRunRespondents({ store, body }: Call, slots: SurveyEvaluationRespondent[]): RunRespondent[] {
  // The spread comes second, so an entry's own `ordering` wins and its position in the list is
  // only the fallback.
  const sent = (Array.isArray(body.respondents) ? body.respondents : []).map((entry, index): Row => ({
    ordering: index,
    ...rowOf(entry),
  }));
  // the user selected respondents for other forms than the evaluation has now
  const isOutdated = ({ ordering, surveyId }: Row) => surveyId !== undefined && surveyId !== slots[Number(ordering)]?.surveyId;
  // Entries without a `surveyId` are not compared. If two slots are left and an entry with a
  // `surveyId` has `ordering` 2, `slots[2]` is undefined and the request counts as outdated.
  if (sent.some(isOutdated)) throw unprocessable(reasons.changed);
  const respondents = slots.flatMap(({ surveyId, required }, index): RunRespondent[] => {
    const userId = sent.find(({ ordering }) => ordering === index)?.userId;
    // A slot without a form fails the request even if the slot is optional.
    if (!surveyId || (required && !userId)) throw invalidFields({ respondents: "required" });
    if (!userId) return [];
    if (typeof userId !== "string" || store.find(user, `id = ? AND ${worksHereSql()}`, userId).length === 0)
      throw invalidFields({ respondents: "unknown" });
    return [{ surveyId, userId }];
  });
  // Reached when all slots are optional and nobody was selected, as a run needs at least one
  // respondent.
  if (respondents.length === 0) throw invalidFields({ respondents: "required" });
  return respondents;
}

/**
 * Each link is personal, so a user with two slots gets two notifications. The broadcasts go
 * through sets instead, so the same user or form is announced once.
 */
function notifyOfRun(call: Call, { id, respondents }: StartedRun, { name, responsibleId }: SurveyEvaluation, evaluatee: Evaluatee): void {
  const { store } = call;
  const userName = evaluatee.type === "evaluatee" ? nameOfUser(store, evaluatee.id) : nameOfCandidate(store, evaluatee.id);
  for (const { surveyId, userId, link } of respondents)
    notifyAssigned(call, store.get(survey, surveyId)!.name, new Map([[userId, link]]), userName);
  if (responsibleId) evaluationNotifier.send(call, { surveyName: name, userName, resultId: id }, [responsibleId]);
  broadcastRun(call, id);
  for (const form of new Set(respondents.map(({ surveyId }) => surveyId))) broadcastLinks(call, form);
  broadcastToThemselves(call, new Set(respondents.map(({ userId }) => userId)));
}

/** Starts an evaluation: each respondent gets a link to the form of their slot. */
export function assignEvaluation(call: Call) {
  const { store, params, now, person, clientUrl } = call;
  const evaluation = store.get(surveyEvaluation, params.id!);
  if (!evaluation) throw notFound();
  const evaluatee = readEvaluatee(call);
  if (evaluation.status === "disable") throw unprocessable(reasons.blocked);
  // The order matters: the request's `ordering` is compared with a slot's position in this list,
  // not with the stored `ordering`.
  const respondents = readRunRespondents(
    call,
    store.find(surveyEvaluationRespondent, "evaluationId = ? ORDER BY ordering, _row", evaluation.id),
  );
  const id = store.transaction(() => {
    const run = startRun({ store, at: now, by: person.id, clientUrl }, evaluation, evaluatee, respondents);
    notifyOfRun(call, run, evaluation, evaluatee);
    return run.id;
  });
  // The id is that of the started run, so the response is built for the result, not for the
  // evaluation.
  return changeResponse(call, store.kinds.get("surveyEvaluationResult")!, id);
}
