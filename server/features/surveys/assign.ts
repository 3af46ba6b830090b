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
import { answerWritten } from "../../engine/records.ts";
import { broken, forbidden, invalid, notFound } from "../../engine/refusal.ts";
import { rowOf } from "../../engine/rows.ts";
import { candidateKind } from "../candidates/public.ts";
import { nameOfCandidate, nameOfUser } from "../people/public.ts";
import { worksHere } from "../users/public.ts";
import { announceLinks, announceRun, evaluationStarted, tellAssigned } from "./news.ts";
import { startRun, type StartedRun, type Evaluatee, type RunRespondent } from "./begin.ts";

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

const keys = { evaluatee: "surveys.evaluation.user.assign", evaluatee_candidate: "surveys.evaluation.candidate.assign" } as const;

function readEvaluatee(call: Call): Evaluatee {
  const { entityId, entityType } = (call.body.evaluable ?? {}) as Row;
  const type = surveyEvaluateeFields.find((field) => field === entityType);
  if (!type) throw invalid({ evaluable: "choice" });
  if (!call.person.can(keys[type])) throw forbidden();
  const id = String(entityId ?? "");
  const isKnown =
    type === "evaluatee"
      ? call.store.find(user, `id = ? AND ${worksHere()}`, id).length > 0
      : loadVisible(call, candidateKind, [id]).length > 0;
  if (!isKnown) throw invalid({ evaluable: id ? "unknown" : "required" });
  return { id, type };
}

/** Reads the people chosen for each place. Some places can stay empty. */
function readPlaces({ store, body }: Call, slots: SurveyEvaluationRespondent[]): RunRespondent[] {
  const sent = (Array.isArray(body.respondents) ? body.respondents : []).map((entry, place): Row => ({
    ordering: place,
    ...rowOf(entry),
  }));
  // a person chosen for one form must not be given another
  const isOther = ({ ordering, surveyId }: Row) => surveyId !== undefined && surveyId !== slots[Number(ordering)]?.surveyId;
  if (sent.some(isOther)) throw broken(reasons.changed);
  const places = slots.flatMap(({ surveyId, required }, place): RunRespondent[] => {
    const userId = sent.find(({ ordering }) => ordering === place)?.userId;
    if (!surveyId || (required && !userId)) throw invalid({ respondents: "required" });
    if (!userId) return [];
    if (typeof userId !== "string" || store.find(user, `id = ? AND ${worksHere()}`, userId).length === 0)
      throw invalid({ respondents: "unknown" });
    return [{ surveyId, userId }];
  });
  if (places.length === 0) throw invalid({ respondents: "required" });
  return places;
}

function tellOfRun(call: Call, { id, asked }: StartedRun, { name, responsibleId }: SurveyEvaluation, evaluatee: Evaluatee): void {
  const { store } = call;
  const userName = evaluatee.type === "evaluatee" ? nameOfUser(store, evaluatee.id) : nameOfCandidate(store, evaluatee.id);
  for (const { surveyId, userId, link } of asked)
    tellAssigned(call, store.get(survey, surveyId)!.name, new Map([[userId, link]]), userName);
  if (responsibleId) evaluationStarted.send(call, { surveyName: name, userName, resultId: id }, [responsibleId]);
  announceRun(call, id);
  for (const form of new Set(asked.map(({ surveyId }) => surveyId))) announceLinks(call, form);
}

/** Starts an evaluation: everybody chosen gets a link to the form of their place. */
export function assignEvaluation(call: Call) {
  const { store, params, now, person, web } = call;
  const evaluation = store.get(surveyEvaluation, params.id!);
  if (!evaluation) throw notFound();
  const evaluatee = readEvaluatee(call);
  if (evaluation.status === "disable") throw broken(reasons.blocked);
  const places = readPlaces(call, store.find(surveyEvaluationRespondent, "evaluationId = ? ORDER BY ordering, _row", evaluation.id));
  const id = store.transaction(() => {
    const run = startRun({ store, at: now, by: person.id, web }, evaluation, evaluatee, places);
    tellOfRun(call, run, evaluation, evaluatee);
    return run.id;
  });
  return answerWritten(call, store.kinds.get("surveyEvaluationResult")!, id);
}
