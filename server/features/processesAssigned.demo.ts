// Processes of the demo company, open and completed.
import type { Id } from "#common/api.ts";
import {
  processAssigned,
  responsibleAssigned,
  responsibleStepActivated,
  stepAbandoned,
  stepActivated,
} from "#common/notifications/processes.ts";
import { process } from "#common/records/process.ts";
import {
  processAssign,
  processAssignTread,
  processAssignTreadChecklist,
  processAssignTreadChecklistOption,
  processAssignTreadQuiz,
  processAssignTreadResponsible,
  processAssignTreadSurvey,
  type ProcessAssignTread,
} from "#common/records/processAssign.ts";
import { quiz } from "#common/records/quiz.ts";
import { token } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import type { Store } from "../engine/data/store.ts";
import { fillDepartments } from "./departments.demo.ts";
import { hoursAgo, insertPastNotifications } from "./notifications.demo.ts";
import { nameOfUser } from "./people/names.ts";
import { fillProcesses } from "./processes.demo.ts";
import { applyResult } from "./processes/answers.ts";
import { startProcess } from "./processes/startProcess.ts";
import { completeStep } from "./processes/steps.ts";
import { insertResult } from "./quizResults.demo.ts";
import { answerLink } from "./surveys.demo.ts";
import { linkOf } from "./tokens/links.ts";
import { fillUsers } from "./users.demo.ts";

/**
 * Names of the demo templates. `assignments` is a record over them, so a new or renamed template
 * does not compile until it is listed there.
 */
type Template = keyof ReturnType<typeof fillProcesses>;

/** Process of an employee, with its age and the number of completed steps. */
type Assignment = [employee: string, daysAgo: number, completedCount: number];

/** Each demo account has a step to complete in one of these processes. */
const assignments: Record<Template, Assignment[]> = {
  "New colleague": [
    ["polina.sydorenko", 9, 0],
    ["solomiia.gudz", 38, 1],
    ["mariana.oliinyk", 70, 4],
    ["lev.danyliuk", 95, 5],
    ["khrystyna.yarema", 130, 5],
    ["ihor.zadorozhnyi", 160, 5],
    ["artem.yefymenko", 185, 5],
    ["oliver.grant", 215, 5],
    ["nazar.petrenko", 240, 5],
    ["alina.boiko", 270, 5],
  ],
  "Leaving the company": [
    ["denys.honchar", 62, 4],
    ["uliana.chorna", 5, 1],
    ["tom.baker", 2, 0],
  ],
  "Переїзд до іншого офісу": [
    ["employee", 6, 1],
    ["yevhen.koval", 11, 2],
    ["yana.klymenko", 48, 4],
    ["ivan.romaniuk", 51, 4],
  ],
  "New team lead": [
    ["daryna.lysenko", 16, 2],
    ["bohdan.savchuk", 88, 4],
  ],
  "Back from parental leave": [
    ["james.whitfield", 3, 0],
    ["chloe.martin", 24, 2],
    ["viktoriia.stetsenko", 140, 3],
  ],
  "Security refresher": [
    ["owner", 12, 1],
    ["recruiter", 12, 0],
    ["employee", 12, 1],
    ["admin", 12, 2],
    ["hr", 12, 2],
    ["andrii.tkachenko", 12, 2],
    ["taras.shevchuk", 12, 0],
    ["emma.lindqvist", 12, 2],
    ["ihor.melnyk", 12, 1],
    ["maksym.bilous", 12, 2],
    ["ostap.fedoruk", 12, 2],
    ["zlata.ostapenko", 12, 1],
    ["mia.fischer", 12, 2],
    ["dmytro.vasylenko", 12, 0],
    ["roman.havryliuk", 12, 2],
    ["kateryna.moroz", 12, 2],
    ["viktor.hrytsenko", 12, 1],
    ["serhii.rudenko", 12, 2],
  ],
};

/**
 * Works for any table with these two columns. The order matters in `addProcess`, which takes the
 * first responsible person.
 */
const byStep = "assignTreadId = ? ORDER BY ordering";

/** Ticks the options of a step, beginning with the given index. */
function tickOptions(store: Store, { id }: ProcessAssignTread, firstIndex = 0): void {
  // A step without a checklist has no options, and nothing is ticked. An index of 1 leaves the
  // first option open.
  const [list] = store.find(processAssignTreadChecklist, "assignTreadId = ?", id);
  const options = list ? store.find(processAssignTreadChecklistOption, "checklistId = ? ORDER BY ordering", list.id) : [];
  for (const option of options.slice(firstIndex)) store.update(processAssignTreadChecklistOption, option.id, { status: true });
}

/** Fills in the forms of a step and takes its tests, some days ago. */
function answerStep(demo: Demo, { id }: ProcessAssignTread, employee: Id, daysAgo: number): void {
  const { store, clientUrl } = demo;
  // the index varies the answers
  const index = Math.round(daysAgo);
  for (const { tokenId } of store.find(processAssignTreadSurvey, byStep, id))
    answerLink(demo, linkOf(clientUrl, store.get(token, tokenId!)!)!, index, daysAgo);
  // The token is needed until the end of each round: it tells who assigned the test, and its id is
  // given to `applyResult`. Therefore it is removed last.
  for (const { tokenId, quizId } of store.find(processAssignTreadQuiz, byStep, id)) {
    const { assignedById } = store.get(token, tokenId!)!;
    const result = insertResult(demo, store.get(quiz, quizId)!, { kind: "user", id: employee, index, daysAgo }, assignedById!);
    applyResult(demo.cause, { kind: "quizResult", id: result, tokenId: tokenId! });
    store.remove(token, tokenId!);
  }
}

