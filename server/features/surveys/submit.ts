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
import { open, type Cause, type OpenCall } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Feature } from "../../engine/feature.ts";
import { senderOf } from "../../engine/http/sender.ts";
import { once } from "../../engine/once.ts";
import { Patience } from "../../engine/patience.ts";
import { HttpError } from "../../engine/refusal.ts";
import { dropToken, findToken } from "../../engine/tokens.ts";
import { readAnswers, type Answered } from "./answers.ts";
import { openLink, showForm, type Opened } from "./external.ts";
import { surveySettings, tellOfResult } from "./news.ts";
import { settleRun } from "./progress.ts";

/** Stores an answer with a copy of its question. */
function keepAnswer(
  store: Store,
  surveyResultId: Id,
  { question, text, rating, options, cells }: Answered,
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
  const places = new Map(
    question.gridOptions.map(({ id, type, label, ordering: place }) => [
      id,
      store.insert(surveysAnswerGridOption, { answerId, type, label, ordering: place }),
    ]),
  );
  for (const { rowId, columnId } of cells)
    store.insert(surveysAnswerGridOptionAnswer, { answerId, rowId: places.get(rowId)!, columnId: places.get(columnId)! });
}

/** For an anonymous form, neither the respondent nor the date and author of the link are stored. */
const whoIn = ({ link, isAnonymous }: Opened) =>
  isAnonymous ? {} : { userId: link.userId, candidateId: link.candidateId, assignedById: link.assignedById, assignedAt: link.createdAt };

function keepResult(store: Store, opened: Opened, answers: Answered[]): Id {
  const { form, scale } = opened;
  // text answers cannot be rated without a scale
  const isToRate = ({ question }: Answered) => question.verify && scale !== null;
  const reviewStatus = answers.some(isToRate) ? "inReview" : "new";
  const id = store.insert(surveyResult, {
    surveyId: form.id,
    reviewStatus,
    byCandidate: opened.link.candidateId !== null,
    ...whoIn(opened),
  });
  if (scale) store.insert(surveyScale, { surveyResultId: id, type: scale.type, payload: scale.payload });
  answers.forEach((answer, place) => keepAnswer(store, id, answer, isToRate(answer), place));
  return id;
}

/** Stores the answers sent by a link. Returns the id of the result. A personal link can be used once. */
export function takeAnswers(cause: Cause, opened: Opened, sent: unknown): Id {
  const { store } = cause.tenant;
  const result = keepResult(store, opened, readAnswers(opened, sent));
  const { link, respondent, run, isAnonymous } = opened;
  // the next process step must not reveal who gave an anonymous answer
  if (!isAnonymous) cause.service.tell("answered", cause, { kind: "surveyResult", id: result, link: link.id });
  if (link.type === "surveyAccess") dropToken(store, link);
  if (respondent && run) {
    store.update(surveyEvaluationResultRespondent, respondent.id, { surveyResultId: result });
    settleRun(store, run.id);
  }
  return result;
}

function submitForm(call: OpenCall) {
  const { store, params, now, body } = call;
  store.transaction(() => {
    const opened = openLink(store, params.token!, now);
    tellOfResult(call, opened, takeAnswers(call, opened, body.answers));
  });
  return {};
}

/** Allows a whole office to answer by the public link at once, but not hundreds of answers a minute. */
const crowds = new Patience(500, 1000);
const submitOnce = once(submitForm);

async function submit(call: OpenCall) {
  const { store, params, now, tenant, request } = call;
  const isForAll = findToken(store, "surveyAccessReusable", params.token!, now) !== undefined;
  if (isForAll && !(await crowds.turn(`${tenant.id} ${senderOf(request)}`))) throw new HttpError(429, "busy");
  return submitOnce(call);
}

const path = "/surveys/external/:token";

/** Forms that are filled in by link, without signing in. */
export const surveyAnswering: Feature = {
  // a hundred long answers exceed the usual limit
  routes: [open("GET", path, showForm), { ...open("POST", path, submit), takesMuch: true }],
  settings: surveySettings,
};
