/*
 * Tells people and open pages what happens to assigned processes. Personal notifications go
 * through functions made by `notifierFor`, which take a map from each recipient to the name of the
 * step that concerns them and add the data of the process. `canSeeProcess` is the condition given
 * to every notifier here. `notifyStarted` reads the process and its steps from the store, so both
 * must be inserted before it is called; `notifyNext` gets the activated step from its caller.
 */
import type { Id } from "#common/api.ts";
import type { NotificationDeclaration } from "#common/notification.ts";
import {
  processAssigned,
  responsibleAssigned,
  responsibleStepActivated,
  stepAbandoned,
  stepActivated,
  type ProcessNotification,
} from "#common/notifications/processes.ts";
import {
  processAssign,
  processAssignTread,
  processAssignTreadQuiz,
  processAssignTreadResponsible,
  processAssignTreadSurvey,
  type ProcessAssign,
  type ProcessAssignTread,
} from "#common/records/processAssign.ts";
import type { Call, Cause } from "../../engine/call.ts";
import { notifyChat } from "../../engine/chat.ts";
import type { Context } from "../../engine/context.ts";
import { loadVisible } from "../../engine/data/load.ts";
import type { Store } from "../../engine/data/store.ts";
import { translate } from "../../engine/messages/index.ts";
import { createNotifier } from "../../engine/notifications.ts";
import { nameOfUser } from "../people/public.ts";
import { broadcastTest } from "../quizzes/public.ts";
import { broadcastForm } from "../surveys/public.ts";
import { broadcastUser } from "../users/public.ts";
import { broadcastProcess, processKind } from "./kinds.ts";
import { chatKeys } from "./settings.ts";

/** Notifies only people who may see the process. */
const canSeeProcess = ({ processId }: ProcessNotification, context: Context) => loadVisible(context, processKind, [processId]).length > 0;

/**
 * Builds what is the same for every recipient. The callers add `stepName`, since it can differ
 * from person to person.
 */
const processDataOf = (
  { tenant }: Cause,
  { id: processId, name, userId }: ProcessAssign,
  { type }: NotificationDeclaration<ProcessNotification>,
) => ({
  type,
  processId,
  name,
  processUserName: nameOfUser(tenant.store, userId),
});

/**
 * Creates the notifier once per declaration and returns a function that sends to the people in the
 * map; an empty map contains nobody to notify.
 */
const notifierFor = (declaration: NotificationDeclaration<ProcessNotification>) => {
  const notifier = createNotifier(declaration, canSeeProcess);
  return (cause: Cause, process: ProcessAssign, stepNamesByUser: ReadonlyMap<Id, string>) => {
    const data = processDataOf(cause, process, declaration);
    notifier.sendEach(cause, new Map([...stepNamesByUser].map(([person, stepName]) => [person, { ...data, stepName }])));
  };
};
const notifyAssigned = notifierFor(processAssigned);
export const notifyResponsible = notifierFor(responsibleAssigned);
const notifyOfActiveStep = notifierFor(stepActivated);
const notifyResponsibleOfActiveStep = notifierFor(responsibleStepActivated);

/**
 * Its callers give no list of recipients, so this condition has to select them: the permission
 * alone is not enough if the person cannot see the process.
 */
const abandonedNotifier = createNotifier(
  stepAbandoned,
  (data, context) => context.person.can("processes.tread.approve") && canSeeProcess(data, context),
);

/** Notifies users who may complete any step that nobody else can complete this one. */
export const notifyAbandoned = (cause: Cause, process: ProcessAssign, stepName: string) =>
  abandonedNotifier.sendToAll(cause, { ...processDataOf(cause, process, stepAbandoned), stepName });

/**
 * The placeholders must match the keys that `notifyStarted` passes to `translate`.
 */
const startedMessage = {
  en: "The process “{process}” has begun for {name}",
  ua: "{name}: розпочато процес «{process}»",
  ru: "{name}: начат процесс «{process}»",
};

/**
 * Can be empty: `startProcess` adds nobody to a step that the employee can complete alone.
 */
export const responsibleFor = (store: Store, step: Id): Id[] =>
  store.find(processAssignTreadResponsible, "assignTreadId = ? ORDER BY ordering, _row", step).map(({ userId }) => userId);

/** Notifies the pages of the forms and tests in these steps, since they list the links. */
export function broadcastFormsAndTests(call: Call, steps: readonly ProcessAssignTread[]): void {
  // One JSON array fills a single placeholder however many steps there are; an empty one matches
  // nothing.
  const ids = JSON.stringify(steps.map(({ id }) => id));
  const ofSteps = "assignTreadId IN (SELECT value FROM json_each(?))";
  // Sets, because steps can share a form: forms 7, 7 and 9 lead to two broadcasts.
  const forms = new Set(call.store.find(processAssignTreadSurvey, ofSteps, ids).map(({ surveyId }) => surveyId));
  const tests = new Set(call.store.find(processAssignTreadQuiz, ofSteps, ids).map(({ quizId }) => quizId));
  for (const id of forms) broadcastForm(call, id);
  for (const id of tests) broadcastTest(call, id);
}

/** Notifies the employee, everybody responsible for a step, and the company's chat about a new process. */
export function notifyStarted(call: Call, id: Id): void {
  const { store, language } = call;
  const process = store.get(processAssign, id)!;
  const steps = store.find(processAssignTread, "assignId = ? ORDER BY ordering", id);
  broadcastProcess(call, id);
  broadcastUser(call, process.userId);
  broadcastFormsAndTests(call, steps);
  // A hidden process is announced neither to its employee nor in the chat. The responsible people
  // are still notified below.
  if (!process.isHidden) {
    // A process without steps gets an empty step name.
    notifyAssigned(call, process, new Map([[process.userId, steps[0]?.name ?? ""]]));
    notifyChat(call, chatKeys, () =>
      translate(language, startedMessage, { name: nameOfUser(store, process.userId), process: process.name }),
    );
  }
  // One entry per person, with the first of their steps. If Ann is responsible for steps A and B,
  // and Bob for B, the map is Ann → A, Bob → B.
  const firstStepNames = new Map<Id, string>();
  for (const step of steps)
    for (const person of responsibleFor(store, step.id)) if (!firstStepNames.has(person)) firstStepNames.set(person, step.name);
  notifyResponsible(call, process, firstStepNames);
}

/** Notifies about the next step. The employee is not notified twice if they are responsible for it. */
export function notifyNext(call: Call, process: ProcessAssign, { id, name }: ProcessAssignTread): void {
  const responsible = responsibleFor(call.store, id);
  notifyResponsibleOfActiveStep(call, process, new Map(responsible.map((person) => [person, name])));
  // `isHidden` is not checked here, so it is up to `canSeeProcess` whether the employee is
  // notified.
  if (!responsible.includes(process.userId)) notifyOfActiveStep(call, process, new Map([[process.userId, name]]));
}
