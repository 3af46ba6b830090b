/*
 * Tells people and open pages about changes to surveys through three channels: notifications to
 * employees, update events to pages, and messages in the chat. Each event sent here carries only
 * ids and goes out with a check that decides, person by person, who receives it. `notifyOfResult`
 * joins the channels once a form has been answered: it drops the respondent's identity if the form
 * is anonymous, then notifies reviewers, chat and pages in turn. The result has to be in the store
 * before that call.
 */
import type { Id } from "#common/api.ts";
import { evaluationAssigned, surveyAnswered, surveyAssigned } from "#common/notifications/surveys.ts";
import { surveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import { survey } from "#common/records/survey.ts";
import { surveyResult, type SurveyResult } from "#common/records/surveyResult.ts";
import { isCurrentEmployee, user } from "#common/records/user.ts";
import type { Cause, OpenCall } from "../../engine/call.ts";
import { chatSettings, notifyChat } from "../../engine/chat.ts";
import type { Store } from "../../engine/data/store.ts";
import { translate } from "../../engine/messages/index.ts";
import { createNotifier } from "../../engine/notifications.ts";
import type { Person } from "../../engine/person.ts";
import { nameOfCandidate, nameOfUser } from "../people/public.ts";
import { broadcastRecipients, type LinkRecipient, recipientsOf } from "../tokens/public.ts";
import { broadcastToThemselves } from "../users/public.ts";
import type { OpenedForm } from "./external.ts";
import { canRate, canReadByPermission, canReadResult, canReadRun, responsibleFor } from "./permissions.ts";

/** Settings for announcing completed forms in the company's chat. */
const chatKeys = { enabled: "surveys.discord.notifications.finishedSurvey", webhook: "surveys.discord.webhook.url" };
/**
 * Built from the same keys that `notifyOfResult` passes to `notifyChat`, so that the settings and
 * the sending stay in step.
 */
export const surveySettings = chatSettings(chatKeys);

const filledIn = {
  by: { en: "{name} has filled in the form “{form}”", ua: "{name}: опитування «{form}» заповнено", ru: "{name}: опрос «{form}» заполнен" },
  somebody: { en: "The form “{form}” was filled in", ua: "Опитування «{form}» заповнено", ru: "Опрос «{form}» заполнен" },
};

const assignedNotifier = createNotifier(surveyAssigned);
/**
 * Requires the right to read the result as well as to rate it. `canRate` alone would not do,
 * because its general assign permissions hold for any result, even one of a candidate whom the
 * person may not see. A result that is no longer in the store gives false.
 */
const ratingNotifier = createNotifier(surveyAnswered, ({ resultId }, { person, store }) => {
  const result = store.get(surveyResult, resultId);
  return result !== undefined && canReadResult(person, result, store) && canRate(person, result, store);
});
export const evaluationNotifier = createNotifier(evaluationAssigned);

/** Notifies employees about a form to fill in, with their own link and the evaluated person. */
export const notifyAssigned = (cause: Cause, surveyName: string, links: ReadonlyMap<Id, string>, evaluatee?: string): void =>
  assignedNotifier.sendEach(cause, new Map([...links].map(([id, link]) => [id, { surveyName, link, ...(evaluatee && { evaluatee }) }])));

export const broadcastForm = ({ service, tenant, page }: Cause, id: Id): void =>
  service.events.send(tenant, "surveys:common.update", { data: { id } }, (person) => person.can("surveys.forms.read"), page);

export function broadcastResult(cause: Cause, id: Id): void {
  const { service, tenant, page } = cause;
  const { store } = tenant;
  const result = store.get(surveyResult, id);
  if (!result) return;
  // Either id can be null: a candidate's result has no `userId`, and not every form has a
  // responsible person. With no user and responsible person 7, the list is [7].
  const userIds = [result.userId, responsibleFor(store, result)].filter((user) => user !== null);
  // The respondent and the responsible person receive the event by their ids, without needing a
  // permission; all others need the permission to read the result.
  const canReceive = (person: Person) => userIds.includes(person.id) || canReadByPermission(person, result, store);
  service.events.send(tenant, "surveys:result.update", { data: { id, userIds } }, canReceive, page);
  service.emit("resultChanged", cause, { kind: "surveyResult", id });
}

export function broadcastRun({ service, tenant, page }: Cause, id: Id): void {
  const run = tenant.store.get(surveyEvaluationResult, id);
  // `run!` holds because the callback is only passed on inside the check for `run` below.
  const canRead = (person: Person) => canReadRun(person, run!, tenant.store);
  if (run) service.events.send(tenant, "surveys:evaluation.result.update", { data: { id } }, canRead, page);
}

/** Notifies the pages of a form and of recipients that links were added or removed. */
export function broadcastLinks(cause: Cause, form: Id, recipients: readonly LinkRecipient[] = []): void {
  broadcastForm(cause, form);
  broadcastRecipients(cause, recipients);
}

function respondentName(store: Store, { userId, candidateId }: Pick<SurveyResult, "userId" | "candidateId">): string | undefined {
  // A user takes precedence over a candidate. With neither id the name is undefined, which callers
  // treat as an unnamed respondent.
  if (userId) return nameOfUser(store, userId);
  return candidateId ? nameOfCandidate(store, candidateId) : undefined;
}

/** Notifies the person responsible for the answers. If there is none or they have left, notifies everybody who may rate answers. */
export function notifyReviewers(cause: Cause, result: SurveyResult): void {
  const { store } = cause.tenant;
  // A result without a form, or whose form is no longer stored, notifies nobody.
  const form = result.surveyId && store.get(survey, result.surveyId);
  if (!form) return;
  const userName = respondentName(store, result);
  const data = { surveyName: form.name, ...(userName && { userName }), resultId: result.id };
  const responsible = responsibleFor(store, result);
  if (responsible && isCurrentEmployee(store.get(user, responsible)?.status)) ratingNotifier.send(cause, data, [responsible]);
  else ratingNotifier.sendToAll(cause, data);
}

/** Notifies about a new result, without a name if the form is anonymous. */
export function notifyOfResult(call: OpenCall, { form, run, link, isAnonymous }: OpenedForm, id: Id): void {
  const { store, language } = call;
  // Everything below that names or addresses the respondent uses these two ids, so clearing them
  // here keeps an anonymous person out of the chat message and the link broadcast alike.
  const { userId, candidateId } = isAnonymous ? { userId: null, candidateId: null } : link;
  const name = respondentName(store, { userId, candidateId });
  const result = store.get(surveyResult, id)!;
  // Only answers that wait for a rating concern reviewers; other results go just to the chat and
  // the pages.
  if (result.reviewStatus === "inReview") notifyReviewers(call, result);
  notifyChat(call, chatKeys, () => translate(language, name ? filledIn.by : filledIn.somebody, { name, form: form.name }));
  broadcastResult(call, id);
  if (run) broadcastRun(call, run.id);
  broadcastLinks(call, form.id, recipientsOf({ userId, candidateId }));
  // others must not learn who has just answered
  const anonymousRespondent = isAnonymous && (link.userId ?? link.holderId);
  // An anonymous link may name its employee in `holderId` instead of `userId`. That person's own
  // pages still have to update, so they alone are addressed. For a form that is not anonymous the
  // value is false and nothing is sent.
  if (anonymousRespondent) broadcastToThemselves(call, new Set([anonymousRespondent]));
}
