import type { Id } from "#common/api.ts";
import { surveyScale } from "#common/records/survey.ts";
import {
  surveyResult,
  surveysAnswer,
  surveysAnswerGridOption,
  surveysAnswerGridOptionAnswer,
  surveysFieldOption,
} from "#common/records/surveyResult.ts";
import { surveyEvaluationResultRespondent } from "#common/records/surveyEvaluation.ts";
import { publicRoute, type Cause, type OpenCall } from "../../engine/call.ts";
import { second } from "../../engine/clock.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Feature } from "../../engine/feature.ts";
import { clientAddressOf } from "../../engine/http/clientAddress.ts";
import { idempotent } from "../../engine/idempotent.ts";
import { RateLimiter } from "../../engine/rateLimiter.ts";
import { HttpError } from "../../engine/httpError.ts";
import { deleteToken, findToken } from "../../engine/tokens.ts";
import { readAnswers, type ParsedAnswer } from "./answers.ts";
import { openLink, showForm, type OpenedForm } from "./external.ts";
import { surveySettings, notifyOfResult } from "./notifications.ts";
import { updateRunStatus } from "./progress.ts";

/** Stores an answer with a copy of its question. */
function storeAnswer(
  store: Store,
  surveyResultId: Id,
  { question, text, rating, options, cells }: ParsedAnswer,
  verify: boolean,
  ordering: number,
) {
  const { fieldType, skillId } = question;
  const answerId = store.insert(surveysAnswer, {
    surveyResultId,
    ordering,
    fieldType,
    question: question.question,
    verify,
    text,
    rating,
    skillId,
  });
  for (const option of question.options)
    store.insert(surveysFieldOption, { answerId, text: option.text, ordering: option.ordering, selected: options.includes(option.id) });
  const copiedGridIds = new Map(
    question.gridOptions.map(({ id, type, label, ordering: optionOrdering }) => [
      id,
      store.insert(surveysAnswerGridOption, { answerId, type, label, ordering: optionOrdering }),
    ]),
  );
  for (const { rowId, columnId } of cells)
    store.insert(surveysAnswerGridOptionAnswer, { answerId, rowId: copiedGridIds.get(rowId)!, columnId: copiedGridIds.get(columnId)! });
}

/** For an anonymous form, neither the respondent nor the date and author of the link are stored. */
const respondentOf = ({ link, isAnonymous }: OpenedForm) =>
  isAnonymous ? {} : { userId: link.userId, candidateId: link.candidateId, assignedById: link.assignedById, assignedAt: link.createdAt };

function storeResult(store: Store, openedForm: OpenedForm, answers: ParsedAnswer[]): Id {
  const { form, scale } = openedForm;
  // the reviewer rates text answers on the form's scale
  const needsRating = ({ question }: ParsedAnswer) => question.verify && scale !== null;
  const reviewStatus = answers.some(needsRating) ? "inReview" : "new";
  const id = store.insert(surveyResult, {
    surveyId: form.id,
    reviewStatus,
    byCandidate: openedForm.link.candidateId !== null,
    ...respondentOf(openedForm),
  });
  if (scale) store.insert(surveyScale, { surveyResultId: id, type: scale.type, payload: scale.payload });
  answers.forEach((answer, index) => storeAnswer(store, id, answer, needsRating(answer), index));
  return id;
}

/** Stores the answers sent by a link. Returns the id of the result. A personal link can be used once. */
export function storeAnswers(cause: Cause, openedForm: OpenedForm, sent: unknown): Id {
  const { store } = cause.tenant;
  const result = storeResult(store, openedForm, readAnswers(openedForm, sent));
  const { link, respondent, run, isAnonymous } = openedForm;
  // anonymous results are not added to processes, which would reveal the respondent
  if (!isAnonymous) cause.service.emit("resultChanged", cause, { kind: "surveyResult", id: result, tokenId: link.id });
  if (link.type === "surveyAccess") deleteToken(store, link);
  if (respondent && run) {
    store.update(surveyEvaluationResultRespondent, respondent.id, { surveyResultId: result });
    updateRunStatus(store, run.id);
  }
  return result;
}

function submitForm(call: OpenCall) {
  const { store, params, now, body } = call;
  store.transaction(() => {
    const openedForm = openLink(store, params.token!, now);
    notifyOfResult(call, openedForm, storeAnswers(call, openedForm, body.answers));
  });
  return {};
}

/** Enough for a large office. */
const maxAnswersAtOnce = 500;
/** Limits answers by public links from one network: after the maximum, one per second is accepted. */
const publicLimiter = new RateLimiter(maxAnswersAtOnce, second);
const submitOnce = idempotent(submitForm);

async function submit(call: OpenCall) {
  const { store, params, now, tenant, request } = call;
  const isPublicLink = findToken(store, "surveyAccessReusable", params.token!, now) !== undefined;
  const isAccepted = !isPublicLink || (await publicLimiter.waitForSlot(`${tenant.id} ${clientAddressOf(request)}`));
  if (!isAccepted) throw new HttpError(429, "busy");
  return submitOnce(call);
}

const path = "/surveys/external/:token";

/** Forms that are filled in by link, without signing in. */
export const surveyAnswering: Feature = {
  // a hundred long answers exceed the default size limit of requests
  routes: [publicRoute("GET", path, showForm), { ...publicRoute("POST", path, submit), allowsLargeBody: true }],
  settings: surveySettings,
};
