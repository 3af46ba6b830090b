import type { Id } from "#common/api.ts";
import {
  processTread,
  processTreadChecklist,
  processTreadChecklistOption,
  processTreadResponsible,
  processTreadResponsibleParticular,
  type Process,
  type ProcessTread,
} from "#common/records/process.ts";
import {
  processAssign,
  processAssignTread,
  processAssignTreadChecklist,
  processAssignTreadChecklistOption,
  processAssignTreadQuiz,
  processAssignTreadResponsible,
  processAssignTreadSurvey,
  type ProcessAssign,
} from "#common/records/processAssign.ts";
import { survey } from "#common/records/survey.ts";
import { isCurrentEmployee, user, type User } from "#common/records/user.ts";
import type { Store } from "../../engine/data/store.ts";
import { createPersonalLinks, type LinkOptions } from "../tokens/public.ts";
import { superiorsOf } from "../groups/public.ts";

type StartContext = {
  store: Store;
  /** The user who assigns the process. */
  by: Id;
  /** URL of the client, for links. */
  clientUrl: string;
};

/** Returns the forms or tests of a template's step, in order. */
export const assignedIn = (store: Store, step: Id, property: "surveys" | "quizzes"): Id[] => store.getLinks(processTread, step, property);

/** Checks whether a person can be responsible for steps: only active employees can, except for the employee of a hidden process. */
export const canBeResponsible = (store: Store, person: Id, { isHidden, userId }: Pick<ProcessAssign, "isHidden" | "userId">): boolean =>
  store.get(user, person)?.status === "active" && !(isHidden && person === userId);

/** Checks whether an employee can complete a step of their own process: the step must permit it, and the employee must not have left. */
export const canCompleteOwn = ({ selfApproved }: Pick<ProcessTread, "selfApproved">, { status }: Pick<User, "status">): boolean =>
  selfApproved && isCurrentEmployee(status);

/**
 * Returns the people responsible for a step of this employee's process. If there are none and the employee cannot complete the step either,
 * the user who assigns the process is responsible.
 */
function findResponsible({ store, by }: StartContext, { isHidden }: Process, step: ProcessTread, employee: User): Id[] {
  const rows = store.find(processTreadResponsible, "treadId = ? ORDER BY ordering, _row", step.id);
  const found = rows.flatMap((row) =>
    row.type === "particular"
      ? store.find(processTreadResponsibleParticular, "responsibleId = ?", row.id).map(({ userId }) => userId)
      : superiorsOf(store, row.type, employee),
  );
  const people = [...new Set(found)].filter((one) => canBeResponsible(store, one, { isHidden, userId: employee.id }));
  const canBeCompleted = people.length > 0 || canCompleteOwn(step, employee);
  return canBeCompleted ? people : [by];
}

function copyChecklist(store: Store, templateStepId: Id, assignTreadId: Id): void {
  for (const list of store.find(processTreadChecklist, "treadId = ?", templateStepId)) {
    const checklistId = store.insert(processAssignTreadChecklist, { assignTreadId, name: list.name });
    for (const { text, ordering } of store.find(processTreadChecklistOption, "checklistId = ? ORDER BY _row", list.id))
      store.insert(processAssignTreadChecklistOption, { checklistId, text, ordering });
  }
}

/** Creates a link for the employee to each form and test of a step. */
function addFormAndTestLinks(
  { store, by, clientUrl }: StartContext,
  { isHidden }: Process,
  templateStepId: Id,
  assignTreadId: Id,
  employee: User,
): void {
  const createLink = (options: Omit<LinkOptions, "by" | "clientUrl">) =>
    // `isUntold` hides the links of a hidden process from the employee; `name` is only needed in responses
    createPersonalLinks(store, { ...options, isUntold: isHidden, by, clientUrl }, [
      { id: employee.id, kind: "user", name: "", group: "users" },
    ])[0]!.id;
  for (const [ordering, surveyId] of assignedIn(store, templateStepId, "surveys").entries()) {
    const tokenId = createLink({ type: "surveyAccess", surveyId, isAnonymous: store.get(survey, surveyId)!.isAnonymous });
    store.insert(processAssignTreadSurvey, { assignTreadId, surveyId, tokenId, ordering });
  }
  for (const [ordering, quizId] of assignedIn(store, templateStepId, "quizzes").entries()) {
    const tokenId = createLink({ type: "quizzesExternalAccess", quizId });
    store.insert(processAssignTreadQuiz, { assignTreadId, quizId, tokenId, ordering });
  }
}

/** Creates a process from the current state of its template. Later changes of the template do not affect it. */
export function startProcess(context: StartContext, template: Process, employee: User): Id {
  const { store, by: assignedById } = context;
  const { name, description, strict, isHidden, id: processId } = template;
  return store.transaction(() => {
    const assignId = store.insert(processAssign, { name, description, strict, isHidden, processId, userId: employee.id, assignedById });
    const steps = store.find(processTread, "processId = ? ORDER BY ordering, _row", processId);
    for (const [ordering, step] of steps.entries()) {
      const { type, selfApproved } = step;
      const assignTreadId = store.insert(processAssignTread, {
        assignId,
        ordering,
        tread: { id: step.id, ordering },
        name: step.name,
        description: step.description,
        type,
        selfApproved,
        status: strict && ordering > 0 ? "unset" : "pending",
      });
      for (const [index, userId] of findResponsible(context, template, step, employee).entries())
        store.insert(processAssignTreadResponsible, { assignTreadId, userId, ordering: index });
      copyChecklist(store, step.id, assignTreadId);
      addFormAndTestLinks(context, template, step.id, assignTreadId, employee);
    }
    return assignId;
  });
}