/**
 * Uses the same functions as real assignments, so that the records have the same form, and then
 * moves the dates into the past. Steps are completed from the first one on, since `completeStep`
 * looks for the next step by its order.
 */
function addProcess(demo: Demo, template: Id, employee: Id, by: Id, [, daysAgo, completedCount]: Assignment): Id {
  const { store, clientUrl } = demo;
  const id = startProcess({ store, by, clientUrl }, store.get(process, template)!, store.get(user, employee)!);
  const steps = store.find(processAssignTread, "assignId = ? ORDER BY ordering", id);
  /** Days that all steps take together. */
  const duration = Math.min(daysAgo, 40);
  // `slice` stops at the last step, so a count above the number of steps completes them all. The
  // records in `steps` were read before the loop and keep their old status, but only their ids and
  // fixed properties are used.
  for (const [index, step] of steps.slice(0, completedCount).entries()) {
    tickOptions(store, step);
    // Spreads the completions evenly. With 12 days and two steps, they happen 12 - 12 × 1 / 2.5 =
    // 7.2 and 12 - 12 × 2 / 2.5 = 2.4 days ago. The additional 0.5 keeps the last one from falling
    // on the present moment.
    const completedDaysAgo = daysAgo - (duration * (index + 1)) / (steps.length + 0.5);
    answerStep(demo, step, employee, completedDaysAgo);
    // Can be undefined if the employee may complete the step, and is not used then. Any other step
    // has somebody, because `startProcess` falls back to the user who assigns the process.
    const [responsible] = store.find(processAssignTreadResponsible, byStep, step.id);
    completeStep(store, step, step.selfApproved ? employee : responsible!.userId, demo.ago(completedDaysAgo));
  }
  // Undefined if all steps are completed. Otherwise the step looks begun: all options but the
  // first are ticked.
  const openStep = steps[completedCount];
  if (openStep) tickOptions(store, openStep, 1);
  // Read again, because `completeStep` sets `completedAt` along with the last step.
  const { completedAt } = store.get(processAssign, id)!;
  // Replaces the current time with the demo's dates. An open process that began 9 days ago was
  // last updated 3 days ago.
  store.update(processAssign, id, { createdAt: demo.ago(daysAgo), updatedAt: completedAt ?? demo.ago(daysAgo / 3) });
  return id;
}

/**
 * Creates the processes one by one and yields before each, so that the caller can do other work in
 * between.
 */
export function* fillAssignedProcesses(demo: Demo): Generator<void, void> {
  // heads of departments are responsible for some steps
  demo.resultOf(fillDepartments);
  const [people, templates] = [demo.resultOf(fillUsers), demo.resultOf(fillProcesses)];
  // The account that assigns all processes; one of these two must exist.
  const by = (people.get("hr") ?? people.get("admin"))!.id;
  for (const [name, entries] of Object.entries(assignments))
    for (const entry of entries) {
      const employee = people.get(entry[0])?.id;
      yield;
      // Entries whose employee is not among the demo's people are skipped.
      if (employee) addProcess(demo, templates[name as Template], employee, by, entry);
    }
  // Has to come last, since the notifications are looked up among the processes created above.
  addNotifications(demo);
}

/** Adds recent notifications for demo accounts. */
function addNotifications(demo: Demo): void {
  const { store } = demo;
  const people = demo.resultOf(fillUsers);
  // `stepIndex` counts from 0 and should agree with `assignments`: "solomiia.gudz" has completed
  // one step, so the step activated next has index 1. Likewise, 144 hours are the 6 days since the
  // process of "employee" began.
  const notifications = [
    { declaration: processAssigned, to: "employee", hours: 144, template: "Переїзд до іншого офісу", employee: "employee", stepIndex: 0 },
    { declaration: stepActivated, to: "employee", hours: 45, template: "Переїзд до іншого офісу", employee: "employee", stepIndex: 1 },
    { declaration: responsibleAssigned, to: "hr", hours: 30, template: "New colleague", employee: "polina.sydorenko", stepIndex: 0 },
    { declaration: responsibleStepActivated, to: "admin", hours: 8, template: "New colleague", employee: "solomiia.gudz", stepIndex: 1 },
    { declaration: stepAbandoned, to: "admin", hours: 52, template: "New colleague", employee: "polina.sydorenko", stepIndex: 0 },
    {
      declaration: responsibleAssigned,
      to: "owner",
      hours: 20,
      template: "Back from parental leave",
      employee: "james.whitfield",
      stepIndex: 0,
    },
  ] as const;
  for (const { declaration, to, hours, template, employee, stepIndex } of notifications) {
    const userId = people.get(employee)?.id;
    // A process takes over the name of its template, so the employee and that name identify it. If
    // either is missing, the notification is left out.
    const [found] = userId ? store.find(processAssign, "userId = ? AND name = ?", userId, template) : [];
    if (!found) continue;
    const step = store.find(processAssignTread, "assignId = ? ORDER BY ordering", found.id)[stepIndex]!;
    const processUserName = nameOfUser(store, found.userId);
    // Must have the same fields as the data that `processDataOf` and its callers put together for
    // real notifications.
    const data = { type: declaration.type, processId: found.id, name: found.name, stepName: step.name, processUserName };
    insertPastNotifications(demo, declaration, [to], [hoursAgo(hours, data)]);
  }
}
